/**
 * The part of Leaflet's stylesheet that this map needs. The package's own file points to pictures of
 * controls that are never shown here, and the bundler cannot follow those.
 */
const RULES = `
.leaflet-container { overflow: hidden; outline-offset: -2px; -webkit-tap-highlight-color: transparent;
  font: 10px/1.5 Roboto, system-ui, sans-serif; }
.leaflet-pane, .leaflet-tile, .leaflet-marker-icon, .leaflet-tile-container, .leaflet-layer {
  position: absolute; left: 0; top: 0; }
.leaflet-tile, .leaflet-marker-icon { user-select: none; -webkit-user-drag: none; }
.leaflet-tile { visibility: hidden; max-width: none; max-height: none; mix-blend-mode: plus-lighter; }
.leaflet-tile-loaded { visibility: inherit; }
.leaflet-pane { z-index: 400; }
.leaflet-tile-pane { z-index: 200; }
.leaflet-marker-pane { z-index: 600; }
.leaflet-touch-drag.leaflet-touch-zoom { touch-action: none; }
.leaflet-marker-icon, .leaflet-tile-container { pointer-events: none; }
.leaflet-marker-icon.leaflet-interactive { pointer-events: auto; cursor: pointer; }
.leaflet-grab { cursor: grab; }
.leaflet-dragging .leaflet-grab, .leaflet-dragging .leaflet-interactive { cursor: grabbing; }
.leaflet-zoom-animated { transform-origin: 0 0; }
.leaflet-zoom-anim .leaflet-zoom-animated { transition: transform 0.25s cubic-bezier(0, 0, 0.25, 1); }
.leaflet-zoom-anim .leaflet-tile, .leaflet-pan-anim .leaflet-tile { transition: none; }
.leaflet-zoom-box { display: none; }
.leaflet-top, .leaflet-bottom { position: absolute; z-index: 1000; pointer-events: none; }
.leaflet-top { top: 0; } .leaflet-bottom { bottom: 0; }
.leaflet-left { left: 0; } .leaflet-right { right: 0; }
.leaflet-control { position: relative; pointer-events: auto; }
.leaflet-control-attribution { padding: 0 6px; color: #555; background: rgba(255, 255, 255, 0.75); }
.leaflet-control-attribution:empty { display: none; }
.leaflet-control-attribution a { color: inherit; }
.leaflet-bar { margin: 12px; border-radius: 8px; overflow: hidden;
  box-shadow: 0 1px 5px rgba(0, 0, 0, 0.3); }
.leaflet-bar a { display: block; width: 32px; height: 32px; font-size: 20px; line-height: 30px;
  text-align: center; text-decoration: none; color: #424242; background: #fff; }
.leaflet-bar a + a { border-top: 1px solid #e0e0e0; }
.leaflet-bar a:hover { background: #f5f5f5; }
.leaflet-bar a.leaflet-disabled { color: #bdbdbd; cursor: default; }
`;

let areAdded = false;

export function addMapStyles(): void {
  if (areAdded) return;
  areAdded = true;
  const sheet = document.createElement('style');
  sheet.textContent = RULES;
  document.head.append(sheet);
}

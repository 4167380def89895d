import * as leaflet from 'leaflet';
import { prefersReducedMotion } from '../reduced-motion';
import { placesInView } from './camera';
import { addMapStyles } from './map-styles';
import { markerIcon, userIcon } from './marker-icons';
import { STREET_GRID } from './street-grid';
import { mapTiles } from './tiles';
import type { MapMarker, MapViewProps, Position } from './types';

/** The country in which the food trucks stand, until something nearer is known. */
const FIRST_VIEW: leaflet.MapOptions = { center: [39.8, -98.6], zoom: 4 };
const CLOSEST_FIRST_VIEW = 15;

interface DrawnMarker {
  layer: leaflet.Marker;
  look: string;
  onPress: MapMarker['onPress'];
}

/** The browser's map in a box of the page. */
export class BrowserMap {
  private readonly map: leaflet.Map;
  private readonly resizing: ResizeObserver;
  private readonly drawn = new Map<MapMarker['id'], DrawnMarker>();
  private places: Position[] = [];
  private search?: string;
  private user?: leaflet.Marker;
  /** By the user, who then wants to see what they chose. */
  private wasMoved = false;
  private isZooming = false;

  constructor(box: HTMLElement, kind: MapViewProps['kind']) {
    addMapStyles();
    const hasMouse = !leaflet.Browser.mobile;
    const isStill = prefersReducedMotion();
    this.map = leaflet.map(box, {
      ...FIRST_VIEW,
      maxZoom: 18,
      zoomControl: hasMouse,
      zoomAnimation: !isStill,
      inertia: !isStill,
    });
    this.map.attributionControl.setPrefix(false);
    // Leaflet gives the map the focus at a press, and browsers scroll to what gets it: the press would
    // end beside the marker on which it began, and the next one beside "Zoom in".
    box.focus = () => HTMLElement.prototype.focus.call(box, { preventScroll: true });
    this.map.on('movestart', () => {
      // Whoever moves an empty map still waits for the markers.
      if (this.places.length > 0) this.wasMoved = true;
    });
    this.map.on('zoomanim', () => {
      this.isZooming = true;
    });
    this.map.on('moveend', () => {
      this.isZooming = false;
    });
    this.addTiles(kind);
    this.resizing = new ResizeObserver(() => {
      this.map.invalidateSize();
      if (!this.wasMoved) this.fit();
    });
    this.resizing.observe(box);
  }

  remove(): void {
    this.resizing.disconnect();
    // An animated zoom runs to its end, and fails when its map is gone.
    if (this.isZooming) this.map.once('moveend', () => this.map.remove());
    else this.map.remove();
  }

  private addTiles(kind: MapViewProps['kind']): void {
    const { address, attribution } = mapTiles();
    const tiles = leaflet.tileLayer(address, { maxZoom: 18, style: kind } as object);
    let hasLoaded = false;
    tiles.on('tileload', () => {
      if (!hasLoaded) this.map.attributionControl.addAttribution(attribution);
      hasLoaded = true;
    });
    // Without a network the markers stand on drawn streets.
    tiles.once('tileerror', () => {
      if (hasLoaded) return;
      hasLoaded = true;
      tiles.setUrl(STREET_GRID);
    });
    tiles.addTo(this.map);
  }

  showMarkers(markers: MapMarker[], search?: string): void {
    const ids = new Set(markers.map(({ id }) => id));
    for (const [id, { layer }] of this.drawn) {
      if (ids.has(id)) continue;
      layer.remove();
      this.drawn.delete(id);
    }
    for (const marker of markers) this.showMarker(marker);

    const before = JSON.stringify([this.search, this.places]);
    if (search !== this.search) this.wasMoved = false;
    this.search = search;
    this.places = markers.map(({ position }) => position);
    if (!this.wasMoved && JSON.stringify([search, this.places]) !== before) this.fit();
  }

  /** A marker that looks as before stays, with the focus that it may have. */
  private showMarker({ id, position, label, onPress, ...icon }: MapMarker): void {
    const look = JSON.stringify([position, label, icon]);
    const drawn = this.drawn.get(id);
    if (drawn?.look === look) {
      drawn.onPress = onPress;
      return;
    }
    drawn?.layer.remove();
    const layer = leaflet.marker([position.latitude, position.longitude], {
      icon: markerIcon(icon),
      riseOnHover: true,
    });
    const press = () => this.drawn.get(id)?.onPress?.();
    layer.on('click', press);
    layer.on('keydown', ({ originalEvent }: leaflet.LeafletKeyboardEvent) => {
      if (originalEvent.key === 'Enter') press();
    });
    layer.addTo(this.map);
    layer.getElement()?.setAttribute('aria-label', label);
    this.drawn.set(id, { layer, look, onPress });
  }

  /** Follows the user's own position, if they let the browser know it. */
  followUser(): void {
    this.map.on('locationfound', ({ latlng }: leaflet.LocationEvent) => {
      if (this.user) {
        this.user.setLatLng(latlng);
        return;
      }
      const still = { interactive: false, keyboard: false };
      this.user = leaflet.marker(latlng, { icon: userIcon(), ...still }).addTo(this.map);
      if (!this.wasMoved) this.fit();
    });
    this.map.locate({ watch: true });
  }

  private fit(): void {
    const at = this.user?.getLatLng();
    const places = placesInView(this.places, at && { latitude: at.lat, longitude: at.lng });
    if (places.length === 0) return;
    this.map.fitBounds(
      places.map(({ latitude, longitude }) => [latitude, longitude]),
      {
        paddingTopLeft: [40, 64],
        paddingBottomRight: [40, 32],
        maxZoom: CLOSEST_FIRST_VIEW,
        animate: false,
      },
    );
    this.wasMoved = false;
  }
}

// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest';
import { BrowserMap } from './browser-map';

const marker = (id: number) => ({
  id,
  position: { latitude: 40, longitude: id },
  label: `${id}`,
});

/** A map in a box whose size can be changed. */
function openMap() {
  let resize = () => {};
  vi.stubGlobal(
    'ResizeObserver',
    class {
      constructor(onResize: () => void) {
        resize = onResize;
      }
      observe() {}
    },
  );
  const box = document.body.appendChild(document.createElement('div'));
  const resizeTo = (side: number) => {
    Object.defineProperties(box, {
      clientWidth: { value: side, configurable: true },
      clientHeight: { value: side, configurable: true },
    });
    resize();
  };
  resizeTo(300);
  const map = new BrowserMap(box, 'roadmap');
  const zoomIn = () => box.querySelector<HTMLElement>('.leaflet-control-zoom-in')?.click();
  /** Between the first two markers. */
  const distance = () => {
    const markers = [...box.querySelectorAll<HTMLElement>('.leaflet-marker-icon')];
    const [left, right] = markers.map(({ style }) => Number.parseFloat(style.left));
    return right - left;
  };
  return { map, resizeTo, zoomIn, distance };
}

it('fits its markers into a window of another size, until the user has zoomed', () => {
  const { map, resizeTo, zoomIn, distance } = openMap();
  map.showMarkers([marker(1), marker(2)]);
  const narrow = distance();
  resizeTo(1200);
  const wide = distance();
  expect(wide).toBeGreaterThan(narrow);
  zoomIn();
  const zoomed = distance();
  expect(zoomed).toBeGreaterThan(wide);
  resizeTo(300);
  expect(distance()).toBe(zoomed);
});

it('stays where the user has moved it while markers come and go, and shows all of another search', () => {
  const { map, zoomIn, distance } = openMap();
  const show = (search: string, ...ids: number[]) => map.showMarkers(ids.map(marker), search);
  show('near', 4, 5, 1, 9);
  const fitted = distance();
  zoomIn();
  const zoomed = distance();
  show('near', 4, 5);
  show('near');
  show('near', 4, 5, 1, 9, 12);
  expect(distance()).toBe(zoomed);
  show('nearer', 4, 5, 1, 9);
  expect(distance()).toBe(fitted);

  // Its answer takes a while, and fingers do not wait.
  show('elsewhere');
  zoomIn();
  show('elsewhere', 4, 5, 1, 9);
  expect(distance()).toBe(fitted);
});

it('does not scroll the page when it is pressed: the press would end beside its marker', () => {
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe() {}
    },
  );
  const focus = vi.spyOn(HTMLElement.prototype, 'focus');
  const box = document.body.appendChild(document.createElement('div'));
  new BrowserMap(box, 'roadmap');
  box.dispatchEvent(new MouseEvent('mousedown'));
  const click = new MouseEvent('click', { screenX: 1, screenY: 1 });
  box.querySelector('.leaflet-control-zoom-in')?.dispatchEvent(click);
  expect(focus.mock.calls).toEqual([[{ preventScroll: true }], [{ preventScroll: true }]]);
});

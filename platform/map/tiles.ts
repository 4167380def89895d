/** Where the browser's map gets its pictures from; phones have maps of their own. */
interface Tiles {
  /** With {z}, {x} and {y} in it, and {style} where the service has several kinds of map. */
  address: string;
  /** The credit that the service asks for, as HTML. */
  attribution: string;
}

let tiles: Tiles = {
  address: 'https://tile.openstreetmap.org/{z}/{x}/{y}.png',
  attribution: '&copy; <a href="https://www.openstreetmap.org/copyright">OpenStreetMap</a>',
};

export const mapTiles = () => tiles;

export function setMapTiles(address: string, attribution = ''): void {
  tiles = { address, attribution };
}

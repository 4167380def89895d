/** What the map lies on until its tiles are there. */
export const MAP_BACKGROUND = '#f1f0eb';

/** A tile of streets that continue on the next one: it stands in where no map can be loaded. */
const DRAWING = `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256">
  <rect width="256" height="256" fill="${MAP_BACKGROUND}"/>
  <rect x="96" y="24" width="72" height="60" rx="6" fill="#e1ebd7"/>
  <rect x="188" y="140" width="68" height="84" fill="#e8e6df"/>
  <rect x="0" y="140" width="10" height="84" fill="#e8e6df"/>
  <g stroke="#fff" fill="none">
    <path stroke-width="5" d="M0 96H256M0 128H256M0 236H256M22 0V256M84 0V96M178 0V256M100 128V236M178 12H256M0 12H84"/>
    <path stroke-width="11" d="M0 182C60 182 90 170 140 176S210 182 256 182M140 0C140 60 126 80 132 128S140 200 140 256"/>
  </g>
</svg>`;

export const STREET_GRID = `data:image/svg+xml,${encodeURIComponent(DRAWING)}`;

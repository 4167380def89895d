/** Drawings of 600 by 600 for the sample pictures, in flat colours. */

const circle = (x: number, y: number, radius: number, fill: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`;

/**
 * `x` and `y` are the upper left corner, not the centre as in `circle`. SVG takes a missing `ry`
 * from `rx`, so the corners are evenly round.
 */
const box = (x: number, y: number, width: number, height: number, fill: string, round = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${round}" fill="${fill}"/>`;

const shape = (path: string, fill: string) => `<path d="${path}" fill="${fill}"/>`;

/**
 * Without a fill of `none`, SVG would fill the curve in black.
 */
const stroke = (path: string, color: string, width: number) =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round"/>`;

/**
 * SVG paints in the order of the text, so the faint shadow, 12 lower than the plate, comes first.
 * The dishes add their parts from back to front in the same way.
 */
const plate =
  circle(300, 312, 232, '#00000018') +
  circle(300, 300, 232, '#ffffff') +
  circle(300, 300, 178, '#f4f1ec');

/** The same dots at every run, spread over a circle. */
const dots = (count: number, x: number, y: number, spread: number, radius: number, fill: string) =>
  Array.from({ length: count }, (_, index) => {
    // The root gives each dot an equal share of the area; without it they would crowd in the
    // middle. With 4 dots and a spread of 26, the first is about 9 from the centre and the last
    // about 24, so no dot's centre lies beyond the spread.
    const distance = spread * Math.sqrt((index + 0.5) / count);
    // In radians, close to the golden angle of 137.5 degrees, which keeps the dots from lining up
    // in rays.
    const angle = index * 2.4;
    return circle(x + distance * Math.cos(angle), y + distance * Math.sin(angle), radius, fill);
  }).join('');

/**
 * The filling comes before the shell, which hides its lower part. The shell is two half circles on
 * one base line, with radii of 150 and 128, which leaves a rim of 22.
 */
const taco =
  plate +
  circle(215, 270, 34, '#7cb342') +
  circle(270, 232, 38, '#9ccc65') +
  circle(335, 232, 38, '#7cb342') +
  circle(388, 272, 34, '#9ccc65') +
  circle(245, 250, 22, '#e53935') +
  circle(310, 218, 22, '#e53935') +
  circle(365, 250, 22, '#e53935') +
  box(205, 262, 190, 26, '#6d4c41', 13) +
  shape('M150 390 A150 150 0 0 1 450 390 Z', '#f6b73c') +
  shape('M172 390 A128 128 0 0 1 428 390 Z', '#ffca5f') +
  dots(9, 300, 322, 58, 5, '#d9962a');

/**
 * The cheese comes last, so that its points hang over the patty. The lower bun starts at 374 and
 * the patty ends at 376, so no gap shows between them.
 */
const burger =
  plate +
  shape('M165 285 A135 115 0 0 1 435 285 Z', '#e8a04c') +
  [
    [245, 225],
    [300, 205],
    [355, 225],
    [275, 250],
    [328, 250],
  ]
    .map(([x, y]) => `<ellipse cx="${x}" cy="${y}" rx="9" ry="6" fill="#fff3d6"/>`)
    .join('') +
  box(155, 287, 290, 26, '#7cb342', 13) +
  box(165, 311, 270, 20, '#e53935', 8) +
  box(160, 336, 280, 40, '#6d4c41', 16) +
  shape('M168 374 H432 V388 A40 40 0 0 1 392 428 H208 A40 40 0 0 1 168 388 Z', '#e8a04c') +
  shape('M165 331 H435 L400 350 L360 333 L320 354 L280 333 L230 350 Z', '#ffca28');

/**
 * Three cuts through the centre, each about as long as the crust is wide, lie over the toppings
 * and make six slices.
 */
const pizza =
  plate +
  circle(300, 300, 165, '#d98a3d') +
  circle(300, 300, 143, '#ffd15c') +
  dots(9, 300, 300, 112, 22, '#d8402f') +
  dots(14, 306, 296, 120, 7, '#558b2f') +
  stroke('M300 135 V465 M157 217 L443 383 M157 383 L443 217', '#e9b240', 5);

/**
 * `T` mirrors the last control point, so each noodle needs just one: 230,262 turns about 270,285
 * into 310,308, and the wave goes on.
 */
const noodles =
  plate +
  shape('M145 285 H455 A155 155 0 0 1 145 285 Z', '#c62828') +
  `<ellipse cx="300" cy="285" rx="155" ry="46" fill="#8e1b1b"/><ellipse cx="300" cy="285" rx="138" ry="36" fill="#ffe0a3"/>` +
  stroke(
    'M190 285 Q230 262 270 285 T350 285 T415 285 M205 300 Q245 276 285 300 T365 300 M215 270 Q255 250 295 270 T385 268',
    '#f2b84b',
    8,
  ) +
  circle(262, 274, 26, '#ffffff') +
  circle(262, 274, 13, '#ffa726') +
  circle(345, 280, 15, '#7cb342') +
  circle(372, 268, 12, '#9ccc65') +
  stroke('M330 262 L470 130 M352 270 L492 150', '#8d6e63', 11);

/**
 * The scoops follow the cone because the lower two reach down to 330, over its edge at 300.
 */
const iceCream =
  shape('M215 300 L300 525 L385 300 Z', '#e0a458') +
  stroke('M240 330 L330 440 M275 305 L350 395 M360 330 L270 440 M325 305 L250 395', '#c4853b', 6) +
  circle(240, 262, 68, '#f8bbd0') +
  circle(360, 262, 68, '#fff3e0') +
  circle(300, 190, 76, '#a1665e') +
  dots(10, 300, 180, 52, 6, '#ffe082') +
  circle(300, 106, 22, '#e53935') +
  stroke('M304 88 Q314 62 338 58', '#558b2f', 6);

/**
 * The handle comes before the cup, which overlaps both of its ends.
 */
const coffee =
  `<ellipse cx="290" cy="455" rx="190" ry="34" fill="#ffffff"/>` +
  stroke('M410 290 Q490 290 480 350 Q470 405 392 395', '#ffffff', 26) +
  shape('M160 250 H420 L396 410 Q390 450 350 450 H230 Q190 450 184 410 Z', '#ffffff') +
  `<ellipse cx="290" cy="250" rx="130" ry="32" fill="#efe7df"/><ellipse cx="290" cy="252" rx="114" ry="24" fill="#7b4b2a"/>` +
  shape(
    'M290 268 Q246 250 268 240 Q284 234 290 246 Q296 234 312 240 Q334 250 290 268 Z',
    '#e9c9a3',
  ) +
  stroke(
    'M240 190 Q220 160 240 130 T240 75 M300 190 Q280 160 300 130 T300 75 M360 190 Q340 160 360 130',
    '#ffffffaa',
    12,
  );

/**
 * The belly repeats the lower curve of the body, with its control point at 240,400, so a change to
 * one must be made to both.
 */
const fish =
  plate +
  shape(
    'M150 300 Q240 200 375 300 L450 235 Q430 300 450 365 L375 300 Q240 400 150 300 Z',
    '#4fa3c7',
  ) +
  shape('M150 300 Q240 400 375 300 Q250 330 150 300 Z', '#a8d8ea') +
  stroke(
    'M235 262 Q255 300 235 338 M280 258 Q300 300 280 340 M322 272 Q338 300 322 326',
    '#357f9e',
    6,
  ) +
  circle(196, 288, 10, '#ffffff') +
  circle(196, 288, 5, '#263238') +
  circle(395, 415, 44, '#fdd835') +
  circle(395, 415, 34, '#fff59d') +
  stroke('M395 384 V446 M364 415 H426', '#fdd835', 5) +
  dots(4, 225, 415, 26, 9, '#7cb342');

/**
 * With a spread of 132 and a radius of 40, the largest leaves stay within 172 of the centre,
 * inside the plate's inner circle of 178. The two sets of five share centre and spread, so each
 * yellow dot sits in the middle of a pale one.
 */
const salad =
  plate +
  dots(22, 300, 300, 132, 40, '#7cb342') +
  dots(16, 310, 292, 122, 26, '#aed581') +
  dots(7, 296, 306, 110, 21, '#e53935') +
  dots(5, 315, 290, 78, 18, '#fff8e1') +
  dots(5, 315, 290, 78, 9, '#ffb300') +
  dots(9, 290, 300, 124, 7, '#5e35b1');

/**
 * `y` is the middle of the stick: the pieces are 54 high and begin 27 above it. Five places need
 * five colours.
 */
const skewer = (y: number) =>
  stroke(`M125 ${y} H475`, '#a1887f', 9) +
  [170, 228, 286, 344, 402]
    .map((x, index) =>
      box(x, y - 27, 50, 54, ['#8d4a2b', '#e53935', '#a65a35', '#7cb342', '#8d4a2b'][index], 14),
    )
    .join('');
const barbecue = plate + skewer(225) + skewer(300) + skewer(375);

/**
 * The last two strokes share one path: the narrow one, 7 wide, makes a stripe on the one of 24.
 */
const breakfast =
  plate +
  shape(
    'M190 250 Q230 170 310 205 Q400 190 400 275 Q420 350 330 350 Q250 380 215 325 Q165 300 190 250 Z',
    '#ffffff',
  ) +
  circle(295, 275, 45, '#ffb300') +
  circle(282, 262, 12, '#ffd54f') +
  stroke('M205 395 Q240 370 275 395 T345 395 T405 390', '#b5443a', 24) +
  stroke('M205 395 Q240 370 275 395 T345 395 T405 390', '#f4b6a6', 7);

/**
 * The order of the keys counts: sample posts and dishes pick a drawing by position, then use its
 * key to find the picture.
 */
export const DISHES = {
  taco,
  burger,
  pizza,
  noodles,
  iceCream,
  coffee,
  fish,
  salad,
  barbecue,
  breakfast,
};
export type Dish = keyof typeof DISHES;

/** A food truck with a dish painted on its side. */
export const truck = (color: string, dish: Dish) =>
  `<ellipse cx="300" cy="452" rx="235" ry="20" fill="#00000022"/>` +
  box(85, 165, 330, 255, color, 22) +
  shape('M415 235 H468 Q486 235 494 252 L522 320 V402 Q522 420 504 420 H415 Z', color) +
  shape('M432 257 H466 Q474 257 478 266 L497 318 H432 Z', '#d7eef7') +
  box(85, 372, 437, 16, '#ffffff55') +
  box(118, 232, 178, 98, '#4e342e', 6) +
  box(108, 326, 198, 16, '#ffffff', 6) +
  [0, 1, 2, 3, 4, 5]
    .map((index) =>
      shape(
        `M${106 + index * 34} 196 h34 v38 a17 17 0 0 1 -34 0 Z`,
        index % 2 ? '#ffffff' : '#ffde00',
      ),
    )
    .join('') +
  `<g transform="translate(311 243) scale(0.155)">${circle(300, 300, 285, '#ffffff')}${DISHES[dish]}</g>` +
  [178, 430].map((x) => circle(x, 420, 44, '#37353a') + circle(x, 420, 19, '#cfd3d6')).join('') +
  circle(512, 378, 11, '#ffde00');

/**
 * The hair is drawn twice, as a circle behind the face and as a fringe over it. The neck starts at
 * 350, above the chin at 374, so the face covers the joint.
 */
export const person = (hair: string, shirt: string) =>
  shape('M110 600 Q110 430 300 430 Q490 430 490 600 Z', shirt) +
  box(258, 350, 84, 110, '#e0a583', 40) +
  circle(300, 210, 128, hair) +
  circle(300, 262, 112, '#f2c09f') +
  shape('M180 256 Q180 130 300 130 Q420 130 420 256 Q360 232 330 196 Q280 240 180 256 Z', hair) +
  circle(258, 268, 10, '#3e2723') +
  circle(342, 268, 10, '#3e2723') +
  stroke('M262 318 Q300 348 338 318', '#b3573f', 8);

/** Stands where a picture is missing. */
export const emptyPlate =
  `<g transform="translate(84 84) scale(0.72)">${plate}</g>` +
  stroke('M80 180 V430 M52 180 V240 Q52 272 80 272 Q108 272 108 240 V180', '#b9b4ac', 13) +
  stroke('M515 430 V180 Q555 240 515 310', '#b9b4ac', 13);

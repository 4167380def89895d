/** Food trucks for the lists: some names are short, some are longer than a row. */
const NAMES = [
  'Big TACO Truck',
  'Smoke & Ember',
  'La Taqueria de los Hermanos Rodriguez y Compañía del Valle',
  'Dim Sum Depot',
  'The Waffle Wagon',
  'Curry in a Hurry',
  'Lobster Lou',
  'Grandma Ginger’s Old Country Pierogi and Dumpling Kitchen',
  'Pita Pocket',
  'Brisket Brothers',
];
const CUISINES = ['Mexican', 'Barbecue', 'Chinese', 'Breakfast', 'Indian', 'Seafood', 'Greek'];
const STATES = ['Kansas', 'Missouri', 'Oregon'];

export interface Vendor {
  id: number;
  name: string;
  cuisine: string;
  state: string;
}

/**
 * Each list wraps by its own length, and ids start at 1. From the eleventh vendor on, the id is
 * added to the name so that names stay distinct: index 10 gives 'Big TACO Truck 11', Breakfast (10
 * % 7 = 3) and Missouri (10 % 3 = 1).
 */
export const vendors = (count: number): Vendor[] =>
  Array.from({ length: count }, (_, index) => ({
    id: index + 1,
    name: `${NAMES[index % NAMES.length]}${index < NAMES.length ? '' : ` ${index + 1}`}`,
    cuisine: CUISINES[index % CUISINES.length],
    state: STATES[index % STATES.length],
  }));

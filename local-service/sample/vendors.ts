import type { Dish } from './illustrations';

/**
 * - open: until a few hours from now
 * - overtime: still marked open although the closing time has passed
 * - closed: went home this morning
 * - resting: closed for more than half a day
 * - unseen: has never told where it stands
 * - pending: awaits approval
 */
type Status = 'open' | 'overtime' | 'closed' | 'resting' | 'unseen' | 'pending';

export interface SampleVendor {
  email: string;
  company: string;
  owner: string;
  dish: Dish;
  specializes: string;
  state: 'Kansas' | 'Arkansas';
  status: Status;
}

type Row = [string, string, string, Dish, string, 'Kansas' | 'Arkansas', Status?];

/** In the order of their distance from the centre. */
const ROWS: Row[] = [
  ['vendor', 'Taco Royale', 'Sam Ortega', 'taco', 'Street tacos and salsas', 'Kansas'],
  ['closed', 'Wheat State Burgers', 'Cole Jensen', 'burger', 'Smash burgers', 'Kansas', 'closed'],
  ['pending', 'Crepe Expectations', 'Lou Martin', 'breakfast', 'Crepes', 'Kansas', 'pending'],
  ['testvendor', 'Test Kitchen', 'Terry Test', 'salad', 'Whatever is tested', 'Kansas', 'closed'],
  ['overtime', 'Overtime Eats', 'Max Lowe', 'burger', 'Late-night burgers', 'Kansas', 'overtime'],
  ['early-bird', 'Early Bird Bagels', 'Amy Finch', 'breakfast', 'Bagels', 'Kansas', 'resting'],
  ['somewhere', 'Somewhere Sushi', 'Ken Mori', 'fish', 'Sushi rolls', 'Kansas', 'unseen'],
  ['prairie-fire', 'Prairie Fire Grill', 'Hank Miller', 'barbecue', 'Smoked brisket', 'Kansas'],
  ['rolling-dough', 'The Rolling Dough', 'Gia Romano', 'pizza', 'Wood-fired pizza', 'Kansas'],
  ['bao-down', 'Bao Down', 'Linh Tran', 'noodles', 'Noodle soups and bao', 'Kansas'],
  ['cone-rangers', 'Cone Rangers', 'Mia Foster', 'iceCream', 'Homemade ice cream', 'Kansas'],
  ['bean-there', 'Bean There', 'Noah Reed', 'coffee', 'Espresso and cold brew', 'Kansas'],
  ['leaf-it-to-us', 'Leaf It to Us', 'Ivy Shah', 'salad', 'Bowls and wraps', 'Arkansas'],
  ['sunny-side', 'Sunny Side Wagon', 'Ruth Olsen', 'breakfast', 'All-day breakfast', 'Kansas'],
  ['plains-catch', 'Catch of the Plains', 'Marco Diaz', 'fish', 'Fish and chips', 'Kansas'],
  ['taco-tornado', 'Taco Tornado', 'Elena Vargas', 'taco', 'Birria tacos', 'Kansas'],
  ['skewer-you', 'Skewer You', 'Omar Haddad', 'barbecue', 'Charcoal kebabs', 'Kansas'],
  ['slice-of-heaven', 'Slice of Heaven', 'Tony Ricci', 'pizza', 'Pizza by the slice', 'Kansas'],
  ['razor-burgers', 'Razor Burgers', 'Jill Hogan', 'burger', 'Double cheeseburgers', 'Arkansas'],
  ['lucky-noodle', 'Lucky Noodle', 'Mei Chen', 'noodles', 'Hand-pulled noodles', 'Kansas'],
  ['sugar-rush', 'Sugar Rush', 'Zoe Parker', 'iceCream', 'Sundaes and shakes', 'Kansas'],
  ['ozark-smoke', 'Ozark Smoke', 'Wade Turner', 'barbecue', 'Pulled pork', 'Arkansas'],
  ['garden-state', 'Natural State Greens', 'Fern Brooks', 'salad', 'Garden salads', 'Arkansas'],
  ['river-catfish', 'River Valley Catfish', 'Otis Green', 'fish', 'Fried catfish', 'Arkansas'],
  ['delta-tacos', 'Delta Tacos', 'Rosa Lopez', 'taco', 'Fish tacos', 'Arkansas'],
  ['spring-coffee', 'Hot Springs Coffee', 'Dean Walsh', 'coffee', 'Pour-over coffee', 'Arkansas'],
  ['diamond-griddle', 'Diamond Griddle', 'Pearl Stone', 'breakfast', 'Pancakes', 'Arkansas'],
  ['flint-hills', 'Flint Hills Pizza', 'Dale Novak', 'pizza', 'Deep-dish pizza', 'Kansas'],
];

export const SAMPLE_VENDORS: SampleVendor[] = ROWS.map(
  ([account, company, owner, dish, specializes, state, status = 'open']) => ({
    email: `${account}@plates.example`,
    company,
    owner,
    dish,
    specializes,
    state,
    status,
  }),
);

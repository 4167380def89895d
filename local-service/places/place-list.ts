/*
 * Holds the sample places that address search and the naming of positions draw on. While the
 * module loads, each address is shifted by the distance in degrees between the chosen centre and
 * Wichita, and the result stays the same for the life of the process. SAMPLE_CENTER must therefore
 * be set before the first import.
 */
import type { Coordinates } from './coordinates';

/**
 * `city` holds the state and postcode too, as in "Derby, KS 67037", and `coordinates` are those
 * after the shift.
 */
export interface Place {
  id: string;
  street: string;
  city: string;
  coordinates: Coordinates;
}

/**
 * Both the default centre and the point that shifts are measured from. Changing it moves the
 * places whenever SAMPLE_CENTER is set.
 */
const WICHITA: Coordinates = { latitude: 37.6872, longitude: -97.3301 };

/** "52.52,13.40" in SAMPLE_CENTER moves Wichita, and every other place with it, to where you are. */
function sampleCenter(): Coordinates {
  const text = process.env.SAMPLE_CENTER;
  // Unset and empty mean the same: the places stay where they are.
  if (!text) return WICHITA;
  // "52.52,13.40" gives 52.52 and 13.4. Spaces around the numbers do no harm, and anything after a
  // second comma is ignored.
  const [latitude, longitude] = text.split(',').map(Number);
  // Without a comma the longitude is undefined, which is refused here just like a word that is no
  // number.
  if (Number.isFinite(latitude) && Number.isFinite(longitude)) return { latitude, longitude };
  // Thrown while the module loads, so a mistyped value stops whatever imports it instead of
  // leaving places without a position.
  throw new Error(`SAMPLE_CENTER must be "latitude,longitude", not "${text}".`);
}

/** Nearest to the centre of Wichita first. */
const ADDRESSES: [street: string, city: string, latitude: number, longitude: number][] = [
  ['Douglas Ave & Main St', 'Wichita, KS 67202', 37.6862, -97.3375],
  ['300 N Mead St', 'Wichita, KS 67202', 37.6905, -97.3275],
  ['500 S Emporia Ave', 'Wichita, KS 67202', 37.6795, -97.3322],
  ['650 N Nims St', 'Wichita, KS 67203', 37.6941, -97.3457],
  ['1400 E Douglas Ave', 'Wichita, KS 67214', 37.6864, -97.3181],
  ['1845 Fairmount St', 'Wichita, KS 67260', 37.7193, -97.2952],
  ['2100 W 21st St N', 'Wichita, KS 67203', 37.7223, -97.3641],
  ['3400 E Harry St', 'Wichita, KS 67218', 37.6649, -97.2951],
  ['4500 W Maple St', 'Wichita, KS 67209', 37.6795, -97.3935],
  ['6555 E Central Ave', 'Wichita, KS 67206', 37.6944, -97.2604],
  ['7700 E Kellogg Dr', 'Wichita, KS 67207', 37.6797, -97.2436],
  ['8300 W 13th St N', 'Wichita, KS 67212', 37.7084, -97.4353],
  ['10000 E 13th St N', 'Wichita, KS 67206', 37.7087, -97.2185],
  ['611 N Mulberry Rd', 'Derby, KS 67037', 37.5533, -97.2689],
  ['1607 E Central Ave', 'Andover, KS 67002', 37.6934, -97.1194],
  ['211 E Grand Ave', 'Haysville, KS 67060', 37.5648, -97.3509],
  ['200 N Main St', 'Newton, KS 67114', 38.0456, -97.3451],
  ['220 E 1st Ave', 'El Dorado, KS 67042', 37.8178, -96.8601],
  ['901 Main St', 'Winfield, KS 67156', 37.2398, -96.9956],
  ['118 W Central Ave', 'Arkansas City, KS 67005', 37.0619, -97.0403],
  ['1 N Main St', 'Hutchinson, KS 67501', 38.0536, -97.9314],
  ['101 N Main St', 'McPherson, KS 67460', 38.3706, -97.6642],
  ['527 Commercial St', 'Emporia, KS 66801', 38.4039, -96.1817],
  ['151 S Santa Fe Ave', 'Salina, KS 67401', 38.8386, -97.6086],
  ['1200 Moro St', 'Manhattan, KS 66502', 39.1854, -96.5745],
  ['900 S Kansas Ave', 'Topeka, KS 66612', 39.0473, -95.6752],
  ['700 Massachusetts St', 'Lawrence, KS 66044', 38.9716, -95.2353],
  ['701 Minnesota Ave', 'Kansas City, KS 66101', 39.1155, -94.6268],
  ['500 Wyatt Earp Blvd', 'Dodge City, KS 67801', 37.7528, -100.0171],
  ['1200 Main St', 'Hays, KS 67601', 38.8794, -99.3268],
  ['100 N Main St', 'Bentonville, AR 72712', 36.3729, -94.2088],
  ['200 W Walnut St', 'Rogers, AR 72756', 36.332, -94.1185],
  ['100 W Emma Ave', 'Springdale, AR 72764', 36.1867, -94.1288],
  ['101 W Mountain St', 'Fayetteville, AR 72701', 36.0626, -94.1607],
  ['700 Garrison Ave', 'Fort Smith, AR 72901', 35.3859, -94.4235],
  ['1100 Front St', 'Conway, AR 72032', 35.0887, -92.4421],
  ['400 President Clinton Ave', 'Little Rock, AR 72201', 34.7465, -92.266],
  ['300 Central Ave', 'Hot Springs, AR 71901', 34.5162, -93.0552],
  ['300 S Main St', 'Jonesboro, AR 72401', 35.8403, -90.7042],
  ['200 W Broadway St', 'North Little Rock, AR 72114', 34.758, -92.2702],
];

const center = sampleCenter();

/**
 * With the centre at 52.52, 13.40 the first address moves from 37.6862, -97.3375 to about 52.519,
 * 13.3926. Differences in degrees are kept, not distances: further north the same step in
 * longitude covers fewer kilometres. Ids count from 1 in the order of the table, so a row put in
 * between gives all later places another id.
 */
export const PLACES: Place[] = ADDRESSES.map(([street, city, latitude, longitude], index) => ({
  id: `place-${index + 1}`,
  street,
  city,
  coordinates: {
    latitude: latitude + center.latitude - WICHITA.latitude,
    longitude: longitude + center.longitude - WICHITA.longitude,
  },
}));

/** A location record, as the app stores it in location fields. */
export const locationOf = ({ street, city, coordinates }: Place) => ({
  name: street,
  fullAddress: `${street}, ${city}, USA`,
  coordinates,
});

import type { Field, HostedDatasource, RelationType, ScalarType, Table } from '../runtime/types';
import { DATASOURCE, FIELDS, TABLES } from './data-ids';

const {
  softwareVersions,
  states,
  milesRadius,
  reviews,
  cuisines,
  daysOfTheWeek,
  vendorPosts,
  scheduledSpots,
  savedSpots,
  users,
} = FIELDS;

const scalar =
  (type: ScalarType) =>
  (name: string): Field => ({ name, type });
const text = scalar('text');
const number = scalar('number');
const boolean = scalar('boolean');
const date = scalar('date');
const image = scalar('image');
const password = scalar('password');
const location = (name: string): Field => ({
  name,
  type: 'location',
  enabled: true,
  disabled: false,
});

const relation =
  (type: RelationType) =>
  (name: string, tableId: string): Field => ({
    name,
    type: { type, tableId, datasourceId: DATASOURCE },
  });
const belongsTo = relation('belongsTo');
const manyToMany = relation('manyToMany');

/** The other side of a relation, which knows the table and field that hold the forward side. */
const reverse =
  (type: RelationType) =>
  (name: string, tableId: string, tableName: string, fieldId: string): Field => ({
    ...relation(type)(name, tableId),
    reciprocal: { name: tableName, fieldId, tableId },
  });
const hasMany = reverse('hasMany');
const manyToManyReverse = reverse('manyToManyReverse');

const primary = (field: Field): Field => ({ ...field, isPrimaryField: true });
const builtIn = (field: Field): Field => ({
  ...field,
  locked: true,
  required: false,
});

const isRelation = (field: Field, type: RelationType) =>
  typeof field.type === 'object' && field.type.type === type;

type IdsIn<Fields> = Fields[keyof Fields] & string;

interface TableSource<Name extends keyof typeof FIELDS> {
  name: string;
  /** All that `data-ids.ts` names for this table; the type check tells which of them is missing. */
  fields: Record<IdsIn<(typeof FIELDS)[Name]>, Field>;
  /** The order in which the database shows the fields to people. */
  orderedFields?: string[];
}

/** People see neither the reverse side of a many-to-many relation nor the temporary password. */
const isShown = ([id, field]: [string, Field]) =>
  !isRelation(field, 'manyToManyReverse') && !id.startsWith('temporary_password');

const table = <Name extends keyof typeof FIELDS>(name: Name, source: TableSource<Name>): Table => ({
  tableId: TABLES[name],
  orderedFields: Object.entries<Field>(source.fields)
    .filter(isShown)
    .map(([id]) => id),
  ...source,
});

const tables = {
  [TABLES.softwareVersions]: table('softwareVersions', {
    name: 'Software Versions',
    fields: {
      [softwareVersions.name]: primary(text('Name')),
      [softwareVersions.versionNumber]: number('Version Number'),
    },
  }),
  [TABLES.states]: table('states', {
    name: 'States',
    fields: {
      [states.name]: primary(text('State Name')),
      [states.users]: hasMany('Users', TABLES.users, 'Users', users.state),
    },
  }),
  [TABLES.milesRadius]: table('milesRadius', {
    name: 'Miles Radius',
    fields: {
      [milesRadius.name]: primary(text('Name')),
      [milesRadius.miles]: number('Miles'),
      [milesRadius.users]: hasMany('Users', TABLES.users, 'Users', users.milesRadius),
    },
  }),
  [TABLES.reviews]: table('reviews', {
    name: 'Reviews',
    fields: {
      [reviews.rating]: number('Rating /5'),
      [reviews.comment]: primary(text('Comment')),
      [reviews.vendor]: belongsTo('Vendor', TABLES.users),
      [reviews.user]: belongsTo('User', TABLES.users),
    },
    orderedFields: [reviews.comment, reviews.rating, reviews.user, reviews.vendor],
  }),
  [TABLES.cuisines]: table('cuisines', {
    name: 'Cuisines',
    fields: {
      [cuisines.name]: primary(text('Name')),
      [cuisines.vendors]: hasMany('Vendor', TABLES.users, 'Users', users.cuisine),
    },
  }),
  [TABLES.daysOfTheWeek]: table('daysOfTheWeek', {
    name: 'Days of the Week',
    fields: {
      [daysOfTheWeek.day]: primary(text('Day')),
      [daysOfTheWeek.users]: manyToManyReverse('Users', TABLES.users, 'Users', users.daysOfTheWeek),
    },
  }),
  [TABLES.vendorPosts]: table('vendorPosts', {
    name: 'Vendor Posts',
    fields: {
      [vendorPosts.caption]: primary(text('Caption')),
      [vendorPosts.image]: image('Image'),
      [vendorPosts.user]: belongsTo('User', TABLES.users),
      [vendorPosts.imageNumber]: number('Image Number'),
    },
  }),
  [TABLES.scheduledSpots]: table('scheduledSpots', {
    name: 'Scheduled Spots',
    fields: {
      [scheduledSpots.vendorName]: primary(text('Vendor Name')),
      [scheduledSpots.user]: belongsTo('User', TABLES.users),
      [scheduledSpots.scheduledLocation]: location('Scheduled Location'),
      [scheduledSpots.scheduledTimeFrom]: date('Scheduled Time From'),
      [scheduledSpots.scheduledTimeUntil]: date('Scheduled Time Until'),
      [scheduledSpots.cuisine]: text('Cuisine'),
      [scheduledSpots.phoneNumber]: text('Phone Number'),
      [scheduledSpots.spotName]: text('Name of Spot'),
      [scheduledSpots.description]: text('Description of Spot'),
      [scheduledSpots.saveThisSpot]: boolean('Save this Spot?'),
    },
  }),
  [TABLES.savedSpots]: table('savedSpots', {
    name: 'Saved Spots',
    fields: {
      [savedSpots.spotName]: primary(text('Saved Spot Name')),
      [savedSpots.user]: belongsTo('User', TABLES.users),
      [savedSpots.scheduledLocation]: location('Scheduled Location'),
      [savedSpots.scheduledTimeFrom]: date('Scheduled Time From'),
      [savedSpots.scheduledTimeUntil]: date('Scheduled Time Until'),
      [savedSpots.cuisine]: text('Cuisine'),
      [savedSpots.phoneNumber]: text('Phone Number'),
      [savedSpots.description]: text('Description'),
    },
  }),
  [TABLES.users]: table('users', {
    name: 'Users',
    fields: {
      [users.email]: builtIn(primary(text('Email'))),
      [users.vendor]: boolean('Vendor'),
      [users.consumer]: boolean('Consumer'),
      [users.approved]: boolean('Approved?'),
      [users.companyName]: text('Company Name'),
      [users.city]: text('City'),
      [users.state]: belongsTo('State', TABLES.states),
      [users.fullName]: builtIn(text('Full Name')),
      [users.lastName]: text('Last Name'),
      [users.username]: builtIn(text('Username')),
      [users.contactPhoneNumber]: text('Contact Phone Number'),
      [users.cuisine]: belongsTo('Cuisine', TABLES.cuisines),
      [users.specializes]: text('Specializes'),
      [users.password]: builtIn(password('Password')),
      [users.currentLocation]: location('Current Location'),
      [users.profileImage]: image('Profile Image'),
      [users.orderCount]: number('Order count'),
      [users.currentlyOpen]: boolean('Currently Open?'),
      [users.availableFrom]: date('Available From'),
      [users.availableUntil]: date('Available Until'),
      [users.lastKnownLocation]: location('Last Known Location'),
      [users.following]: manyToMany('Following', TABLES.users),
      [users.followers]: manyToMany('Followers', TABLES.users),
      [users.mailingAddress]: location('Mailing Address'),
      [users.vendorPosts]: hasMany(
        'Vendor Posts',
        TABLES.vendorPosts,
        'Vendor Posts',
        vendorPosts.user,
      ),
      [users.scheduledSpots]: hasMany(
        'Scheduled Spots',
        TABLES.scheduledSpots,
        'Scheduled Spots',
        scheduledSpots.user,
      ),
      [users.reviewsWritten]: hasMany('Reviews', TABLES.reviews, 'Reviews', reviews.user),
      [users.reviewsReceived]: hasMany('Reviews', TABLES.reviews, 'Reviews', reviews.vendor),
      [users.savedSpots]: hasMany('Saved Spots', TABLES.savedSpots, 'Saved Spots', savedSpots.user),
      [users.profilePhoto]: image('Profile Photo'),
      [users.rating]: number('Rating'),
      [users.userBio]: text('User Bio'),
      [users.admin]: boolean('Admin?'),
      [users.vendorLink]: text('Vendor Link'),
      [users.milesRadius]: belongsTo('Miles Radiu', TABLES.milesRadius),
      [users.bs]: boolean('BS'),
      [users.permanentLocationAndTime]: boolean('Permanent Location & Time'),
      [users.permanentTimeFrom]: text('Permanent Time From'),
      [users.permanentTimeUntil]: text('Permanent Time Until'),
      [users.permanentDaysAvailable]: text('Permanent Days Available'),
      [users.daysOfTheWeek]: manyToMany('Days of the Weeks', TABLES.daysOfTheWeek),
      [users.temporaryPassword]: builtIn(password('Temporary Password')),
      [users.temporaryPasswordExpiresAt]: builtIn(date('Temporary Password Expiration')),
    },
  }),
};

export const datasources: Record<typeof DATASOURCE, HostedDatasource> = {
  [DATASOURCE]: { type: 'vemi-backend', auth: { table: TABLES.users }, tables },
};

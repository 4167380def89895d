import { FIELDS, TABLES } from '../../app-definition/data-ids';
import type { ObjectSource, Steps } from '../../language/define';
import type { FormField } from '../../language/forms';
import type { ObjectSettings } from '../../language/objects';
import type { Chain } from '../../language/sources';
import { text } from '../../language/values';
import type { Source } from '../../runtime/types';
import { form, own } from '../shared/records';
import { cuisineOf } from '../shared/vendors';

const { users } = FIELDS;

/** Scheduled and saved spots say the same things, each in fields of its own. */
const SPOTS = {
  [TABLES.scheduledSpots]: FIELDS.scheduledSpots,
  [TABLES.savedSpots]: FIELDS.savedSpots,
};

type SpotTable = keyof typeof SPOTS;

const COPIED = [
  'spotName',
  'scheduledLocation',
  'scheduledTimeFrom',
  'scheduledTimeUntil',
  'cuisine',
  'phoneNumber',
  'description',
] as const;

/** The values with which a spot of one table becomes one of the other. */
export function copyOf(spot: Chain, to: SpotTable): Record<string, Source> {
  const from = SPOTS[spot.tableId as SpotTable];
  return {
    [SPOTS[to].user]: own(),
    ...Object.fromEntries(COPIED.map((name) => [SPOTS[to][name], spot.field(from[name])])),
  };
}

/** The data model has lost this field of scheduled spots; the hosted database still accepts it. */
const VENDOR_PHOTO = 'c_a31dxd3udptf6oumfvjn9wcan';

interface SpotForm extends Omit<ObjectSettings, 'onTap'> {
  tableId: SpotTable;
  /** The spot to change; without it a new one is made. */
  spot?: Chain;
  nameLabel?: string;
  descriptionLabel?: string;
  /** Below the common fields. */
  more?: FormField[];
  submit: string;
  after: Steps;
  width?: number;
}

/** Where a vendor will stand, from when until when. */
export function spotForm({
  tableId,
  spot,
  nameLabel = 'Name*',
  descriptionLabel = 'Description (Optional)',
  more = [],
  ...settings
}: SpotForm): ObjectSource {
  const fields = SPOTS[tableId];
  return form({
    reference: spot ?? 'new',
    tableId,
    fields: [
      {
        fieldId: fields.scheduledLocation,
        label: 'Scheduled Location*',
        placeholder: 'Search by name or address...',
        requiredText: 'Please select a valid location from the dropdown menu.',
        icon: 'location_on',
      },
      {
        fieldId: fields.scheduledTimeFrom,
        label: 'Scheduled Time From*',
        placeholder: 'Select scheduled time from...',
      },
      {
        fieldId: fields.scheduledTimeUntil,
        label: 'Scheduled Time Until*',
        placeholder: 'Select scheduled time until...',
      },
      { fieldId: fields.spotName, label: nameLabel, placeholder: 'Enter name of spot...' },
      {
        fieldId: fields.description,
        label: descriptionLabel,
        placeholder: 'Enter any additional information...',
        required: false,
        multiline: true,
      },
      ...more,
    ],
    // Whom to call and what there is to eat, as the vendor's profile says at this moment.
    hidden: {
      [fields.user]: own(),
      ...(tableId === TABLES.scheduledSpots && { [VENDOR_PHOTO]: own().field(users.profileImage) }),
      [fields.phoneNumber]: text(own().field(users.contactPhoneNumber)),
      [fields.cuisine]: text(cuisineOf(own())),
    },
    inputs: { fontSize: 14, borderColor: '@text', borderRadius: 13, errorColor: 'red' },
    submitButton: { borderRadius: 50 },
    ...settings,
  });
}

import type { Attributes } from '../runtime/types';
import type { ObjectSource, Steps } from './define';
import { component, type ObjectSettings } from './objects';
import { type Chain, choiceIn } from './sources';
import { bound, text } from './values';

const MAP = '@pelbrinapp/map-component';

interface MapSettings extends Omit<ObjectSettings, 'onTap'> {
  height: number;
}

/** A map with one marker at the address of a location. */
export const placeMap = (location: Chain, settings: MapSettings & Attributes): ObjectSource =>
  component(MAP, 'Map', {
    markerType: 'simple',
    markers: { markerAddress: text(location.field('fullAddress')), markerSource: 'default' },
    style: { mapStyle: 'roadmap', currentLocation: false },
    width: 375,
    ...settings,
  });

interface RecordMap extends MapSettings {
  /** The id or the name of the list's binding. */
  list: string;
  records: Chain;
  /** The fields that tell what a record is called, and where it lies. */
  nameField: string;
  locationField: string;
  /** The inputs that people search with: after another search, the map shows all markers again. */
  searchedWith?: string[];
  onPress?: Steps;
}

/** A map with a marker for each record, and with the place of the device. */
export const recordMap = ({
  list,
  records,
  nameField,
  locationField,
  searchedWith = [],
  onPress,
  layout,
  ...settings
}: RecordMap): ObjectSource => {
  const marked = records.row(list);
  return component(MAP, 'Map', {
    markerType: 'multiple',
    markerCollection: bound(records, { id: list }),
    search: text(...searchedWith.map(choiceIn)),
    markers_list: {
      markerName: text(marked.field(nameField)),
      markerAddress: text(marked.field(locationField).field('fullAddress')),
      markerSource: 'default',
      ...(onPress && { onPress }),
    },
    style: { mapStyle: 'roadmap', currentLocation: true },
    width: 375,
    // Down to the tabs, also on a tall phone: through the room that a screen leaves at its end.
    layout: { flexGrow: 1, marginBottom: -20, ...layout },
    ...settings,
  });
};

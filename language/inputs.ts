import {
  type BorderStyle,
  backgroundStyles,
  bindingTypes,
  borderStyles,
  dataTypes,
  type InputType,
  inputTypes,
  locationTypes,
  objectTypes,
} from '../runtime/constants';
import type { Attributes, FormBinding } from '../runtime/types';
import type { ObjectSource } from './define';
import { LIGHT_GREY } from './greys';
import { type ObjectSettings, object } from './objects';
import { type Chain, deviceLocation } from './sources';
import { bound } from './values';

/**
 * Inputs keep what people enter under their ids, on the phone as well, so every input has a stored id
 * or a name of its own.
 */
interface InputSettings extends ObjectSettings {
  id: string;
  icon?: string | null;
  placeholder?: string;
  placeholderColor?: string;
  height?: number;
  fontSize?: number;
  color?: string;
  backgroundColor?: string;
  borderStyle?: BorderStyle;
  borderColor?: string;
  borderRadius?: number;
  shadow?: { enabled: boolean; color: string; x: number; y: number; size: number };
  opacity?: number;
}

const field = (settings: Attributes): Attributes => ({
  color: '#000',
  fontSize: 12,
  fontFamily: '@body',
  fontWeight: '400',
  padding: 10,
  height: 40,
  backgroundStyle: backgroundStyles.COLOR,
  backgroundColor: '#fff',
  borderStyle: borderStyles.SOLID,
  borderWidth: 1,
  borderColor: '#BDBDBD',
  borderRadius: 15,
  ...settings,
});

interface TextInput extends InputSettings {
  inputType?: InputType;
  maxLength?: number;
  /** The keyboard comes up as soon as the screen is there. */
  autoFocus?: boolean;
  /** The text that is there at first. What it becomes later does not touch the field. */
  startsWith?: Chain;
}

/** One line of text. What was typed is read with `input(id)`. */
export const textInput = ({ startsWith, ...settings }: TextInput): ObjectSource => ({
  ...object(objectTypes.INPUT, field({ inputType: inputTypes.DEFAULT, fontSize: 16, ...settings })),
  ...(startsWith && {
    dataBinding: { ...bound(startsWith), bindingType: bindingTypes.SET_TEXT } as FormBinding,
  }),
});

interface PlaceInput extends InputSettings {
  /** The device's own place, or a stored one. */
  startsAt?: 'device' | Chain;
}

/** Finds addresses and landmarks. What was picked is read with `placeOf(id)`. */
export const placeInput = ({ startsAt, ...settings }: PlaceInput): ObjectSource =>
  object(
    objectTypes.LOCATION_INPUT,
    field({
      icon: 'location_on',
      placeholder: 'Search by landmark or address...',
      placeholderColor: LIGHT_GREY,
      defaultValue: startsAt ? defaultPlace(startsAt) : null,
      ...settings,
    }),
  );

const defaultPlace = (place: 'device' | Chain) => ({
  ...(place === 'device'
    ? { defaultType: locationTypes.DEVICE, value: deviceLocation() }
    : { defaultType: locationTypes.DATABASE, value: bound(place) }),
  hasFallback: false,
  fallbackValue: null,
});

/**
 * A place that nobody can pick: a location field is emptied by writing what this input holds.
 */
export const emptyPlaceInput = (settings: InputSettings): ObjectSource =>
  placeInput({
    icon: null,
    placeholder: '',
    opacity: 0,
    color: 'rgba(0, 0, 0, 0)',
    placeholderColor: 'rgba(169, 169, 169, 0)',
    borderStyle: borderStyles.NONE,
    backgroundColor: 'rgba(255, 255, 255, 0)',
    ...settings,
  });

export interface SelectInput extends InputSettings {
  /** The records to choose from, and the field that names them. */
  options: Chain;
  labelField: string;
  /** A stored id of the binding behind the options, for screens that share it. */
  optionsId?: string;
  /** The record that is chosen at first. */
  startsAt?: Chain;
  /** The options are fetched again while the screen is open. */
  isLive?: boolean;
}

/** Lets people choose one record, which is read with `selected(table, id)`. */
export const select = ({
  options,
  labelField,
  optionsId,
  startsAt,
  isLive = false,
  ...settings
}: SelectInput): ObjectSource =>
  object(
    objectTypes.SELECT,
    field({
      select: bound(options, { id: optionsId, labelField, listenForChanges: isLive }),
      ...(startsAt && { defaultValue: bound(startsAt) }),
      ...settings,
    }),
  );

interface DateInput extends InputSettings {
  /** What a screen reader calls it. */
  label: string;
}

/** A date with a time. What was picked is read with `input(id, 'date')`. */
export const dateTimeInput = ({
  startsAt,
  ...settings
}: DateInput & { startsAt: Chain }): ObjectSource =>
  datePicker({ datePickerStyle: dataTypes.DATE, defaultDate: startsAt, ...settings });

/** A day: "Wednesday, May 1, 2024", or "05/01/2024" in short. */
export const dateInput = ({
  isShort = false,
  ...settings
}: DateInput & { isShort?: boolean }): ObjectSource =>
  datePicker({ datePickerStyle: isShort ? 'dateTextInput' : dataTypes.DATE_ONLY, ...settings });

const datePicker = (settings: Attributes) =>
  object(objectTypes.DATE_PICKER, field({ borderColor: '@text', borderRadius: 20, ...settings }));

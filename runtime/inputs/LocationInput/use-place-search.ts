import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { useSavedValue } from '../../components/bound-value';
import { locationTypes } from '../../constants';
import { useServices } from '../../context/services';
import type { BaseProps, LocationRecord } from '../../types';
import { isEqual } from '../../values/equal';
import { isMap } from '../../values/maps';
import { useField, useInputId } from '../use-field';
import { PlaceSearch, type PlaceValue } from './place-search';

/**
 * The search behind a field, kept in step with the place that the field holds. A place that somebody has
 * chosen, or is looking for, counts more than where the device is now.
 */
export function usePlaceSearch(props: BaseProps) {
  const services = useServices();
  const onChoose = useRef((_: PlaceValue) => {});
  const [search] = useState(() => new PlaceSearch(services, (place) => onChoose.current(place)));
  const state = useSyncExternalStore(search.subscribe, search.getState);
  const isBusy = state.text !== '' && !state.place;
  const newDefault = useDefaultPlace(props);
  const { shown, enterSoon } = useField(useInputId(props.object), {
    newDefault,
    // Whoever has asked for the device's place has chosen none, whether it was found or not.
    rule: (stored) =>
      (stored === '' && !isBusy) || isEqual(stored, newDefault) ? 'always' : 'untouched',
    isBusy,
  });
  onChoose.current = enterSoon;

  const place = asPlace(shown);
  useEffect(() => {
    if (place !== search.getState().place) search.show(place);
  }, [place, search]);
  useEffect(() => () => search.close(), [search]);

  return { search, state };
}

const asPlace = (value: unknown): LocationRecord | undefined => (isMap(value) ? value : undefined);

function useDefaultPlace({ object, listItemId }: BaseProps): LocationRecord | undefined {
  const { defaultType, value, hasFallback, fallbackValue } = object.attributes?.defaultValue ?? {};
  const bound = useSavedValue(defaultType === locationTypes.CUSTOM ? undefined : value, listItemId);
  if (defaultType === locationTypes.CUSTOM) return asPlace(value);
  return asPlace(bound || (hasFallback ? fallbackValue : undefined));
}

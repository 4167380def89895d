import { useEffect, useState, useSyncExternalStore } from 'react';
import { useBoundValue } from '../../components/bound-value';
import { locationTypes } from '../../constants';
import { usePresence } from '../../context/presence';
import { useServices } from '../../context/services';
import { isUntouched } from '../../store/form-inputs';
import type { BaseProps, LocationRecord } from '../../types';
import { isMap } from '../../values/maps';
import { useDelayedWrite, useInput, useInputId, useKeptChoice, useUpdate } from '../connect-input';
import { PlaceSearch } from './place-search';

/**
 * The search behind a field, kept in step with the stored place. While its screen is covered the field
 * shows what it showed, whatever happens to the stored value.
 */
export function usePlaceSearch(props: BaseProps, takeFocus: () => void) {
  const { object, formSubmitSuccess } = props;
  const { topScreen, active } = usePresence();
  const { autoFocus } = object.attributes ?? {};
  const services = useServices();
  const inputId = useInputId(object);
  const { value, changeValue, setDefaultValue } = useInput(inputId);
  const stored = asPlace(value);
  const write = useDelayedWrite(inputId);
  const [search] = useState(() => new PlaceSearch(services, write));
  const state = useSyncExternalStore(search.subscribe, search.getState);

  const defaultPlace = useDefaultPlace(props);
  const applyDefault = () => {
    search.show(defaultPlace);
    setDefaultValue(defaultPlace);
    changeValue(defaultPlace);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only what holds at the first drawing.
  useEffect(() => {
    if (defaultPlace) applyDefault();
    else if (stored) search.show(stored);
    if (autoFocus) takeFocus();
    return () => search.close();
  }, []);

  useUpdate({ defaultPlace, stored, formSubmitSuccess, active, topScreen }, (previous) => {
    if (!topScreen) return;
    // A place that somebody has chosen, or is looking for, counts more than where the device is now.
    const takesDefault =
      search.isShowing(stored) && isUntouched(services.getStore().getState(), inputId);
    if (defaultPlace !== previous.defaultPlace && takesDefault) applyDefault();
    else if (stored !== previous.stored && stored !== state.place) search.show(stored);
    // Cleared while another screen lay above: the place is still on show, so it is what will be sent.
    else if (!previous.topScreen && !stored && state.place) changeValue(state.place);
    if (formSubmitSuccess && !previous.formSubmitSuccess) {
      search.show(undefined);
      write(null);
    }
    if (autoFocus && active && !previous.active) takeFocus();
  });

  useKeptChoice(object, ({ choice }) => {
    search.show(asPlace(choice));
    changeValue(choice);
  });
  return { search, state };
}

const asPlace = (value: unknown): LocationRecord | undefined => (isMap(value) ? value : undefined);

function useDefaultPlace({ object, listItemId }: BaseProps): LocationRecord | undefined {
  const { defaultType, value, hasFallback, fallbackValue } = object.attributes?.defaultValue ?? {};
  const bound = useBoundValue(defaultType === locationTypes.CUSTOM ? undefined : value, listItemId);
  if (defaultType === locationTypes.CUSTOM) return asPlace(value);
  return asPlace(bound || (hasFallback ? fallbackValue : undefined));
}

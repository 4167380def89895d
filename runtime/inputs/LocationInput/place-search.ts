import { dismissKeyboard } from '../../../platform/keyboard';
import { randomId } from '../../../platform/random-id';
import { findDeviceAnew, getFreshLocation } from '../../client/device-location';
import {
  fetchAutocompleteResults,
  fetchPlaceDetails,
  type Suggestion,
  type Suggestions,
} from '../../client/places';
import { DEBOUNCE_TIME } from '../../constants';
import { getCurrentLocation } from '../../store/location';
import { DEVICE_LOCATION_UNAVAILABLE, triggerToast } from '../../store/toasts';
import type { LocationRecord, Services } from '../../types';
import { debounce } from '../../values/timing';

/** What an input for places holds: null for a place that was given up, "" for one that is unknown. */
export type PlaceValue = LocationRecord | null | '';

export interface PlaceSearchState {
  /** The chosen place. Typing on gives it up. */
  place?: LocationRecord;
  text: string;
  isDeviceLocation: boolean;
  isLoading: boolean;
  isOpen: boolean;
  /** Absent until the service has answered. */
  suggestions?: Suggestions;
  /** The row that the arrow keys have reached: 0 is that of the device, the places follow. */
  highlighted?: number;
}

/**
 * The list stays for the length of a click after the field was left: what lies below it must not move
 * away from under the finger.
 */
const LEAVE_TIME = 200;

const EMPTY: PlaceSearchState = {
  text: '',
  isDeviceLocation: false,
  isLoading: false,
  isOpen: false,
};

/** Finds places by what is typed into one field, and keeps the one that was chosen. */
export class PlaceSearch {
  private state = EMPTY;
  private readonly listeners = new Set<() => void>();
  /** The service counts the requests with one token as one search. */
  private token = randomId();
  /** Whatever the user does next outdates the answers that are still to come. */
  private step = 0;
  /** The details of a chosen place are on their way. */
  private isChoosing = false;
  private isFocused = false;
  /** The suggestions on show are those for the text as it is. */
  private isAnswered = false;
  private readonly searchSoon = debounce((text: string) => this.search(text), DEBOUNCE_TIME);
  private readonly leaveSoon = debounce(() => this.leave(), LEAVE_TIME);

  constructor(
    private readonly services: Pick<
      Services,
      'getApp' | 'getBaseAPIURL' | 'getBaseURL' | 'getStore'
    >,
    private readonly onChoose: (place: PlaceValue) => void,
  ) {}

  subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  getState = (): PlaceSearchState => this.state;

  private set(changes: Partial<PlaceSearchState>): void {
    this.state = { ...this.state, ...changes };
    for (const listener of this.listeners) listener();
  }

  private nextStep(): number {
    this.searchSoon.cancel();
    this.isChoosing = false;
    this.step += 1;
    return this.step;
  }

  /** What is still under way leads to nothing any more. */
  close(): void {
    this.nextStep();
    this.leaveSoon.cancel();
  }

  /** Shows a place, or none, that nobody has chosen here. */
  show(place: LocationRecord | undefined): void {
    this.nextStep();
    this.set({ ...EMPTY, place, text: place ? getPlaceText(place) : '' });
  }

  type(text: string): void {
    const { place, text: before } = this.state;
    if (place && text === before) return;
    this.nextStep();
    this.isAnswered = false;
    this.set({ text, place: undefined, isDeviceLocation: false, highlighted: undefined });
    if (place) this.onChoose(null);

    if (!text) this.set({ isLoading: false, isOpen: this.isFocused, suggestions: undefined });
    else if (place) this.search(text);
    else this.searchSoon(text);
  }

  private async search(text: string): Promise<void> {
    const step = this.nextStep();
    const { getApp, getBaseAPIURL, getStore } = this.services;
    const { location } = getCurrentLocation(getStore().getState());
    this.set({ isLoading: true });
    const suggestions = await fetchAutocompleteResults(
      getBaseAPIURL(),
      getApp(),
      this.token,
      text,
      location?.coordinates,
    );
    if (step !== this.step) return;
    this.isAnswered = true;
    this.set({
      isLoading: false,
      ...(this.isFocused && { suggestions, isOpen: true, highlighted: undefined }),
    });
  }

  async choose({ id }: Suggestion): Promise<void> {
    const step = this.nextStep();
    const { getApp, getBaseAPIURL } = this.services;
    this.isChoosing = true;
    this.set({ isLoading: true });
    const place = await fetchPlaceDetails(getBaseAPIURL(), getApp().id, id, this.token);
    if (step !== this.step) return;
    this.isChoosing = false;
    if (place) {
      this.token = randomId();
      this.take(place);
    } else {
      this.set({ ...EMPTY, isOpen: this.isFocused });
      this.onChoose(null);
      this.reportMissing();
    }
  }

  async chooseDeviceLocation(): Promise<void> {
    const step = this.nextStep();
    const { getApp, getBaseURL, getStore } = this.services;
    const { dispatch, getState } = getStore();
    if (!getFreshLocation(getState())) {
      this.isChoosing = true;
      this.set({ isLoading: true });
      // A field that begins at the device's place shows it by itself.
      this.leaveField();
      await dispatch(findDeviceAnew(getBaseURL(), getApp().id))?.catch(() => {});
      if (step !== this.step) return;
      this.isChoosing = false;
    }
    const place = getFreshLocation(getState());
    if (place) {
      this.take(place, true);
    } else {
      this.set(EMPTY);
      this.onChoose('');
      this.reportMissing();
      // Another tap on the field opens the list again.
      this.leaveField();
    }
  }

  private reportMissing(): void {
    this.services.getStore().dispatch(triggerToast(DEVICE_LOCATION_UNAVAILABLE));
  }

  private take(place: LocationRecord, isDeviceLocation = false): void {
    this.set({ ...EMPTY, place, text: getPlaceText(place), isDeviceLocation });
    this.onChoose(place);
    this.leaveField();
  }

  private leaveField(): void {
    // Whoever has gone on to the next field is typing there.
    if (this.isFocused) dismissKeyboard();
  }

  focus(): void {
    this.isFocused = true;
    this.leaveSoon.flush();
    if (!this.state.text) this.set({ isOpen: true });
  }

  blur(): void {
    this.isFocused = false;
    this.searchSoon.cancel();
    this.leaveSoon();
  }

  /** What does not name a place does not stay. */
  private leave(): void {
    const { place, text } = this.state;
    this.set({
      isOpen: false,
      isLoading: this.isChoosing,
      suggestions: undefined,
      highlighted: undefined,
      text: place || this.isChoosing ? text : '',
    });
  }

  /** Does what a key means for the list; false when it means nothing there. */
  pressKey(key: string): boolean {
    const { isOpen, isLoading, text, suggestions, highlighted } = this.state;
    if (!isOpen) {
      if (key === 'ArrowDown') this.set({ isOpen: true });
      return key === 'ArrowDown';
    }
    const places = text ? (suggestions?.places ?? []) : [];
    switch (key) {
      case 'ArrowDown':
        this.set({ highlighted: Math.min((highlighted ?? -1) + 1, places.length) });
        return true;
      case 'ArrowUp':
        this.set({ highlighted: Math.max((highlighted ?? 0) - 1, 0) });
        return true;
      case 'Escape':
        this.set({ isOpen: false });
        return true;
      case 'Enter': {
        if (isLoading) return true;
        // The first place is what people expect, but not the first one for the text before.
        const row = highlighted ?? (this.isAnswered ? 1 : undefined);
        const place = row && places[row - 1];
        if (place) this.choose(place);
        else if (row === 0) this.chooseDeviceLocation();
        // Going on would take away a text that has not led to a place yet.
        return row === 0 || text !== '';
      }
      default:
        return false;
    }
  }
}

const getPlaceText = ({ fullAddress, name }: LocationRecord): string => fullAddress || name || '';

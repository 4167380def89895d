/*
 * Turns touches, taps and wheel turns into a scale and an offset for a picture. `useZoom` builds
 * the gestures once per component; they keep the current zoom, the box size and the last touches
 * in a closure, outside React's state. Each change is computed by `enlarge` and `move` and goes
 * through `show`, which stores it, moves the animated values and tells React whether the picture
 * is enlarged.
 */
import { useRef, useState } from 'react';
import {
  Animated,
  type GestureResponderEvent,
  type LayoutChangeEvent,
  PanResponder,
  type View,
} from 'react-native';
import { platformName } from '../../../platform/platform-name';
import { useWheel, type WheelTurn } from '../../../platform/wheel';
import { type Box, enlarge, FITTED, move, type Point, type Zoom } from './zoom';

const DOUBLE_TAP = 300;
const DOUBLE_TAP_ZOOM = 2.5;
/** A finger that stays within this distance is holding still. */
const STILL = 8;

interface ZoomSettings {
  maxZoom: number;
  /** The screen must not scroll while the picture is being moved. */
  setScrollEnabled?(enabled: boolean): void;
  onLongPress?(): void;
  longPressDuration: number;
}

/** Lets a picture be enlarged and moved with fingers, or with the mouse and its wheel. */
export function useZoom(settings: ZoomSettings) {
  const latest = useRef(settings);
  // The gestures outlive the render that built them. Reading the settings through this ref gives
  // them the current callbacks and limits, not those of the first render.
  latest.current = settings;
  const [isZoomed, setZoomed] = useState(false);
  // The initialiser runs once per mount; building the gestures at every render would throw away
  // the zoom and the touches in progress.
  const [{ picture, handlers, onWheel }] = useState(() =>
    createGestures(() => latest.current, setZoomed),
  );
  const box = useRef<View>(null);
  useWheel(box, onWheel);
  return { box: { ref: box, ...handlers }, picture, isZoomed };
}

function createGestures(settings: () => ZoomSettings, onZoom: (isZoomed: boolean) => void) {
  const scale = new Animated.Value(1);
  const place = new Animated.ValueXY();
  // The gestures calculate from this value; the animated ones only draw it. During an animation it
  // already holds the target.
  let zoom: Zoom = FITTED;
  let box: Box = { width: 1, height: 1 };
  let last: { touches: number; at: Point; spread: number } | undefined;
  let pressed: ReturnType<typeof setTimeout> | undefined;
  let lastTap = 0;

  const show = (next: Zoom, isAnimated = false) => {
    zoom = next;
    onZoom(next.scale > 1);
    if (!isAnimated) {
      scale.setValue(next.scale);
      place.setValue(next);
      return;
    }
    const timing = { duration: 200, useNativeDriver: platformName() !== 'web' };
    Animated.parallel([
      Animated.timing(scale, { ...timing, toValue: next.scale }),
      Animated.timing(place, { ...timing, toValue: { x: next.x, y: next.y } }),
    ]).start();
  };

  // Serves both a lifted finger and a gesture taken over by another responder, so that in either
  // case the screen can scroll again and no long press fires late.
  const release = () => {
    clearTimeout(pressed);
    last = undefined;
    settings().setScrollEnabled?.(true);
  };

  const responder = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onMoveShouldSetPanResponder: () => true,
    // An enlarged picture keeps the finger; a fitted one lets the screen scroll.
    onPanResponderTerminationRequest: () => zoom.scale === 1,
    onPanResponderGrant: (event) => {
      last = readTouches(event);
      clearTimeout(pressed);
      pressed = setTimeout(() => settings().onLongPress?.(), settings().longPressDuration);
    },
    onPanResponderMove: (event, { dx, dy }) => {
      const now = readTouches(event);
      // A second finger, or more than 8 points of travel since the touch began, means that this is
      // no long press.
      if (now.touches > 1 || Math.hypot(dx, dy) > STILL) clearTimeout(pressed);
      if (now.touches > 1 || zoom.scale > 1) settings().setScrollEnabled?.(false);
      // When a finger joins or leaves, the middle jumps. That event only renews `last`, and the
      // next one is measured from there, so the picture does not leap.
      if (last?.touches === now.touches) {
        const by = { x: now.at.x - last.at.x, y: now.at.y - last.at.y };
        const factor = now.touches > 1 ? now.spread / last.spread : 1;
        // First enlarges around the former middle of the fingers, then follows the middle. Fingers
        // going from 100 to 150 points apart give a factor of 1.5.
        show(move(enlarge(zoom, factor, last.at, box, settings().maxZoom), by, box));
      }
      last = now;
    },
    onPanResponderRelease: (event, { dx, dy }) => {
      release();
      if (Math.hypot(dx, dy) > STILL) return;
      const now = Date.now();
      if (now - lastTap < DOUBLE_TAP) {
        const { at } = readTouches(event);
        const { maxZoom } = settings();
        // A double tap resets an enlarged picture. A fitted one grows to 2.5, or to `maxZoom` if
        // that is less.
        show(zoom.scale > 1 ? FITTED : enlarge(zoom, DOUBLE_TAP_ZOOM, at, box, maxZoom), true);
      }
      lastTap = now;
    },
    onPanResponderTerminate: release,
  });

  // The translation stands before the scale so that it is not multiplied by it: `x` and `y` are
  // distances in the box, as `move` reckons them.
  return {
    picture: { transform: [...place.getTranslateTransform(), { scale }] },
    handlers: {
      ...responder.panHandlers,
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
        box = nativeEvent.layout;
      },
    },
    /** True when the picture has become larger or smaller by it. */
    onWheel: ({ turn, ...at }: WheelTurn) => {
      // The exponential makes opposite turns cancel out: 300 one way multiplies by about 0.37, 300
      // back by about 2.72. At either limit the scale stays the same and the result is false.
      const before = zoom.scale;
      show(enlarge(zoom, Math.exp(-turn / 300), at, box, settings().maxZoom));
      return zoom.scale !== before;
    },
  };
}

/** The middle of the fingers in the box, and how far they are apart. */
function readTouches({ nativeEvent }: GestureResponderEvent) {
  // On release the list of touches can be empty; the event then stands in for the finger. Fingers
  // beyond the second are ignored.
  const [first = nativeEvent, second] = nativeEvent.touches ?? [];
  if (!second) {
    return { touches: 1, at: { x: first.locationX, y: first.locationY }, spread: 1 };
  }
  // The spread is later divided by, so two touches at one point count as 1 apart, not 0.
  return {
    touches: 2,
    at: {
      x: (first.locationX + second.locationX) / 2,
      y: (first.locationY + second.locationY) / 2,
    },
    spread: Math.hypot(first.pageX - second.pageX, first.pageY - second.pageY) || 1,
  };
}

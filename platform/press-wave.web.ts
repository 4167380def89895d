import type { GestureResponderEvent, PressableProps } from 'react-native';

type PressWave = Pick<PressableProps, 'onPressIn' | 'onPressOut'> & { dataSet: object };

/** The waves of the boxes that are pressed right now. */
const waves = new Set<HTMLElement>();

export function pressWave(color: string, isCentered = false): PressWave {
  addFocusRing();
  return {
    dataSet: { wave: '' },
    onPressIn: (event) => startWave(event, color, isCentered),
    // A key that is let go does not tell which box it has pressed.
    onPressOut: endWaves,
  };
}

function startWave(event: GestureResponderEvent, color: string, isCentered: boolean): void {
  const box = event.currentTarget as unknown as HTMLElement;
  const { width, height } = box.getBoundingClientRect();
  const { locationX = width / 2, locationY = height / 2 } = event.nativeEvent;
  const [x, y] = isCentered ? [width / 2, height / 2] : [locationX, locationY];
  const radius = Math.hypot(Math.max(x, width - x), Math.max(y, height - y));

  const wave = document.createElement('span');
  wave.style.cssText = `position:absolute;pointer-events:none;border-radius:50%;background:${color};
    left:${x - radius}px;top:${y - radius}px;width:${2 * radius}px;height:${2 * radius}px`;
  box.append(wave);
  waves.add(wave);
  wave.animate(
    { transform: ['scale(0.2)', 'scale(1)'], opacity: [0.5, 1] },
    { duration: 300, easing: 'ease-out' },
  );
}

function endWaves(): void {
  for (const wave of waves) {
    const fading = wave.animate({ opacity: [1, 0] }, { duration: 350, fill: 'forwards' });
    fading.onfinish = () => wave.remove();
  }
  waves.clear();
}

/**
 * Rows and cards fill boxes that cut off what stands out from them, such as the browser's own ring
 * around what the keyboard has reached. This one lies inside, over the content.
 */
const FOCUS_RING = `
[data-wave]:focus-visible { outline: none; }
[data-wave]:focus-visible::after { content: ""; position: absolute; inset: 0; pointer-events: none;
  border-radius: inherit; box-shadow: inset 0 0 0 2px #1a1a1a, inset 0 0 0 3px #fff; }`;

let hasFocusRing = false;

function addFocusRing(): void {
  if (hasFocusRing) return;
  hasFocusRing = true;
  const sheet = document.createElement('style');
  sheet.textContent = FOCUS_RING;
  document.head.append(sheet);
}

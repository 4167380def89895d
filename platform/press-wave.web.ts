import type { GestureResponderEvent, PressableProps } from 'react-native';

const WAVE = 'data-press-wave';

export const pressWave = (
  color: string,
  isCentered = false,
): Pick<PressableProps, 'onPressIn' | 'onPressOut'> => ({
  onPressIn: (event) => {
    const box = boxOf(event);
    const { width, height } = box.getBoundingClientRect();
    const { locationX = width / 2, locationY = height / 2 } = event.nativeEvent;
    const [x, y] = isCentered ? [width / 2, height / 2] : [locationX, locationY];
    const radius = Math.hypot(Math.max(x, width - x), Math.max(y, height - y));

    const wave = document.createElement('span');
    wave.setAttribute(WAVE, '');
    wave.style.cssText = `position:absolute;pointer-events:none;border-radius:50%;background:${color};
      left:${x - radius}px;top:${y - radius}px;width:${2 * radius}px;height:${2 * radius}px`;
    box.append(wave);
    wave.animate(
      { transform: ['scale(0.2)', 'scale(1)'], opacity: [0.5, 1] },
      { duration: 300, easing: 'ease-out' },
    );
  },
  onPressOut: (event) => {
    for (const wave of boxOf(event).querySelectorAll(`:scope > [${WAVE}]`)) {
      const fading = wave.animate({ opacity: [1, 0] }, { duration: 350, fill: 'forwards' });
      fading.onfinish = () => wave.remove();
    }
  },
});

const boxOf = ({ currentTarget }: GestureResponderEvent) => currentTarget as unknown as HTMLElement;

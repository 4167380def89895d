import { useState } from 'react';
import { getScreenSize } from '../../../platform/screen-size';
import { useServices } from '../../context/services';
import { BackgroundImage } from '../../layout/BackgroundImage';
import type { ScreenDefinition } from '../../types';

/** The picture behind all objects of a screen. */
export function ScreenBackground({ component }: { component: ScreenDefinition }) {
  const { getAssetURL } = useServices();
  // Another address would load the picture anew.
  const [{ width, height }] = useState(getScreenSize);
  const { backgroundImage, backgroundSize, backgroundPositionX, backgroundPositionY } = component;
  const source = getAssetURL(backgroundImage, {
    fit: 'crop',
    ...(width && { w: width }),
    ...(height && { h: height }),
  });
  return (
    <BackgroundImage
      source={source}
      resizeMode={backgroundSize || 'cover'}
      positionX={backgroundPositionX || 'center'}
      positionY={backgroundPositionY || 'center'}
    />
  );
}

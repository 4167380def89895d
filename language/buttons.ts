import type { Attributes } from '../runtime/types';
import type { ObjectSource, Steps } from './define';
import { component, MATERIAL, type ObjectSettings } from './objects';

export interface ButtonSettings extends Omit<ObjectSettings, 'onTap'> {
  icon?: string;
  color?: string;
  /** The colour of the words on a filled button. */
  contrastColor?: string;
  borderRadius?: number;
  shadow?: boolean;
  /** The font of the words. */
  styles?: { text: Attributes };
  /** Without it the button is as high as its words need. */
  height?: number;
}

const button =
  (type: 'contained' | 'outlined' | 'text') =>
  (
    text: string,
    { color = '@primary', contrastColor = '#fff', icon, ...settings }: ButtonSettings,
    action: Steps,
  ): ObjectSource =>
    component(MATERIAL, 'Button', {
      type,
      text,
      icon: icon ?? null,
      primaryColor: color,
      contrastColor,
      upperCase: true,
      action,
      ...settings,
    });

/** Buttons write their words in capitals, whatever case the source gives them. */
export const filledButton = button('contained');
export const outlinedButton = button('outlined');
export const textButton = button('text');

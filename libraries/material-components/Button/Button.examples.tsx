/*
 * Shows the button's types, sizes and states, all built on one set of props that single examples
 * override.
 */
import { type ComponentExamples, host, slowAction } from '../../gallery/examples';
import { Button } from './Button';

/**
 * Spread first in each example, so later props win: that is how "without an action" removes the
 * action with an explicit `undefined`. `_height` fixes the boxes at 40 instead of the minimum of
 * 36.
 */
const look = { ...host, _height: 40, primaryColor: '#dd1b4c', action: slowAction };

export const buttonExamples: ComponentExamples = {
  component: 'Button',
  states: {
    contained: <Button {...look} type="contained" text="Set" upperCase borderRadius={8} />,
    'contained, flat, with icon': (
      <Button {...look} type="contained" text="Directions" icon="directions" shadow={false} />
    ),
    outlined: <Button {...look} type="outlined" text="Log in" borderRadius={20} />,
    'outlined, grey': <Button {...look} type="outlined" text="Cancel" primaryColor="#9E9E9E" />,
    text: <Button {...look} type="text" text="Forgot password?" />,
    'without an action': <Button {...look} type="contained" text="Set" action={undefined} />,
    'small, with icon': <Button {...look} type="contained" sizing="small" icon="add" text="Add" />,
    'icon alone': <Button {...look} sizing="large" icon="share" />,
  },
};

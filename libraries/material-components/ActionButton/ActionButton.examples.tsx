import { type ComponentExamples, host, slowAction } from '../../gallery/examples';
import { ActionButton } from './ActionButton';

const look = { ...host, icon: 'add', backgroundColor: '#dd1b4c', action: slowAction };

export const actionButtonExamples: ComponentExamples = {
  component: 'ActionButton',
  states: {
    icon: <ActionButton {...look} />,
    extended: <ActionButton {...look} buttonType="extended" text="New spot" _width={56} />,
  },
};

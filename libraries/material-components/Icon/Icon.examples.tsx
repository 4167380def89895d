/*
 * Shows `Icon` in the gallery, as a bare picture and as a button.
 */
import { type ComponentExamples, host, slowAction } from '../../gallery/examples';
import { Icon } from './Icon';

/**
 * The colour of the last state ends in alpha 00: nothing is seen, yet `onPress` still makes `Icon`
 * draw an `ActionIcon`.
 */
export const iconExamples: ComponentExamples = {
  component: 'Icon',
  states: {
    plain: <Icon {...host} iconName="star-half" iconColor="#ffc00e" />,
    tappable: <Icon {...host} iconName="arrow-back" iconColor="#212121" onPress={slowAction} />,
    'large and tappable': (
      <Icon
        {...host}
        iconName="edit-location"
        iconColor="#dd1b4c"
        iconSize={48}
        onPress={slowAction}
      />
    ),
    'invisible but tappable': (
      <Icon {...host} iconName="chevron-right" iconColor="#66666600" onPress={slowAction} />
    ),
  },
};

import { View } from 'react-native';
import { type ComponentExamples, Stored } from '../../gallery/examples';
import { StarRating, type StarRatingProps } from './StarRating';

const stars = { iconType: 'star', activeColor: '#ffc00e', inactiveColor: '#212121', starSize: 30 };

const inBox = (props: StarRatingProps, width = 180) => (
  <View style={{ width }}>
    <StarRating {...stars} {...props} />
  </View>
);

const editable = (refusesWrites: boolean) => (
  <Stored<number | null> initial={null} refusesWrites={refusesWrites}>
    {(input) => inBox({ editable: true, ratingEditable: input }, 260)}
  </Stored>
);

export const starRatingExamples: ComponentExamples = {
  component: 'StarRating',
  states: {
    '3.5': inBox({ rating: 3.5 }),
    '3.6': inBox({ rating: 3.6 }),
    none: inBox({}),
    'hearts, 3.4': inBox({
      rating: { value: 3.4 },
      iconType: 'custom',
      setIcon: 'favorite',
      unsetIcon: 'favorite-border',
    }),
    editable: editable(false),
    'editable, with refused writes': editable(true),
  },
};

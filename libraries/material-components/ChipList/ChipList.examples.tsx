import { type ComponentExamples, host, slowAction } from '../../gallery/examples';
import { picture } from '../../gallery/pictures';
import { vendors } from '../../gallery/vendors';
import { ChipList } from './ChipList';

const chips = vendors(7).map(({ id, name, cuisine }) => ({
  id,
  clickActions: slowAction,
  text: { title: cuisine },
  image: { enabled: true, image: picture(name, 60, 60), imageRounding: 12 },
  rightIcon: { enabled: true, icon: 'close', color: '#757575', onPress: slowAction },
  chipStyles: { chipSize: 32, rounding: 16, backgroundColor: '#eeeeee' },
}));

export const chipListExamples: ComponentExamples = {
  component: 'ChipList',
  states: {
    'with pictures and icons': <ChipList {...host} imageList={chips} imageSpacing={8} />,
    'texts alone': (
      <ChipList
        {...host}
        imageSpacing={8}
        imageList={chips.map((chip) => ({
          ...chip,
          image: undefined,
          rightIcon: undefined,
          chipStyles: {
            chipSize: 40,
            rounding: 20,
            border: true,
            borderWidth: 1,
            borderColor: '#9e9e9e',
          },
        }))}
      />
    ),
  },
};

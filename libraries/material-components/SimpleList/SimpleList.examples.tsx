import { type ComponentExamples, host, Stored, slowAction } from '../../gallery/examples';
import { picture } from '../../gallery/pictures';
import { type Vendor, vendors } from '../../gallery/vendors';
import { SimpleList } from './SimpleList';
import type { SimpleListItem } from './simple-list-item';

const card = {
  enabled: true,
  backgroundColor: '#ffffff',
  border: true,
  borderColor: '#e0e0e0',
  borderSize: 1,
  rounding: 30,
  shadow: true,
};

const row = ({ id, name, cuisine, state }: Vendor, lineCount = 1): SimpleListItem => ({
  id,
  onPress: slowAction,
  firstLine: { text: name, titleLineNum: lineCount },
  secondLine: { enabled: true, text: `${cuisine} in ${state}`, subtitleLineNum: lineCount },
  leftSection: { enabled: true, type: 'avatar', image: picture(name, 80, 80) },
});

const look = { ...host, dividerType: 'inset', background: card };

export const simpleListExamples: ComponentExamples = {
  component: 'SimpleList',
  states: {
    'avatars, search and a switch': (
      <Stored initial={false}>
        {(input) => (
          <SimpleList
            {...look}
            searchBar={{
              enabled: true,
              customStyles: 'custom',
              notFoundText: 'nothing to see here',
            }}
            items={vendors(4).map((vendor) => ({
              ...row(vendor, 2),
              rightSection: {
                enabled: true,
                iconType: 'toggle',
                input,
                activeIcon: 'person-remove-alt-1',
                activeColor: '#dd1b4c',
                inactiveIcon: 'person-add-alt-1',
              },
            }))}
          />
        )}
      </Stored>
    ),
    'icons, many lines and an action at the right': (
      <SimpleList
        {...look}
        listHeader={{ enabled: true, header: 'Scheduled Spots Upcoming' }}
        items={vendors(3).map((vendor) => ({
          ...row(vendor, 3),
          onPress: undefined,
          leftSection: { enabled: true, type: 'icon', icon: 'schedule', iconColor: '#212121' },
          rightSection: {
            enabled: true,
            icon: 'delete',
            iconColor: '#dd1b4c',
            onPress: slowAction,
          },
        }))}
      />
    ),
    'pictures, without a card': (
      <SimpleList
        {...host}
        dividerType="full"
        listHeader={{ enabled: true, header: 'Trucks near you' }}
        searchBar={{ enabled: true, customStyles: 'standard' }}
        items={vendors(3).map((vendor) => ({
          ...row(vendor),
          leftSection: {
            enabled: true,
            type: 'image',
            image: vendor.id === 2 ? null : picture(vendor.name),
          },
        }))}
      />
    ),
    'texts alone': (
      <SimpleList
        {...look}
        items={vendors(3).map((vendor) => ({
          ...row(vendor),
          secondLine: undefined,
          leftSection: undefined,
        }))}
      />
    ),
    loading: <SimpleList {...host} />,
    empty: (
      <SimpleList
        {...host}
        items={[]}
        listEmptyState={{
          emptyStateImageStatus: 'above',
          textTitleDisplay: 'titleAndSubtitle',
          title: 'No trucks yet',
          subtitle: 'Follow one to see it here.',
          buttonType: 'contained',
          buttonText: 'Discover',
          buttonIcon: 'search',
          buttonPrimaryColor: '#dd1b4c',
          buttonAction: slowAction,
          styles: {
            title: { fontFamily: 'Poppins', fontSize: 16, fontWeight: '600', color: '#212121' },
            subtitle: { fontFamily: 'Poppins', fontSize: 14, color: '#757575' },
          },
        }}
      />
    ),
  },
};

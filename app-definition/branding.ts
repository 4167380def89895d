import type { Branding } from '../runtime/types';

export const branding: Branding = {
  primary: '#dd1b4c',
  secondary: '#ffde00',
  text: '#212121',
  background: '#ffffff',
  fonts: {
    body: {
      family: 'Poppins',
      category: 'sans-serif',
      variants: ['100', '200', '300', 'regular', '500', '600', '700', '800', '900'],
    },
    heading: {
      family: 'Roboto',
      category: 'sans-serif',
      variants: ['100', '300', 'regular', '500', '700', '900'],
    },
  },
};

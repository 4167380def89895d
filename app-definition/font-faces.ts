import poppins100 from '@expo-google-fonts/poppins/100Thin/Poppins_100Thin.ttf';
import poppins200 from '@expo-google-fonts/poppins/200ExtraLight/Poppins_200ExtraLight.ttf';
import poppins300 from '@expo-google-fonts/poppins/300Light/Poppins_300Light.ttf';
import poppins400 from '@expo-google-fonts/poppins/400Regular/Poppins_400Regular.ttf';
import poppins500 from '@expo-google-fonts/poppins/500Medium/Poppins_500Medium.ttf';
import poppins600 from '@expo-google-fonts/poppins/600SemiBold/Poppins_600SemiBold.ttf';
import poppins700 from '@expo-google-fonts/poppins/700Bold/Poppins_700Bold.ttf';
import poppins800 from '@expo-google-fonts/poppins/800ExtraBold/Poppins_800ExtraBold.ttf';
import poppins900 from '@expo-google-fonts/poppins/900Black/Poppins_900Black.ttf';
import roboto100 from '@expo-google-fonts/roboto/100Thin/Roboto_100Thin.ttf';
import roboto300 from '@expo-google-fonts/roboto/300Light/Roboto_300Light.ttf';
import roboto400 from '@expo-google-fonts/roboto/400Regular/Roboto_400Regular.ttf';
import roboto500 from '@expo-google-fonts/roboto/500Medium/Roboto_500Medium.ttf';
import roboto700 from '@expo-google-fonts/roboto/700Bold/Roboto_700Bold.ttf';
import roboto900 from '@expo-google-fonts/roboto/900Black/Roboto_900Black.ttf';

/** The branding's families in every weight that they list, so that none is faked. */
export const fontFaces = [
  { family: 'Poppins', weight: '100', file: poppins100 },
  { family: 'Poppins', weight: '200', file: poppins200 },
  { family: 'Poppins', weight: '300', file: poppins300 },
  { family: 'Poppins', weight: '400', file: poppins400 },
  { family: 'Poppins', weight: '500', file: poppins500 },
  { family: 'Poppins', weight: '600', file: poppins600 },
  { family: 'Poppins', weight: '700', file: poppins700 },
  { family: 'Poppins', weight: '800', file: poppins800 },
  { family: 'Poppins', weight: '900', file: poppins900 },
  { family: 'Roboto', weight: '100', file: roboto100 },
  { family: 'Roboto', weight: '300', file: roboto300 },
  { family: 'Roboto', weight: '400', file: roboto400 },
  { family: 'Roboto', weight: '500', file: roboto500 },
  { family: 'Roboto', weight: '700', file: roboto700 },
  { family: 'Roboto', weight: '900', file: roboto900 },
];

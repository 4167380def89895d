import { getLocales } from 'expo-localization';

/** Language and region of the device's preferred locale, such as "fr-CA". */
export const getUserLocale = (): string => getLocales()[0]?.languageTag || 'en-US';

export const getUserLanguageCode = (): string => getLocales()[0]?.languageCode || 'en';

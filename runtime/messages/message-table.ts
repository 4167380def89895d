/** The languages in which the built-in controls speak. */
export const languageCodes = [
  'en',
  'es',
  'fr',
  'ja',
  'zh',
  'ru',
  'de',
  'pt',
  'hi',
  'id',
  'he',
  'ko',
  'it',
  'ar',
] as const;
type LanguageCode = (typeof languageCodes)[number];

/** One message in every language. */
export type MessageTable<Entry> = Readonly<Record<LanguageCode, Entry>>;

/** A text alone. */
export interface Body {
  body: string;
}

/** What an alert shows. */
export interface TitleAndBody extends Body {
  title: string;
}

export const bodies = (texts: Record<LanguageCode, string>) =>
  Object.fromEntries(
    Object.entries(texts).map(([code, body]) => [code, { body }]),
  ) as MessageTable<Body>;

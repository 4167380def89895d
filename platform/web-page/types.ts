export interface WebPageProps {
  /** Empty for an empty page. */
  address: string;
  /** What a screen reader calls the page. */
  title?: string;
}

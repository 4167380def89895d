export interface WebPageProps {
  /** Empty for an empty page. */
  address: string;
  /** What a screen reader calls the page. */
  title?: string;
  /** What lies there is a file, such as a PDF. Where a frame cannot show it, a link leads to it. */
  isDocument?: boolean;
}

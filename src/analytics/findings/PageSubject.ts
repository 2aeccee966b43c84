/** The page that a call is about. */
export interface PageSubject {
  view: string;
  /** Its context, and "0" as `mock` where demonstration data is left out. */
  params: Record<string, string>;
}

/** A page in a few sentences. */
export interface BiDigest {
  text: string;
  /** An AI model has written the sentences; else they are put together from the figures. */
  ai: boolean;
  /** Of the page, in words. */
  period: string;
  /** Some of its figures are demonstration data. */
  mock: boolean;
  /** Names a conversation about the page. */
  about?: string | null;
}

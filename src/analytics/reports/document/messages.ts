/** What the page of a report is given. */
export interface DocumentData {
  /** The whole report as HTML: what a model wrote, and what reps typed. */
  document: string;
  title: string;
  /** The page is as high as the report, and has nothing to scroll. */
  isWhole: boolean;
}

/** What it tells: where the report ends, in px, or the address of a link that was tapped. */
export interface DocumentNews {
  height?: number;
  link?: string | null;
}

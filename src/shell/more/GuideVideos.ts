/** The answer of `/videos/link`. */
export interface GuideVideos {
  /** How many are published. */
  count?: number;
  /** A whole address, or a path on the server. */
  url: string;
}

/** The newest Android package on offer. */
export interface AppRelease {
  version_code: number;
  /** Over-the-air updates reach only builds with the same one. */
  runtime_version?: string | null;
  version?: string | null;
  notes?: string | null;
  /** A path on the server, or a whole address. */
  url: string;
}

export interface UpdateCheck {
  isAvailable: boolean;
  /** The service asks to go back to the code that came with the Android package. */
  isRollBackToEmbedded: boolean;
}

export interface DownloadedUpdate {
  /** Downloaded, and runs from the next start on. */
  pending: boolean;
  rollback: boolean;
}

/** Replaces the app's script without a new Android package. */
export interface Updates {
  on: boolean;
  runtimeVersion: string | null;
  /** Of the running update. */
  updateId: string | null;
  /** The code that came with the Android package is running. */
  embedded: boolean;
  check(): Promise<UpdateCheck>;
  download(): Promise<unknown>;
  reload(): Promise<void>;
  useDownloaded(): DownloadedUpdate;
}

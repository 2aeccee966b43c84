/** The answer of `/notifications`: the latest ones, as they are shown. */
export interface Notifications {
  rows?: Notification[] | null;
  /** Counts also those that are no longer among the rows. */
  unread?: number | null;
}

export interface Notification {
  id: number;
  title: string | null;
  body?: string | null;
  /** An address of the app; "as=rep" in its query asks for rep mode. */
  link?: string | null;
  read_at: string | null;
  created_at: string;
}

/** What `/notifications/read` takes: these notifications, or all of them. */
export interface MarkRead {
  ids: number[] | null;
}

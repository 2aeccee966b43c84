export interface WeeklyNotice {
  id: string;
  title: string;
  body: string;
  data: Record<string, string>;
  /** The channel's id. */
  channel: string;
  /** 1 is Sunday, 7 is Saturday. */
  weekday: number;
  hour: number;
  minute: number;
}

/** Notices that the phone shows by itself. Whatever fails rejects. */
export interface Notifications {
  /** A notice that arrives while the app is open shows like any other, without sound or badge. */
  showWhileOpen(): Promise<void>;
  setChannel(id: string, name: string): Promise<void>;
  permission(): Promise<{ granted: boolean; canAskAgain: boolean }>;
  askPermission(): Promise<{ granted: boolean }>;
  schedule(notice: WeeklyNotice): Promise<void>;
  scheduledIds(): Promise<string[]>;
  cancel(id: string): Promise<void>;
  /**
   * Tells the data of each notice that the user taps, beginning with the one that started the app. Each tap is
   * told once. Answers what ends it.
   */
  onTap(tapped: (data: Record<string, unknown>) => void): () => void;
}

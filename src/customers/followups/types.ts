/** Something that a rep has to do for a customer by a certain day. */
export interface FollowupTask {
  id: number;
  action: string;
  /** A day; a stamp counts by its day. */
  due?: string | null;
  /** Days late as the server judges them: 0 on the day, negative before it. */
  late?: number | null;
  done: boolean;
  done_at?: string | null;
  customer?: { ctype: string; id: number; title: string } | null;
  ctype: string;
  cid: number;
  /** The visit that it came from. */
  visit_id?: number | null;
  rep_id: number;
}

/** The answer of `/followups`: what is open, and what was closed lately. Without any, a list may be null. */
export interface Followups {
  open?: FollowupTask[] | null;
  done?: FollowupTask[] | null;
}

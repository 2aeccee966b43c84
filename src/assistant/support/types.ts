/** One of the user's conversations with the support bot, as listed. */
export interface SupportThread {
  id: number;
  title: string | null;
  /** How many messages it holds. */
  n: number;
  updated_at: string;
}

/** A guide section or a video that the bot points to. */
export interface SupportLink {
  /** Unique within the message. */
  ref: string;
  /** "video"; everything else is a guide section. */
  kind?: string;
  /** A whole address, or one that joins the server's. */
  url: string;
  title: string;
  sub?: string | null;
}

/** A fault, a wish or a complaint that the bot recorded for the people who make the app. */
export interface SupportFeedback {
  id: number;
  /** "bug", "suggestion" or another one. */
  kind: string;
  kind_fa?: string | null;
  text?: string | null;
  /** The part of the app that it is about. */
  screen?: string | null;
}

export interface SupportMessage {
  /** -1 for the user's own message until the thread is opened again. */
  id: number;
  /** "user"; everything else is the bot. */
  role: string;
  text: string | null;
  created_at: string;
  links?: SupportLink[] | null;
  feedback?: SupportFeedback[] | null;
}

/** How many answers the user got today, and how many there are in a day. */
export interface Quota {
  used: number;
  cap: number;
}

/** The answer of `/support`. */
export interface SupportHome extends Quota {
  starters?: string[] | null;
  threads?: SupportThread[] | null;
}

/** The answer of `/support/threads/{id}`. */
export interface SupportThreadDetail {
  id: number;
  messages: SupportMessage[];
  suggested?: string[] | null;
}

/** What `/support/messages` takes. */
export interface SupportQuestion {
  text: string;
  /** None begins a new thread. */
  thread_id: number | null;
  /** Where in the app the user came from, as the address told; empty if it didn't. */
  screen: string;
  client: string;
}

export interface SupportReply extends Quota {
  thread_id: number;
  answer: SupportMessage;
  suggested?: string[] | null;
}

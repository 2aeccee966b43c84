import type { Quota, SupportMessage, SupportReply, SupportThreadDetail } from './types';

export type SupportItem = { key: string } & (
  | { kind: 'message'; message: SupportMessage }
  | { kind: 'pending' }
  | { kind: 'failed'; text: string; error: string }
);

export interface Conversation {
  /** None until the server has answered the first message. */
  thread: number | null;
  items: readonly SupportItem[];
  suggested: readonly string[];
  sending: boolean;
  /** The `count` with which the opening under way began; an answer to an earlier one comes too late. */
  opening: number | null;
  /** Sends and openings so far; it goes on for as long as the screen is there, so that no key comes twice. */
  count: number;
  /** As the latest answer told it. */
  quota: Quota | null;
}

export const NEW: Conversation = {
  thread: null,
  items: [],
  suggested: [],
  sending: false,
  opening: null,
  count: 0,
  quota: null,
};

export type SupportEvent =
  /** `again` is the key of the failed item whose text goes out once more. */
  | { type: 'sent'; text: string; at: string; again?: string }
  | { type: 'answered'; reply: SupportReply }
  | { type: 'failed'; text: string; error: string }
  | { type: 'opening' }
  | { type: 'opened'; opening: number; detail: SupportThreadDetail }
  | { type: 'notOpened'; opening: number }
  | { type: 'restarted' };

export const isBusy = ({ sending, opening }: Conversation) => sending || opening !== null;

/** There is something to leave: a conversation, or one that is on its way to the screen. */
export const canRestart = ({ thread, items, sending, opening }: Conversation) =>
  !sending && (thread !== null || items.length > 0 || opening !== null);

const itemOf = (message: SupportMessage): SupportItem => ({
  key: `m${message.id}`,
  kind: 'message',
  message,
});

const ownMessage = (text: string, at: string): SupportMessage => ({
  id: -1,
  role: 'user',
  text,
  created_at: at,
  links: [],
  feedback: [],
});

/** The conversation after an event; the very same object when the event isn't allowed now or comes too late. */
export function conversationAfter(state: Conversation, event: SupportEvent): Conversation {
  const { items, count } = state;
  switch (event.type) {
    case 'sent':
      if (isBusy(state) || !event.text.trim()) return state;
      return {
        ...state,
        items: [
          ...items.filter(({ key }) => key !== event.again),
          { key: `t${count}q`, kind: 'message', message: ownMessage(event.text, event.at) },
          { key: `t${count}a`, kind: 'pending' },
        ],
        suggested: [],
        sending: true,
        count: count + 1,
      };
    case 'answered': {
      const { thread_id, answer, suggested, used, cap } = event.reply;
      return {
        ...state,
        thread: thread_id,
        items: [...items.slice(0, -1), itemOf(answer)],
        suggested: suggested ?? [],
        sending: false,
        quota: { used, cap },
      };
    }
    case 'failed': {
      const { text, error } = event;
      return {
        ...state,
        items: [...items.slice(0, -2), { key: `t${count - 1}f`, kind: 'failed', text, error }],
        sending: false,
      };
    }
    case 'opening':
      return state.sending ? state : { ...state, opening: count, count: count + 1 };
    case 'opened': {
      if (event.opening !== state.opening) return state;
      const { id, messages, suggested } = event.detail;
      return { ...state, thread: id, items: messages.map(itemOf), suggested: suggested ?? [], opening: null };
    }
    case 'notOpened':
      return event.opening === state.opening ? { ...state, opening: null } : state;
    case 'restarted':
      return state.sending ? state : { ...NEW, count, quota: state.quota };
  }
}

/** From four fifths of the day's answers on, the user is told. */
export const isQuotaNear = ({ used, cap }: Quota) => used >= 0.8 * cap;

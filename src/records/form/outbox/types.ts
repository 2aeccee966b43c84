import type { DoneReply } from '@/core/done';

/** The answer of `POST /records`. */
export interface RecordReply extends DoneReply {
  /** It had arrived before. */
  duplicate?: boolean;
}

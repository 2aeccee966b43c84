/** The answer of most changes. */
export interface DoneReply {
  message: string;
  /** The number under which the change can be taken back; with 0, or none, it can't. */
  undo?: number | null;
}

export type GroupKind = 'status' | 'line' | 'province' | 'manager';

/** Reps who can be picked together. */
export interface RepGroup {
  key: string;
  kind: GroupKind;
  label: string;
  /** May name reps who aren't among `reps`. */
  ids?: (string | number)[] | null;
}

export interface Recipient {
  id: string | number;
  name: string;
  area?: string | null;
  line?: string | null;
  region?: string | null;
}

/** The answer of `/admin/broadcast`. */
export interface BroadcastData {
  /** All to whom the user may write. */
  reps: Recipient[];
  groups?: RepGroup[] | null;
  history?: SentMessage[] | null;
}

export interface SentMessage {
  id: number;
  text: string;
  ts: string;
  /** The recipients' ids, joined by commas. */
  audience?: string | null;
}

export interface BroadcastBody {
  text: string;
  /** Empty for all. */
  reps: string[];
  all: boolean;
}

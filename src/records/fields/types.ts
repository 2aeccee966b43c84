/** What the inputs of a form hold, by field key: texts as typed, picked customers, stored uploads. */
export type Inputs = Readonly<Record<string, unknown>>;

/** Something that keeps a form from being sent, and the field or card that it is about. */
export interface FormIssue {
  key: string;
  text: string;
}

/** An upload in a photo, file or voice field. One that came from a stored record has no name or address. */
export interface HeldFile {
  id: number;
  name: string;
  mime: string;
  url?: string;
}

export type FileValue = readonly HeldFile[];

/** A row of a field that takes several customers. The id of somebody who is none is "name:" and the name. */
export interface PickedPerson {
  id: string;
  label: string;
  sub?: string | null;
}

/**
 * Puts an input into its form; `undefined` clears it. What ends after a wait, such as an upload, gives a step from
 * the newest input, because the one that was drawn when it began is old. Answers `false` when the form that the
 * field belonged to has gone: closed, begun anew, or changed to another type.
 */
export interface ChangeInput {
  (step: (newest: unknown) => unknown): boolean;
  (next: unknown): boolean;
}

/** Why a field isn't ready to be sent: it would go out without a file. */
export type Unfinished = 'recording' | 'uploading' | 'failed';

/**
 * Hears why a field can't be sent yet, and when that is over. A field that goes out of view isn't asked any more, but
 * keeps what is `left` of its files until it comes back.
 */
export type TellUnfinished = (key: string, why: Unfinished | undefined, left?: Unfinished) => void;

/** "voice" for a voice clip. */
export type UploadKind = 'voice' | '';

/** Puts the parts of an upload together. */
export interface JoinBody {
  parts: number;
  name: string;
  mime: string;
  /** The customer that the file belongs to, or the empty text. */
  customer: string;
  kind: UploadKind;
}

/** A file on the server. Records and visits send its id. */
export interface StoredUpload {
  id: number;
  kind: string;
  name: string;
  mime: string;
  /** A server path, opened through fileUrl. */
  url: string;
  size: number;
}

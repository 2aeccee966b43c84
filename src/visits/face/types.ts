/** "verify" also stores the face at the first check; "replace" stores it anew. */
export type FaceMode = 'verify' | 'replace';

/** The answer of `/faceproof/status`. */
export interface FaceStatus {
  /** There is a face to compare with. */
  enrolled: boolean;
}

/** The body of `POST /faceproof/challenge`. */
export interface ChallengeBody {
  purpose: 'beta';
  mode: FaceMode;
  /** One more movement, after a check that left a doubt. */
  step_up: boolean;
}

export interface FaceChallenge {
  /** Goes back with everything that belongs to this challenge. */
  nonce: string;
  /** The movements, in their order; see `STEP_FA`. */
  steps: string[];
}

/** The body of `POST /faceproof/probe64`. */
export interface ProbeBody {
  nonce: string;
  step: string;
  /** A bare Base64 JPEG. */
  frame: string;
}

export interface FaceProbe {
  /** The picture shows the movement. */
  seen: boolean;
  /** What to do, for the user. */
  message: string;
}

/** The body of `POST /faceproof/verify64`. */
export interface VerifyBody {
  nonce: string;
  /** The movement of each frame. */
  steps: string[];
  frames: string[];
  context: FaceContext;
}

export interface FaceContext {
  /** Milliseconds since the epoch, like `at` below. */
  client_time: number;
  timezone: string;
  location: { lat: number; lng: number; accuracy: number | null; at: number; mocked: boolean } | null;
  platform: 'android';
  os_version: string;
  app_version: string | null;
  app: { client: 'kivos-pila'; beta: true };
}

export interface FaceResult {
  ok: boolean;
  /** See `STATUS_FA`; "step_up" asks for one more movement. */
  status: string;
  message: string;
  /** How much the face is like the stored one; null when nothing was compared. */
  score: number | null;
  liveness?: { live?: number | null } | null;
  /** Technical, as the server words them. */
  flags?: string[] | null;
  reasons?: string[] | null;
}

/** A check that is over. */
export interface FaceAttempt {
  id: number;
  status: string;
  ok: boolean;
  created_at: string;
  score: number | null;
  live: number | null;
  /** Of the team's attempts. */
  name?: string | null;
  subject?: string | null;
}

import type { LocationProof } from '@/core/location';
import type { ShowToast } from '@/core/toast';
import type { RecordType } from '@/records/definitions';
import type { FormIssue } from '@/records/fields';
import type { AskReason } from '@/services/refreshes';
import type { VisitFormData } from '@/visits/state';

/** What the steps of a visit form, such as an upload or a save, find around them at any moment. */
export interface Surroundings {
  toast: ShowToast;
  /** Is heard also once the session has ended. */
  lastWord: ShowToast;
  askReason: AskReason;
  data: VisitFormData | undefined;
  type: RecordType | null;
  ownIssues: readonly FormIssue[];
  maxFiles: number;
  liveMin: number;
  /** The watched position. */
  proof: LocationProof | null;
  /** A recording runs, or is about to be handed over. */
  isRecording: boolean;
  isSaving: boolean;
  showReview: () => void;
  touchOwn: (keys: readonly string[]) => void;
  /** Shows what is wrong with the type's own fields, and leads to the first. */
  showOwn: (found: readonly FormIssue[]) => void;
  /** The rep looks at the form, and no other visit waits to be opened. */
  isInFront: () => boolean;
}

export type Around = () => Surroundings;

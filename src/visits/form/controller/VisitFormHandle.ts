import type { ReactNode } from 'react';
import type { LocationProblem, LocationProof } from '@/core/location';
import type { ApiRead } from '@/core/reads';
import type { Place } from '@/customers/places';
import type { Defs, RecordType } from '@/records/definitions';
import type { ChangeInput, FormIssue, Unfinished } from '@/records/fields';
import type { PickedFile, RecorderHandle } from '@/records/fields/files';
import type { VisitArrival, VisitFormAction, VisitFormData, VisitFormState } from '@/visits/state';

/** Says that the visit on the form was there before: a draft, or one that waited on the phone. */
export interface RestoredNote {
  /** Its last save, or when it was queued. */
  at: number;
  /** Files that were still uploading and can't be sent any more. */
  lost: number;
  /** Why the server refused it. */
  error?: string;
}

/** What the phone knows of its position, while the rep is at the customer's. */
export interface CheckinWatch {
  proof: LocationProof | null;
  problem: LocationProblem | null;
  /** No position yet. */
  busy: boolean;
  /** And none for a while. */
  slow: boolean;
  /** The phone may ask its user for it any moment, which puts the app away. */
  isAsking: boolean;
  /** Takes the next position, or leads to where the problem can be mended. */
  refresh: () => void;
}

/** All that `useVisitForm` gives. A card names what it needs of it (`shows`), and is given that alone. */
export interface VisitFormHandle {
  s: VisitFormState;
  /** The visit as it is by now, also by what was typed since the last drawing: for whatever a tap decides. */
  latest: () => VisitFormState;
  /** There is something to save. */
  hasContent: boolean;
  /** Something was written, recorded or attached. */
  hasReport: boolean;
  /** The only way to change the visit. */
  dispatch: (action: VisitFormAction) => void;
  /** The read of the customer's form data. */
  form: ApiRead<VisitFormData>;
  /** The form data in use, also from the phone. Its lists are never missing. */
  data: VisitFormData | undefined;
  /** The visit is recent enough for the position to count. */
  live: boolean;
  liveMin: number;
  /** Live, in person, with a customer. */
  onSite: boolean;
  checkin: CheckinWatch;
  place: Place | null;
  /** The one that counts for this visit. */
  arrival: VisitArrival | null;
  markArrival: () => Promise<void>;
  /** Files were chosen and are on their way here; gives the function that ends this. */
  expectFiles: () => () => void;
  /** With a draft id: only to that visit, which may have left the form while the files were picked. */
  addFiles: (files: readonly PickedFile[], adding?: { draftId: string }) => Promise<void>;
  remove: (key: string) => Promise<void>;
  retry: (key: string) => Promise<void>;
  analyze: () => Promise<void>;
  /** A finished recording is added to the visit by itself. */
  rec: RecorderHandle;
  save: () => Promise<void>;
  saving: boolean;
  /**
   * A save, a recording or the copying of a file belongs to the visit on the form: until it ends, the visit and
   * its customer must stay. Whatever would change them is disabled, and an opening from another screen waits.
   */
  held: boolean;
  /** Opens the review card and has the screen scroll to it. */
  showReview: () => void;
  /** Grows with each `showReview`. */
  reviewNudge: number;
  /** The sheet that asks for a reason; the screen places it. */
  reasonNode: ReactNode;
  /** What the visit is recorded as. */
  type: RecordType | null;
  defs: Defs | undefined;
  /** Of the type's own fields. */
  ownIssues: readonly FormIssue[];
  /** Keys of own fields whose issues show. */
  ownTouched: readonly string[];
  /** What kept the last try from being saved: its field is scrolled to. */
  ownFound: FormIssue | undefined;
  /** Puts an input into one of the type's own fields, whose issues show from then on. */
  changeOwn: (key: string) => ChangeInput;
  /** Hears why an own field can't be sent yet, and when that is over. */
  setOwnUnfinished: (key: string, why: Unfinished | undefined) => void;
  /** A recording runs in an own field: the visit waits for its end. */
  isOwnRecording: boolean;
  /** When the form data in use was kept on the phone. Null for the server's, and while it is only slow. */
  keptAt: number | null;
  /** It was made from another customer's. */
  keptGeneric: boolean;
  restored: RestoredNote | undefined;
  /** Deletes this visit. Like the two below it does nothing while the visit is held. */
  startOver: () => void;
  /** Keeps this visit as a draft and begins another. */
  newVisit: () => void;
  /** False when the entry can't be opened. */
  openOther: (id: string) => boolean;
  /** The form holds this visit as it is here, also by what was typed since the last drawing. */
  isStill: (s: VisitFormState) => boolean;
  draftId: string;
  /** How many files are on the server. */
  uploads: number;
  maxFiles: number;
}

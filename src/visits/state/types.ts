import type { StoredUpload } from '@/core/client';
import type { CustomerRef, PickedCustomer } from '@/services/customers';
import type { ComplianceFinding, ExtractResult, Proposals, TranscriptPart } from './extractResult';
import type { PlannedDouble, VisitFormData } from './formData';

/**
 * One visit while it is recorded, waits on the phone, or has its analysis reviewed. Plain JSON values, changed
 * only by `reducer`.
 */
export interface VisitFormState {
  /** The last number that a row's key took. */
  seq: number;
  customer: PickedCustomer | null;
  /** The customer whose form data was applied. */
  loadedFor: CustomerRef | null;
  /** These were the phone's own copy, which may be of another day: the server's are taken once they are there. */
  isStandIn?: boolean;
  /** "in_person", "phone" or "data". */
  vtype: string;
  /** The customer wasn't there. */
  absent: boolean;
  /** The visit ends now; else `day` and `time` say when it began. */
  checkinNow: boolean;
  day: string;
  /** As typed. */
  time: string;
  /** Minutes, as typed. */
  duration: string;
  placeId: number | null;
  double: boolean;
  doubleWith: number | null;
  doubleBy: 'rep' | 'plan' | null;
  plannedDoubles: PlannedDouble[];
  products: string[];
  /** Taken from the doctor's ranks and not yet confirmed; it is among the products. */
  guess: string | null;
  /** The customer and guess that the rep was warned about. */
  guessAsked: string | null;
  /** Delivered: approved chips ("product: type") and others. */
  messages: string[];
  /** Those of the last analysis that are no approved chips. */
  aiMessages: string[];
  msgChips: string[];
  chipCats: Record<string, string>;
  /** One a line. */
  objections: string;
  objCats: Record<string, string>;
  objProds: Record<string, string>;
  msgCats: Record<string, string>;
  /** Approved texts that the rep marked as presented. */
  msgIds: number[];
  /** The chip of each approved text, by its id. */
  msgKeys: Record<string, string>;
  /** When no product is chosen. */
  reaction: string | null;
  reactions: Record<string, string>;
  /** Products whose reaction the rep set, the latest last. */
  reactMine: string[];
  samples: string;
  summary: string;
  reportText: string;
  mi: MiEntry[];
  fus: FuEntry[];
  clips: ClipItem[];
  atts: AttItem[];
  analysis: AnalysisRun;
  /** Of the whole report, from the last analysis. */
  transcript: string;
  compliance: ComplianceFinding[] | null;
  medical: string[];
  requestMedical: boolean;
  proposals: Proposals;
  /** Places in the list of proposed events. */
  eventReqs: number[];
  requestRank: boolean;
  reviewOpen: boolean;
  /** What the rep changed: the AI leaves it alone. */
  edited: Partial<Record<TrackedField, true>>;
  /** Newer readings of the AI, offered beside the rep's own. */
  aiAlt: Partial<Record<AltField, string>>;
  /** What the rep took back from the AI; "#17" for the text of that id. */
  rejected: string[];
  /** The report that the last analysis read, and the one that the running analysis reads. */
  analysedSig: string | null;
  analysingSig: string | null;
  offline: OfflineFacts | null;
  arrival: VisitArrival | null;
  /** Of a custom visit type. */
  typeCode: string | null;
  /** The same from the first draft to the last try: it tells the server that a visit is a repeat. */
  clientId: string;
  /** Raw inputs of the visit type's own fields. */
  own: Record<string, unknown>;
  /** Files of those fields that the server doesn't have yet. */
  ownFiles: OwnFile[];
}

export interface OwnFile {
  /** Also the name of its copy on the phone. */
  key: string;
  field: string;
  name: string;
  mime: string;
}

export type TrackedField =
  'objections' | 'reaction' | 'summary' | 'requestMedical' | 'requestRank' | 'duration';
export type AltField = 'objections' | 'reaction' | 'summary';

export type UploadStatus = 'uploading' | 'waiting' | 'error' | 'ready';

interface UploadItem {
  /** Also the name of its copy on the phone. */
  key: string;
  /** On the server. */
  id?: number;
  name: string;
  /** Without one there is no copy on the phone, unless the file is ready. */
  mime?: string;
  url?: string;
  status: UploadStatus;
  /** From 0 to 1. */
  progress?: number;
  error?: string;
}

export interface ClipItem extends UploadItem {
  transcript: string;
}

export interface AttItem extends UploadItem {
  kind: 'image' | 'file';
  size?: number;
}

export type FileKind = 'voice' | 'image' | 'file';

export interface MiEntry {
  key: string;
  topic: string | null;
  detail: string;
  product: string | null;
  /** As the last analysis gave it. */
  ai: boolean;
  /** The AI's detail, on a row that the rep changed. */
  src?: string;
}

export interface FuEntry {
  key: string;
  action: string;
  days: string;
  ai: boolean;
  /** The AI's action, on a row that the rep changed. */
  src?: string;
}

export interface AnalysisRun {
  busy: boolean;
  error: string | null;
  seconds: number | null;
  result: ExtractResult | null;
}

export interface VisitPosition {
  lat: number;
  lng: number;
  accuracy: number | null;
  trust: 'device' | 'mocked';
}

export interface VisitArrival extends VisitPosition {
  customer: CustomerRef;
  at: string;
  /** False when the server hadn't told the time yet: then it is by the phone's clock. */
  isServerTime?: boolean;
  /** The rep pressed the button. */
  marked?: boolean;
}

/** What the visit's record type adds to it. */
export interface RecordPart {
  type: string;
  version: number;
  values: Record<string, unknown>;
}

/** What was true when the visit was recorded on the phone. */
export interface OfflineFacts {
  recordedAt: string;
  /** The server's time was known then. Otherwise the stamps are by the phone's clock, whatever that showed. */
  isServerTime?: boolean;
  /** The moment of the save, in ms of the phone's clock. */
  savedAt?: number;
  where: VisitPosition | null;
  /** Missing when another customer or place was chosen since: then the place is found anew. */
  placeId?: number | null;
  fixAt: string | null;
  reason: string;
  record: RecordPart | null;
}

export type VisitFormAction =
  | { type: 'reset' }
  | { type: 'load'; s: VisitFormState }
  | { type: 'customer'; customer: PickedCustomer | null }
  | { type: 'formLoaded'; ref: CustomerRef; data: VisitFormData; isStandIn?: boolean }
  | { type: 'set'; patch: Partial<VisitFormState> }
  | { type: 'toggleProduct'; p: string }
  | { type: 'toggleMessage'; m: string }
  | { type: 'pickMessage'; id: number }
  | { type: 'toggleEvent'; i: number }
  | { type: 'setEventType'; i: number; t: string }
  | { type: 'own'; key: string; v: unknown }
  | { type: 'ownFile'; typeCode: string | null; file: OwnFile }
  | { type: 'ownFileGone'; key: string }
  | { type: 'setReaction'; p: string; r: string }
  | { type: 'uploadStart'; key: string; kind: FileKind; name: string; mime?: string }
  | { type: 'uploadProgress'; key: string; progress: number }
  | { type: 'uploadRetry'; key: string }
  | { type: 'uploadWaiting'; key: string; mime?: string }
  | { type: 'uploadFailed'; key: string; error: string }
  | { type: 'uploadDone'; key: string; r: StoredUpload }
  | { type: 'removeUpload'; key: string }
  | { type: 'transcript'; key: string; text: string }
  | { type: 'addMI'; topic?: string | null; detail?: string; product?: string | null }
  | { type: 'setMI'; key: string; patch: Partial<MiEntry> }
  | { type: 'removeMI'; key: string }
  | { type: 'addFU'; action?: string; days?: number }
  | { type: 'setFU'; key: string; patch: Partial<FuEntry> }
  | { type: 'removeFU'; key: string }
  | { type: 'aiAlt'; key: AltField; use: boolean }
  | { type: 'analyzeStart' }
  | { type: 'analyzeFailed'; error: string; parts?: TranscriptPart[] }
  | { type: 'analyzed'; r: ExtractResult; seconds: number }
  | { type: 'clearAnalysis' };

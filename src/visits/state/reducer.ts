import { applyExtract } from './applyExtract';
import { clearAnalysis } from './clearAnalysis';
import { applyForm, chooseCustomer, followPlan, withoutPlace } from './customer';
import { fillTranscripts, finishUpload, patchFile, removeFile, startUpload } from './files';
import { initialState } from './initialState';
import { reportSig } from './report';
import { addRow, changeRow, dropRow } from './rows';
import { pickMessage, setEventType, setReaction, toggleEvent, toggleMessage, toggleProduct } from './toggles';
import type { AltField, TrackedField, VisitFormAction, VisitFormState } from './types';

const TRACKED: readonly TrackedField[] = [
  'objections',
  'reaction',
  'summary',
  'requestMedical',
  'requestRank',
  'duration',
];

function setFields(s: VisitFormState, patch: Partial<VisitFormState>): VisitFormState {
  const touched = TRACKED.filter((field) => field in patch && !s.edited[field]).map((field) => [field, true]);
  const edited = touched.length ? { ...s.edited, ...Object.fromEntries(touched) } : s.edited;
  const next = { ...s, ...patch, edited };
  if ('placeId' in patch) next.offline = withoutPlace(next.offline);
  if ('typeCode' in patch && (patch.typeCode ?? null) !== s.typeCode)
    Object.assign(next, { own: {}, ownFiles: [] });
  if ('double' in patch || 'doubleWith' in patch) return { ...next, doubleBy: 'rep' };
  return 'day' in patch || 'checkinNow' in patch ? followPlan(next) : next;
}

/** Takes the AI's newer reading in place of the rep's own, or declines it. */
function answerOffer(s: VisitFormState, field: AltField, use: boolean): VisitFormState {
  const { [field]: text, ...aiAlt } = s.aiAlt;
  if (text === undefined) return s;
  if (!use) return { ...s, aiAlt };
  const { [field]: _, ...edited } = s.edited;
  return { ...s, aiAlt, edited, [field]: text };
}

/** The one way in which a visit changes while it is recorded. */
export function reducer(s: VisitFormState, action: VisitFormAction): VisitFormState {
  switch (action.type) {
    case 'reset':
      return { ...initialState(), seq: s.seq };
    case 'load':
      return { ...action.s, seq: Math.max(action.s.seq, s.seq) };
    case 'customer':
      return chooseCustomer(s, action.customer);
    case 'formLoaded':
      return { ...applyForm(s, action.ref, action.data), isStandIn: action.isStandIn };
    case 'set':
      return setFields(s, action.patch);
    case 'toggleProduct':
      return toggleProduct(s, action.p);
    case 'toggleMessage':
      return toggleMessage(s, action.m);
    case 'pickMessage':
      return pickMessage(s, action.id);
    case 'toggleEvent':
      return toggleEvent(s, action.i);
    case 'setEventType':
      return setEventType(s, action.i, action.t);
    case 'setReaction':
      return setReaction(s, action.p, action.r);
    case 'own': {
      const { [action.key]: _, ...own } = s.own;
      return { ...s, own: action.v === undefined ? own : { ...own, [action.key]: action.v } };
    }
    case 'ownFile': {
      const { typeCode, file } = action;
      // it was for a field of another type
      if (typeCode !== s.typeCode) return s;
      return { ...s, ownFiles: [...s.ownFiles.filter(({ key }) => key !== file.key), file] };
    }
    case 'ownFileGone':
      return { ...s, ownFiles: s.ownFiles.filter(({ key }) => key !== action.key) };
    case 'uploadStart': {
      const { kind, key, name, mime } = action;
      return startUpload(s, kind, { key, name, ...(mime !== undefined && { mime }) });
    }
    case 'uploadProgress':
      return patchFile(s, action.key, { progress: action.progress });
    case 'uploadRetry':
      return patchFile(s, action.key, { status: 'uploading', error: undefined, progress: 0 });
    case 'uploadWaiting':
      return patchFile(s, action.key, {
        status: 'waiting',
        error: undefined,
        progress: undefined,
        ...(action.mime && { mime: action.mime }),
      });
    case 'uploadFailed':
      return patchFile(s, action.key, { status: 'error', error: action.error });
    case 'uploadDone':
      return finishUpload(s, action.key, action.r);
    case 'removeUpload':
      return removeFile(s, action.key);
    case 'transcript':
      return patchFile(s, action.key, { transcript: action.text });
    case 'addMI': {
      const { topic = null, detail = '', product = null } = action;
      return addRow(s, 'mi', { topic, detail, product });
    }
    case 'setMI':
      return changeRow(s, 'mi', action.key, action.patch);
    case 'removeMI':
      return dropRow(s, 'mi', action.key);
    case 'addFU':
      // the assistant offers what was taken again when its part of the form is opened again
      if (action.action && s.fus.some((row) => row.action === action.action)) return s;
      return addRow(s, 'fus', { action: action.action ?? '', days: String(action.days ?? 7) });
    case 'setFU':
      return changeRow(s, 'fus', action.key, action.patch);
    case 'removeFU':
      return dropRow(s, 'fus', action.key);
    case 'aiAlt':
      return answerOffer(s, action.key, action.use);
    case 'analyzeStart':
      return { ...s, analysingSig: reportSig(s), analysis: { ...s.analysis, busy: true, error: null } };
    case 'analyzeFailed':
      return {
        ...s,
        clips: fillTranscripts(s, action.parts),
        reviewOpen: true,
        analysis: { ...s.analysis, busy: false, error: action.error },
      };
    case 'analyzed':
      return applyExtract(s, action.r, action.seconds);
    case 'clearAnalysis':
      return clearAnalysis(s);
    default:
      action satisfies never;
      return s;
  }
}

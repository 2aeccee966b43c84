import {
  checkinIso,
  deliveredIds,
  isDoctor,
  mainReaction,
  minutesOf,
  needsAnalysis,
  productReactions,
  transcriptsOf,
  typedNumber,
  uploadIds,
  type VisitFormState,
  type VisitPosition,
} from '@/visits/state';
import type { AnalysisBody, ExtractBody, VisitPayload } from './types';

const LATEST_FOLLOWUP_DAYS = 180;

/** What stands under a text in a map that is keyed by texts of the report. */
const under = (map: Record<string, string>, text: string) =>
  (Object.hasOwn(map, text) ? map[text] : '') ?? '';

const linesOf = (text: string) => text.split('\n').flatMap((line) => line.trim() || []);

const withoutGuess = ({ products, guess }: VisitFormState) => products.filter((product) => product !== guess);

/** The review of a report: what the rep says was presented, heard and agreed. */
export function analysisBody(s: VisitFormState): AnalysisBody {
  const { messages, proposals } = s;
  const objections = linesOf(s.objections);
  return {
    // the analysis after saving says what a guess was worth
    products: needsAnalysis(s) ? withoutGuess(s) : s.products,
    messages,
    message_cats: messages.map((text) =>
      Object.hasOwn(s.chipCats, text) ? under(s.chipCats, text) : under(s.msgCats, text),
    ),
    message_ids: deliveredIds(s),
    objections,
    objection_cats: objections.map((text) => under(s.objCats, text)),
    objection_products: objections.map((text) => under(s.objProds, text)),
    reactions: isDoctor(s) ? productReactions(s) : {},
    reaction: isDoctor(s) ? mainReaction(s) : null,
    summary: s.summary.trim(),
    mi: s.mi.flatMap(({ topic, detail, product }) =>
      topic && detail.trim() ? [{ topic, detail: detail.trim(), product }] : [],
    ),
    followups: s.fus
      .filter(({ action }) => action.trim())
      .map(({ action, days }) => ({
        action: action.trim(),
        due_days: Math.min(LATEST_FOLLOWUP_DAYS, Math.max(0, typedNumber(days, 7))),
      })),
    medical_questions: s.medical,
    request_medical: s.medical.length > 0 && s.requestMedical,
    event_requests: s.eventReqs,
    proposals,
    request_rank: s.requestRank && !!(proposals.stated_rank || proposals.stated_ranks?.length),
  };
}

type Report = AnalysisBody &
  Pick<VisitPayload, 'samples' | 'report_text' | 'compliance' | 'attachments' | 'transcripts' | 'analysed'>;

const NO_REPORT: Report = {
  samples: 0,
  products: [],
  messages: [],
  message_cats: [],
  message_ids: [],
  objections: [],
  objection_cats: [],
  objection_products: [],
  reaction: null,
  reactions: {},
  summary: '',
  report_text: '',
  mi: [],
  followups: [],
  compliance: null,
  attachments: [],
  transcripts: {},
  medical_questions: [],
  request_medical: false,
  event_requests: [],
  request_rank: false,
  proposals: {},
};

const reportOf = (s: VisitFormState): Report => ({
  ...analysisBody(s),
  samples: 0,
  report_text: s.reportText.trim(),
  compliance: s.compliance,
  attachments: uploadIds(s),
  transcripts: transcriptsOf(s),
  analysed: !needsAnalysis(s),
});

/** Where and why, as it was when the visit was saved. */
export interface VisitProof {
  where: VisitPosition | null;
  placeId: number | null;
  /** Local stamp of the position, when it is the arrival's. */
  fixAt: string | null;
}

export const NO_PROOF: VisitProof = { where: null, placeId: null, fixAt: null };

/** The body of a visit. One where nobody was there carries no report, whatever is on the form. */
export function visitBody(s: VisitFormState, proof: VisitProof, reason = ''): VisitPayload {
  const { where } = proof;
  const inPerson = s.vtype === 'in_person';
  return {
    customer: s.customer?.id ?? '',
    vtype: s.vtype,
    absent: s.absent,
    checkin: checkinIso(s),
    duration: minutesOf(s),
    lat: where?.lat ?? null,
    lng: where?.lng ?? null,
    accuracy: where?.accuracy ?? null,
    trust: where?.trust ?? null,
    place_id: inPerson ? proof.placeId : null,
    double_with: inPerson && !s.absent && s.double ? s.doubleWith : null,
    reason,
    recorded_at: s.offline?.recordedAt ?? null,
    fix_at: where && proof.fixAt,
    ...(s.absent ? NO_REPORT : reportOf(s)),
  };
}

/** What the AI is given to read. */
export const extractBody = (s: VisitFormState): ExtractBody => ({
  customer: s.customer?.id ?? '',
  text: s.reportText,
  attachments: uploadIds(s),
  products: withoutGuess(s),
  transcripts: transcriptsOf(s),
});

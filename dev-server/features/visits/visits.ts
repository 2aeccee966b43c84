import { addDays, isoDay, localStampSeconds } from '@/core/format';
import type { RecordType } from '@/records/definitions/types';
import type { RecordedVisit, VisitPayload, VisitReply } from '@/visits/sending';
import type { Company } from '../../company/company';
import { type Customer, titleOf } from '../../company/customers/customers';
import { addFollowup } from '../../company/customers/followups';
import { isLateGrace } from '../../company/decisions/lateGrace';
import { isRuled, keepRuled } from '../../company/decisions/ruled';
import { notify } from '../../company/people/notifications';
import { isRep, type Person, type Viewer } from '../../company/people/people';
import { queueAnalysis } from '../../company/visits/analyses';
import { makeVisit, type Visit } from '../../company/visits/visits';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { findCustomer } from '../customers/findCustomer';
import { judgeValues } from '../records/judge';
import { askReason, checkinOf } from './checkin';
import { keepFiles, ownFiles, uploadsIn } from './ownFiles';
import { recordedVisit, visitPayload } from './payload';
import { sendRequests, wantedOf } from './requests';

/** Visits as the app sends them while it knows no types; with a type they come to `/records`. */
export const visits: Feature = ({ call, company }) => {
  call('POST /visits', { body: visitPayload }, ({ body, ...viewer }) => store(company, viewer, body));
};

/** The answer to a visit that has arrived before. */
export function knownVisit(company: Company, person: Person, clientId: unknown): VisitReply | undefined {
  const before = [...company.withdrawn, ...company.visits].findLast(
    ({ client_id, rep_id }) => client_id && client_id === clientId && String(rep_id) === person.id,
  );
  return before && { id: before.id, duplicate: true, message: 'این ویزیت پیش‌تر ثبت شده بود.' };
}

/** A visit that came to `/records`, with the version of its type by which it was filled in. */
export const recordVisit = (company: Company, viewer: Viewer, body: unknown, type: RecordType): VisitReply =>
  store(company, viewer, recordedVisit.parse(body), type);

function store(
  company: Company,
  viewer: Viewer,
  body: VisitPayload & Partial<RecordedVisit>,
  type?: RecordType,
): VisitReply {
  const { person } = viewer;
  if (!isRep(viewer)) throw new Refusal(403, 'ویزیت را مدرپ ثبت می‌کند.');
  if (!body.customer) throw new Refusal(422, 'مشتری را انتخاب کنید.');
  const customer = findCustomer(company, body.customer);
  if (body.place_id !== null && !customer.places.some(({ id }) => id === body.place_id))
    throw new Refusal(422, 'این محل کار از مشتری برداشته شده است؛ محل ویزیت را دوباره انتخاب کنید.');
  const companion = company.people.find(({ id }) => id === String(body.double_with));
  if (body.double_with !== null && !companion) throw new Refusal(422, 'همراه این ویزیت پیدا نشد.');
  ownFiles(company, person, body.attachments);
  const values = body.values ?? {};
  if (type && !body.absent) judgeValues(type, { values }, company, person);
  const checkin = checkinOf(body, customer);
  askReason(body, checkin);

  const wanted = wantedOf(body, body.medical_questions, body.proposals);

  const inPerson = body.vtype === 'in_person';
  const unusual = inPerson && (checkin.far || body.lat === null || body.trust === 'mocked');
  const isRuledLate = checkin.late && inPerson && isRuled(company, person, 'late');
  const review = checkin.late ? inPerson && !isLateGrace(company) && !isRuledLate : unusual;
  const visit = visitOf(company, viewer, customer, body, {
    checkin: checkin.checkin,
    late: checkin.late,
    distance: inPerson ? checkin.distance : null,
    review: review ? 'pending' : isRuledLate ? 'auto' : null,
    valid: !review,
    double_status: companion ? 'pending' : null,
  });
  keepFiles(company, [...body.attachments, ...uploadsIn(type, values)]);
  if (body.analysed === false) visit.analysis = queueAnalysis();
  company.visits.push(visit);
  if (isRuledLate) keepRuled(company, person, 'late', visit.id, `/visit/${visit.id}`);
  for (const { action, due_days } of body.followups)
    addFollowup(company.followups, {
      ...ownerOf(visit),
      visit_id: visit.id,
      action,
      due: addDays(isoDay(), due_days),
    });
  sendRequests(company, visit, wanted);
  fulfil(company, visit);
  if (companion)
    notify(company, companion.id, {
      title: `دابل ویزیت ${titleOf(customer)} منتظر تأیید شماست`,
      link: `/visit/${visit.id}`,
    });
  return {
    id: visit.id,
    message: review ? 'ویزیت ثبت شد و منتظر تأیید مدیر است.' : 'ویزیت ثبت شد.',
    review,
    duplicate: false,
  };
}

const ownerOf = ({ rep_id, ctype, cid }: Visit) => ({ rep_id, ctype, cid });

function visitOf(
  { visits, withdrawn }: Company,
  { person }: Viewer,
  customer: Customer,
  body: VisitPayload & Partial<RecordedVisit>,
  judged: Partial<Visit> & { checkin: string },
): Visit {
  const id = Math.max(visits.at(-1)?.id ?? 4000, ...withdrawn.map((one) => one.id)) + 1;
  const { vtype, absent, duration, recorded_at, lat, lng, accuracy, fix_at, trust, place_id, double_with } =
    body;
  const { products, messages, message_cats, message_ids, objections, objection_cats, objection_products } =
    body;
  const transcripts = Object.values(body.transcripts);
  return makeVisit({
    id,
    ctype: customer.type,
    cid: customer.id,
    rep_id: Number(person.id),
    line: person.line?.name ?? '',
    type_code: body.type ?? (double_with === null ? 'visit' : 'double'),
    vtype,
    absent,
    duration,
    recorded_at,
    lat,
    lng,
    accuracy,
    fix_at,
    trust,
    place_id,
    double_with,
    products,
    messages,
    message_cats,
    message_ids,
    objections,
    objection_cats,
    objection_products,
    created_at: localStampSeconds(Date.now()).replace('T', ' '),
    reason: body.reason.trim(),
    reaction: body.reaction,
    reactions: body.reactions,
    summary: body.summary,
    transcript: [...transcripts, body.report_text].filter(Boolean).join('\n'),
    medical_q: body.medical_questions,
    mi: body.mi.map((piece, at) => ({ ...piece, topic: piece.topic ?? '', id: id * 100 + at })),
    attachments: body.attachments.map((file) => ({ id: file, transcript: body.transcripts[file] })),
    compliance: body.compliance ?? [],
    compliance_status: body.compliance?.length ? 'flag' : null,
    values: body.values ?? {},
    client_id: body.client_id ?? null,
    ...judged,
  });
}

/** Ticks off what was planned with this customer on that day. */
function fulfil({ plans }: Company, visit: Visit): void {
  const day = visit.checkin.slice(0, 10);
  const plan = plans.find(
    (one) =>
      one.state === 'planned' &&
      one.date === day &&
      one.rep_id === visit.rep_id &&
      one.ctype === visit.ctype &&
      one.cid === visit.cid,
  );
  if (plan && day <= isoDay()) Object.assign(plan, { state: 'done', visit_id: visit.id });
}

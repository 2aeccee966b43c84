import { z } from 'zod';
import { addDays, fa, isoDay, localStampSeconds } from '@/core/format';
import type { AnalysesPage, AnalysesSummary, EditedAnalysis, PickBody } from '@/review/AnalysisOffer';
import type { Company } from '../../company/company';
import { customerOf, kinds, specialties, titleOf } from '../../company/customers/customers';
import { addFollowup } from '../../company/customers/followups';
import type { Viewer } from '../../company/people/people';
import { applyOffer, queueAnalysis } from '../../company/visits/analyses';
import { type Analysis, newestFirst, type Visit } from '../../company/visits/visits';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { findVisit, isRepOf } from '../visits/findVisit';
import { review } from '../visits/payload';
import { sendRequests, wantedOf } from '../visits/requests';
import { analysisOf } from './offers';

const places = z.array(z.number().int().min(0));

export const pickBody = z.strictObject({
  products: z.array(z.string()).optional(),
  followups: review.followups,
  event_requests: places,
  event_types: z.record(z.string(), z.string()),
  request_rank: z.boolean(),
  request_medical: z.boolean(),
  apply_fixes: z.boolean(),
}) satisfies z.ZodType<PickBody>;

export const editedAnalysis = z.strictObject({
  ...review,
  apply_fixes: z.boolean(),
}) satisfies z.ZodType<EditedAnalysis>;

/** What the AI found in recorded reports, until their reps have decided on it. */
export const analyses: Feature = ({ call, company }) => {
  const of = (visit: Visit, viewer: Viewer, may: 'can_act' | 'can_retry' | 'can_dismiss'): Analysis => {
    const offered = analysisOf(company, visit, viewer);
    if (!visit.analysis || !offered?.[may]) throw new Refusal(409, 'این تحلیل دیگر منتظر مرور نیست.');
    return visit.analysis;
  };

  call(
    'POST /visits/:id/analysis/confirm',
    { body: z.union([pickBody, editedAnalysis]) },
    ({ params, body, ...viewer }) => {
      const visit = findVisit(company, params.id, viewer);
      confirm(company, visit, of(visit, viewer, 'can_act'), body);
      return { message: 'تحلیل تأیید و در ویزیت ثبت شد.' };
    },
  );

  call('POST /visits/:id/analysis/dismiss', {}, ({ params, ...viewer }) => {
    const visit = findVisit(company, params.id, viewer);
    of(visit, viewer, 'can_dismiss').status = 'dismissed';
    return { message: 'تحلیل نادیده گرفته شد.' };
  });

  call('POST /visits/:id/analysis/retry', {}, ({ params, ...viewer }) => {
    const visit = findVisit(company, params.id, viewer);
    of(visit, viewer, 'can_retry');
    visit.analysis = queueAnalysis();
    return { message: 'گزارش دوباره در صف تحلیل رفت.' };
  });

  call('GET /rep/analyses', {}, (viewer): AnalysesPage => {
    const rows = waitingOf(company, viewer).map(({ visit, analysis }) => {
      const customer = customerOf(company, visit);
      const { id, checkin, vtype } = visit;
      const sub = customer && (specialties[customer.specialty ?? ''] ?? kinds[customer.kind]);
      return { id, checkin, vtype, analysis, customer: { title: customer ? titleOf(customer) : '', sub } };
    });
    return { rows, ...countAnalyses(company, viewer) };
  });

  call('POST /rep/analyses/confirm-all', {}, (viewer) => {
    const ready = waitingOf(company, viewer).filter(({ analysis }) => analysis.can_act);
    for (const { visit } of ready) if (visit.analysis) confirm(company, visit, visit.analysis);
    return { message: `تحلیل ${fa(ready.length)} ویزیت تأیید و ثبت شد.` };
  });
};

/** A rep's visits whose analysis waits for them or is on its way, newest first. */
export function waitingOf(company: Company, viewer: Viewer) {
  const read = company.visits.filter((visit) => visit.analysis && isRepOf(visit, viewer));
  return newestFirst(read).flatMap((visit) => {
    const analysis = analysisOf(company, visit, viewer);
    return analysis && !['confirmed', 'dismissed', 'auto'].includes(analysis.status)
      ? [{ visit, analysis }]
      : [];
  });
}

export function countAnalyses(company: Company, viewer: Viewer): AnalysesSummary {
  const waiting = waitingOf(company, viewer).map(({ analysis }) => analysis);
  const count = (...statuses: string[]) => waiting.filter(({ status }) => statuses.includes(status)).length;
  return {
    ready: count('ready'),
    pending: count('queued', 'running'),
    failed: count('failed'),
    closes_at: waiting.flatMap(({ closes_at }) => closes_at ?? []).sort()[0],
  };
}

/** Writes an analysis into its visit: as offered, with a rep's few choices, or as the rep has changed it. */
function confirm(company: Company, visit: Visit, analysis: Analysis, body?: PickBody | EditedAnalysis): void {
  const { offer } = analysis;
  if (!offer) return;
  const { rep_id, ctype, cid, id: visit_id } = visit;
  const edited = body && 'proposals' in body ? body : undefined;
  if (body) {
    const medical = edited?.medical_questions ?? offer.medical;
    const proposals = edited?.proposals ?? analysis.result?.proposals ?? {};
    const types = 'event_types' in body ? body.event_types : {};
    sendRequests(company, visit, wantedOf(body, medical, proposals, types));
  }
  analysis.applied_fa = applyOffer(visit, {
    ...offer,
    ...(body?.products && { products: body.products }),
    ...(edited && {
      messages: edited.messages,
      message_cats: edited.message_cats,
      message_ids: edited.message_ids,
      objections: edited.objections,
      objection_cats: edited.objection_cats,
      objection_products: edited.objection_products,
      reactions: edited.reactions,
      reaction: edited.reaction,
      mi: edited.mi,
      medical: edited.medical_questions,
    }),
  });
  if (edited) visit.summary = edited.summary;
  for (const { action, due_days } of body?.followups ?? offer.followups) {
    const due = addDays(isoDay(), due_days ?? 7);
    addFollowup(company.followups, { rep_id, ctype, cid, visit_id, action, due });
  }
  if (body?.apply_fixes ?? true)
    for (const { heard, fixed } of offer.fixes) visit.transcript = visit.transcript.replaceAll(heard, fixed);
  analysis.status = 'confirmed';
  analysis.closes_at = localStampSeconds(Date.now());
}

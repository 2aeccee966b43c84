import { z } from 'zod';
import { localStampSeconds } from '@/core/format';
import type { Company } from '../../company/company';
import type { StoredDecision } from '../../company/decisions/decisions';
import { notify } from '../../company/people/notifications';
import type { Viewer } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { leads } from '../visits/findVisit';

/** What the rules decided in a manager's place, looked at afterwards. */
export const automatic: Feature = ({ call, company, undoable }) => {
  call('POST /admin/auto-decisions/:id/checked', {}, ({ params, ...viewer }) => {
    const decision = decisionOf(company, params.id, viewer);
    if (!decision.sample) throw new Refusal(409, 'این تصمیم برای بررسی انتخاب نشده است.');
    decision.checked_at ??= localStampSeconds(Date.now());
    return { message: 'نمونه بررسی شد.' };
  });

  call(
    'POST /admin/auto-decisions/:id/reverse',
    { body: z.strictObject({ note: z.string().max(500) }) },
    ({ params, body, ...viewer }) => {
      const decision = decisionOf(company, params.id, viewer);
      if (decision.reversed_at) throw new Refusal(409, 'این تصمیم پیش‌تر برگردانده شده است.');
      const visit = company.visits.find(({ id }) => decision.kind === 'visit' && id === decision.ref_id);
      const before = visit && { review: visit.review, valid: visit.valid, review_note: visit.review_note };
      Object.assign(decision, {
        reversed_at: localStampSeconds(Date.now()),
        reverse_note: body.note || null,
      });
      if (visit) Object.assign(visit, { review: 'rejected', valid: false, review_note: body.note });
      notify(company, String(decision.rep_id), {
        title: `${decision.kind_fa} ${decision.ref_id} رد شد`,
        body: body.note,
        link: decision.link ?? undefined,
      });
      const undo = undoable('تصمیم خودکار دوباره برقرار شد.', () => {
        Object.assign(decision, { reversed_at: null, reverse_note: null });
        if (visit) Object.assign(visit, before);
      });
      return { message: 'تصمیم برگردانده شد و به مدرپ اطلاع داده شد.', undo };
    },
  );
};

function decisionOf(company: Company, id: string, viewer: Viewer): StoredDecision {
  const decision = company.decisions.find((one) => String(one.id) === id);
  if (!decision || !leads(company, decision, viewer, 'approvals'))
    throw new Refusal(404, 'این تصمیم پیدا نشد.');
  return decision;
}

import { z } from 'zod';
import { localStampSeconds } from '@/core/format';
import type { Decision } from '@/records/decisions/Decision';
import type { Company } from '../../company/company';
import type { StoredDecision } from '../../company/decisions/decisions';
import { notify } from '../../company/people/notifications';
import type { Viewer } from '../../company/people/people';
import { leaveTargets } from '../../company/periods/periods';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { aboutOf, verdict } from '../desk/recent';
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
      const takeBack = reverse(company, viewer, decision, body.note);
      Object.assign(decision, {
        reversed_at: localStampSeconds(Date.now()),
        reverse_note: body.note || null,
      });
      const kind = decision.kind as Decision['kind'];
      const what = aboutOf(company, { kind, id: decision.ref_id })?.what ?? decision.kind_fa;
      notify(company, String(decision.rep_id), {
        title: `${what} ${verdict({ kind, ok: false })}`,
        body: body.note,
        link: decision.link ?? undefined,
      });
      const undo = undoable('تصمیم خودکار دوباره برقرار شد.', () => {
        Object.assign(decision, { reversed_at: null, reverse_note: null });
        takeBack();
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

/** Refuses or returns what a rule had accepted; the answer brings it back. */
function reverse(
  company: Company,
  { person }: Viewer,
  { kind, ref_id }: StoredDecision,
  note: string,
): () => void {
  const by = <Row extends { id: number }>(rows: Row[]) => rows.find(({ id }) => id === ref_id);
  const change = <Row extends object>(row: Row | undefined, more: Partial<Row>) => {
    if (!row) return () => {};
    const before = Object.keys(more).map((key) => [key, row[key as keyof Row]]);
    Object.assign(row, more);
    return () => void Object.assign(row, Object.fromEntries(before));
  };
  const decided = { note, decided_by: person.id, decided_at: localStampSeconds(Date.now()) };
  if (kind === 'month') return change(by(company.monthPlans), { status: 'rejected', ...decided });
  if (kind !== 'selection')
    return change(by(company.visits), { review: 'rejected', valid: false, review_note: note });
  const selection = by(company.selections);
  const takeBack = change(selection, { status: 'returned', ...decided });
  const targets = selection && leaveTargets(company, selection);
  return () => {
    takeBack();
    targets?.();
  };
}

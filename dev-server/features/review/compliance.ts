import { z } from 'zod';
import type { ComplianceDecision } from '@/visits/compliance';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { findVisit, leads } from '../visits/findVisit';

export const complianceDecision = z.strictObject({
  status: z.enum(['reviewed', 'escalated']),
  note: z.string().max(500),
}) satisfies z.ZodType<ComplianceDecision>;

/** Findings in visit reports that somebody has to look at. */
export const compliance: Feature = ({ call, company, undoable }) => {
  call('POST /admin/compliance/:id', { body: complianceDecision }, ({ params, body, ...viewer }) => {
    const visit = findVisit(company, params.id, viewer);
    if (!leads(company, visit, viewer, 'compliance'))
      throw new Refusal(403, 'این بررسی به شما سپرده نشده است.');
    if (visit.compliance_status !== 'flag') throw new Refusal(409, 'این مورد پیش‌تر بررسی شده است.');
    Object.assign(visit, { compliance_status: body.status, compliance_note: body.note || null });
    const undo = undoable('مورد دوباره در صف بررسی است.', () => {
      Object.assign(visit, { compliance_status: 'flag', compliance_note: null });
    });
    return { message: body.status === 'reviewed' ? 'بررسی ثبت شد.' : 'ارجاع به واحد پزشکی ثبت شد.', undo };
  });
};

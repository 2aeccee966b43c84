/*
 * Answers the compliance page with the flagged visits of the reps the viewer oversees in this
 * matter. The team from teamOf bounds everything: visits with at least one compliance entry are
 * narrowed to it first, and that set feeds the tallies and the per-rep figures. Only the rows are
 * narrowed further, to the status asked for, so the figures stay the same whichever status is
 * open.
 */
import { z } from 'zod';
import type { ComplianceQueue } from '@/desk/compliance/ComplianceQueue';
import { customerOf, titleOf } from '../../company/customers/customers';
import { isRep, teamOf } from '../../company/people/people';
import { newestFirst } from '../../company/visits/visits';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';

const types: ComplianceQueue['types'] = {
  adverse_event: { label: 'عارضه دارویی', level: 'high', note: 'گزارش ظرف ۲۴ ساعت' },
  quality_complaint: { label: 'شکایت کیفی', level: 'high', note: 'گزارش ظرف ۲۴ ساعت' },
  off_label: { label: 'مصرف خارج از اندیکاسیون', level: 'mid' },
  claim: { label: 'ادعای غیرمصوب', level: 'mid' },
  incentive: { label: 'مشوق', level: 'mid' },
  patient_data: { label: 'اطلاعات بیمار', level: 'mid' },
};

/** What was found in the reports of the viewer's reps. */
export const complianceQueue: Feature = ({ call, company }) => {
  const query = z.strictObject({ status: z.enum(['flag', 'escalated', 'reviewed']) });
  call('GET /admin/compliance', { query }, ({ query: { status }, ...viewer }): ComplianceQueue => {
    const team = teamOf(company, viewer, 'compliance');
    // A rep gets through only when teamOf yields someone for this task; a manager with an empty
    // team gets an empty page, not a refusal.
    if (isRep(viewer) && team.length === 0)
      throw new Refusal(403, 'اکنون بررسی انطباق به شما سپرده نشده است.');
    // Visits hold rep_id in another form than people's ids, hence the String() here and the
    // Number() in per_rep.
    const found = company.visits.filter(
      ({ compliance, rep_id }) => compliance.length > 0 && team.some(({ id }) => id === String(rep_id)),
    );
    const inState = found.filter(({ compliance_status }) => compliance_status === status);
    return {
      types,
      by_type: countOf(found.flatMap(({ compliance }) => compliance.map(({ type }) => type))),
      counts: countOf(found.flatMap(({ compliance_status }) => compliance_status ?? [])),
      rows: newestFirst(inState).map((visit) => {
        const customer = customerOf(company, visit);
        const { id, checkin, compliance, compliance_note, rep_id } = visit;
        return {
          id,
          checkin,
          compliance,
          compliance_note,
          customer: customer && { title: titleOf(customer) },
          rep: { name: team.find((rep) => rep.id === String(rep_id))?.name ?? '' },
        };
      }),
      per_rep: team.flatMap(({ id, name }) => {
        const n = found.filter(({ rep_id }) => String(rep_id) === id).length;
        // Reps without a flagged visit are left out instead of being shown with 0.
        return n > 0 ? [{ rep: { id: Number(id), name }, n }] : [];
      }),
    };
  });
};

/**
 * Tallies equal keys: ['claim', 'claim', 'incentive'] gives { claim: 2, incentive: 1 }. A visit
 * with two entries of one type therefore counts twice in by_type, and a key that never occurs is
 * absent, not 0.
 */
function countOf(keys: string[]): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const key of keys) counts[key] = (counts[key] ?? 0) + 1;
  return counts;
}

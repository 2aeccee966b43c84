import { addDays, isoDay } from '@/core/format';
import type { AutoDecision, AutoDecisionRule } from '@/review/automatic/types';
import type { Visit } from '../visits/visits';

/** What the rules decided; who may take it back depends on who asks. */
export type StoredDecision = Omit<AutoDecision, 'can_reverse' | 'rep'> & { rep_id: number };

const rules: AutoDecisionRule[] = [
  { key: 'distance', label: 'فاصله تا محل', value_fa: 'تا ۵۰۰ متر', source: { label: 'شرکت' } },
  { key: 'late', label: 'تأخیر ثبت', value_fa: 'تا ۱ روز', source: 'لاین Cardio' },
  { key: 'share', label: 'سقف روزانه', value_fa: '۳ ویزیت' },
];

/**
 * Every visit that a rule approved lately. Each fifth one is a sample for the manager to check, and one was taken
 * back.
 */
export function makeDecisions(visits: Visit[]): StoredDecision[] {
  const since = addDays(isoDay(), -45);
  const decisions = visits
    .filter(({ review, checkin }) => review === 'auto' && checkin > since)
    .map((visit, at) => ({
      id: at + 1,
      kind: 'visit',
      kind_fa: 'ویزیت',
      ref_id: visit.id,
      rep_id: visit.rep_id,
      reason: 'فاصله تا محل کار کمتر از سقف قاعده بود.',
      created_at: `${visit.checkin}:00`,
      mode: at % 2 ? 'notice' : 'auto',
      mode_fa: at % 2 ? 'خودکار با اطلاع' : 'خودکار',
      rules: rules.slice(0, 1 + (at % 3)),
      sample: at % 5 === 0,
      checked_at: at % 10 === 0 ? `${addDays(visit.checkin, 1)}T09:00:00` : null,
      reversed_at: null,
      reverse_note: null,
      link: `/visit/${visit.id}`,
    }));
  const wrong = decisions[7];
  const visit = visits.find(({ id }) => id === wrong?.ref_id);
  const note = 'آن روز در مرخصی بودید.';
  if (wrong)
    Object.assign(wrong, { reversed_at: `${addDays(wrong.created_at, 2)}T08:30:00`, reverse_note: note });
  if (visit) Object.assign(visit, { review: 'rejected', valid: false, review_note: note });
  return decisions;
}

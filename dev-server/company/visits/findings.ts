/*
 * Gives one rep's doctor visits compliance findings in different states. Two flagged visits are
 * added for the customers of his first two, and his third and fourth are changed where they stand.
 * It needs a company whose people, customers and visits are filled, and does nothing if he has
 * fewer than four doctor visits.
 */
import { localStamp } from '@/core/format';
import type { ComplianceFinding } from '@/visits/state';
import type { Company } from '../company';
import { makeVisit, type Visit } from './visits';

const HOUR = 3_600_000;

const adverse = (quote: string): ComplianceFinding => ({
  type: 'adverse_event',
  label: 'عارضه دارویی',
  quote,
  note: '',
  severity: 'high',
  source: 'ai',
});

/** What the reports of `rep15` hold: one finding that had to be reported by now, one that hasn't yet, and old ones. */
export function addFindings({ people, customers, visits }: Company): void {
  const rep = people.find(({ username }) => username === 'rep15');
  // A list of its own, taken before `flag` adds to `visits`, so the new visits can't become the
  // third or fourth.
  const own = visits.filter(({ rep_id, ctype }) => String(rep_id) === rep?.id && ctype === 'doctor');
  const [first, second, third, fourth] = own;
  if (!first || !second || !third || !fourth) return;
  // The new id is one above that of the last visit in the list, so each visit has to be pushed
  // before the next is made.
  const flag = ({ cid, line, rep_id }: Visit, hoursAgo: number, finding: ComplianceFinding) => {
    const doctor = customers.find(({ type, id }) => type === 'doctor' && id === cid);
    const place = { lat: doctor?.lat ?? null, lng: doctor?.lng ?? null, accuracy: 20 };
    visits.push(
      makeVisit({
        cid,
        line,
        rep_id,
        ctype: 'doctor',
        ...place,
        trust: 'device',
        id: (visits.at(-1)?.id ?? 4000) + 1,
        checkin: localStamp(Date.now() - hoursAgo * HOUR),
        compliance: [finding],
        compliance_status: 'flag',
      }),
    );
  };
  // 25 and 23 hours lie on either side of the 24 within which an adverse event has to be reported.
  flag(first, 25, adverse('دو بیمار پس از مصرف سرگیجه داشته‌اند'));
  flag(second, 23, adverse('بیمار بثورات پوستی گرفته است'));
  // Changes the visit that `visits` holds; its place, time and id stay.
  Object.assign(third, {
    compliance: [
      {
        type: 'off_label',
        label: 'مصرف خارج از اندیکاسیون',
        quote: 'برای میگرن هم خوب است',
        severity: 'medium',
        source: 'rule',
      },
      {
        type: 'claim',
        label: 'ادعای غیرمصوب',
        quote: '',
        note: 'در پیام‌های مصوب نیست.',
        severity: 'medium',
        source: 'ai',
      },
    ],
    compliance_status: 'reviewed',
    compliance_note: 'با مدرپ صحبت شد.',
  });
  Object.assign(fourth, { compliance: [adverse('تنگی نفس')], compliance_status: 'escalated' });
}

import { addDays, isoDay } from '@/core/format';
import type { Random } from '../../ground/random';
import type { Visit } from '../visits/visits';
import type { CustomerType } from './customers';

/** Something that a rep has to do for a customer. */
export interface Followup {
  id: number;
  rep_id: number;
  ctype: CustomerType;
  cid: number;
  visit_id: number | null;
  action: string;
  due: string;
  done_at: string | null;
}

const actions = [
  'ارسال مقاله تازه درباره اثربخشی',
  'بردن نمونه علمی',
  'پرسیدن نتیجه درمان بیماران تازه',
  'هماهنگی برای جلسه علمی بیمارستان',
  'بررسی موجودی داروخانه کنار مطب',
];

/** Every tenth visit of the last weeks left something to do; most of what is past is done. */
export function makeFollowups(random: Random, visits: Visit[]): Followup[] {
  const today = isoDay();
  const since = addDays(today, -30);
  // what is late of this rep's is added below
  const known = visits.findLast(({ ctype, cid }) => ctype === 'doctor' && cid === 10);
  const followups = visits
    .filter(({ checkin, absent }) => checkin > since && !absent && random.chance(0.1))
    .map((visit, at) => {
      const due = addDays(visit.checkin.slice(0, 10), random.pick([7, 14, 21]));
      const done = due < today && (random.chance(0.85) || visit.rep_id === known?.rep_id);
      return {
        id: at + 1,
        ...from(visit),
        action: random.pick(actions),
        due,
        done_at: done ? `${due}T17:20:00` : null,
      };
    });
  if (known) {
    const [article = '', sample = ''] = actions;
    addFollowup(followups, { ...from(known), action: article, due: addDays(today, -3) });
    addFollowup(followups, { ...from(known), action: sample, due: today });
  }
  return followups;
}

const from = ({ rep_id, ctype, cid, id }: Visit) => ({ rep_id, ctype, cid, visit_id: id });

/** Adds an open one. */
export function addFollowup(followups: Followup[], of: Omit<Followup, 'id' | 'done_at'>): Followup {
  const added = { ...of, id: (followups.at(-1)?.id ?? 0) + 1, done_at: null };
  followups.push(added);
  return added;
}

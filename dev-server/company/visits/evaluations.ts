/*
 * Turns each confirmed double visit that has a companion and a form into one final evaluation,
 * under the visit's own id. Every person first gets a usual level, and the scores move around it;
 * `scoreOf` then works out total and level from the form's current spec. All chance comes from the
 * shared `random`, so adding, dropping or moving a draw changes whatever is drawn after it.
 */
import { addDays, isoDay } from '@/core/format';
import { scoreOf } from '@/evaluation/scores/scoreOf';
import type { Random } from '../../ground/random';
import type { Person } from '../people/people';
import { currentOf, formFor, type StoredForm } from './evalForms';
import type { Visit } from './visits';

/** A companion's evaluation of a double visit. */
export interface StoredEvaluation {
  id: number;
  status: 'draft' | 'final';
  visit_id: number;
  rep_id: number;
  evaluator_id: number;
  /** The form and the version with which it began. */
  code: string;
  version: number;
  scores: Record<string, number>;
  notes: Record<string, string>;
  goal: string;
  strengths: string;
  coaching: string;
  agreed_action: string;
  followup_due: string | null;
  followup_id: number | null;
  /** Null until it is final. */
  total: number | null;
  level: string;
  created_at: string;
  updated_at: string;
  final_at: string | null;
  ack_at: string | null;
  rep_comment: string | null;
}

const agreed = ['تمرین پاسخ به اعتراض قیمت', 'آماده کردن هدف پیش از هر ویزیت', 'استفاده از مقاله‌ها در ارائه'];
const points = ['سؤال‌های باز بیشتری بپرسد.', 'پیش از خداحافظی تعهد بگیرد.', 'پیام را کوتاه‌تر بگوید.'];

/** What companions thought of the double visits that they confirmed. Reps are good at some things and not at others. */
export function makeEvaluations(
  random: Random,
  people: Person[],
  visits: Visit[],
  forms: StoredForm[],
): StoredEvaluation[] {
  // Ids are text in `people` but numbers in visits, so the keys are converted. Everyone gets a
  // draw, whether they visit or not.
  const reps = new Map(people.map(({ id }) => [Number(id), random.int(2, 4)]));
  // Compared as text with a check-in: one on this very day is longer than the bare date and so not
  // smaller, which leaves it unread by the rep.
  const recent = addDays(isoDay(), -12);
  return visits.flatMap((visit) => {
    const form = formFor(forms, visit);
    // Visits that are passed over leave before anything is drawn for them.
    if (visit.double_status !== 'confirmed' || !visit.double_with || !form) return [];
    const { spec, version } = currentOf(form);
    const usual = reps.get(visit.rep_id) ?? 3;
    // With a usual level of 3 the first dimension loses a point, as (0 + 3) % 3 is 0, and gets 2
    // to 4; the second gets 3 to 5. A 4 plus 2 is cut to 5.
    const scores = Object.fromEntries(
      spec.dims.flatMap(({ criteria }, at) =>
        criteria.map(({ key }) => [
          key,
          Math.min(5, Math.max(1, usual + random.int(0, 2) - ((at + usual) % 3 === 0 ? 1 : 0))),
        ]),
      ),
    );
    const { total, level } = scoreOf(spec, scores);
    const at = `${visit.checkin.slice(0, 10)}T19:30:00`;
    // Undefined for a form without criteria; the notes are then empty and no chance is drawn.
    const noted = spec.dims[0]?.criteria[0]?.key;
    return [
      {
        id: visit.id,
        status: 'final' as const,
        visit_id: visit.id,
        rep_id: visit.rep_id,
        evaluator_id: visit.double_with,
        code: form.code,
        version,
        scores,
        notes: noted && random.chance(0.5) ? { [noted]: 'هدف را پیش از ورود گفت.' } : {},
        goal: 'گرفتن تعهد برای بیماران تازه',
        strengths: 'با پزشک راحت و محترمانه صحبت می‌کند.',
        coaching: random.pick(points),
        agreed_action: random.chance(0.6) ? random.pick(agreed) : '',
        followup_due: null,
        followup_id: null,
        total,
        level,
        created_at: at,
        updated_at: at,
        final_at: at,
        ack_at: visit.checkin < recent ? `${addDays(visit.checkin, 1)}T08:10:00` : null,
        rep_comment: null,
      },
    ];
  });
}

import { z } from 'zod';
import { addDays, isoDay, localStampSeconds } from '@/core/format';
import { defaultVisits } from '@/periods/list/defaultVisits';
import type {
  GradeRules,
  GradeRulesBody,
  GradeRulesData,
  WorkloadEstimate,
} from '@/periods/rules/GradeRules';
import type { Company } from '../../company/company';
import { targetDoctors } from '../../company/customers/customers';
import { DEFAULTS, needOf, SCALES } from '../../company/periods/gradeRules';
import { repsOf } from '../../company/periods/periods';
import { perDay, workingDays } from '../../company/periods/selectionFigures';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { onlyManagers } from './periods';

const numbers = (most: number) => z.record(z.string(), z.number().min(0).max(most).nullable());

export const rulesBody = z.strictObject({
  per_month: numbers(8),
  weights: numbers(20),
  scale: z
    .array(z.string())
    .refine((scale) => SCALES.some((one) => one.join() === scale.join()))
    .nullish(),
  overall: z.enum(['line', 'best']),
  line_products: z.record(z.string(), z.array(z.string())),
}) satisfies z.ZodType<GradeRules>;

const savedRules = rulesBody.extend({ apply_now: z.boolean() }) satisfies z.ZodType<GradeRulesBody>;

/** The planning unit says what grades mean. */
export const gradeRules: Feature = ({ call, company }) => {
  call('GET /admin/grade-rules', {}, (viewer): GradeRulesData => {
    onlyManagers(viewer);
    const { changed, ...rules } = company.gradeRules;
    return {
      rules,
      defaults: DEFAULTS,
      scales: SCALES,
      labels: {
        overall: {
          line: 'بهترین گرید پزشک در محصولات لاین مدرپ',
          best: 'بهترین گرید پزشک در همه محصولات شرکت',
        },
      },
      lines: company.lines
        .filter(({ active }) => active)
        .map(({ name, products }) => ({ line: name, guess: products })),
      products: [...new Set(company.lines.flatMap(({ products }) => products)), ...company.otherProducts],
      line_numbers: Object.fromEntries(
        company.lines.filter(({ visits }) => visits).map(({ name, visits }) => [name, visits]),
      ),
      changed,
      can_edit: viewer.person.role === 'admin',
      estimate: workload(company, rules),
    };
  });

  call('POST /admin/grade-rules/estimate', { body: rulesBody }, ({ body, ...viewer }) => {
    onlyManagers(viewer);
    return workload(company, body);
  });

  call('PUT /admin/grade-rules', { body: savedRules }, ({ body: { apply_now, ...rules }, person }) => {
    if (person.role !== 'admin') throw new Refusal(403, 'قواعد گرید را واحد برنامه‌ریزی تغییر می‌دهد.');
    const scale = rules.scale ?? company.gradeRules.scale;
    const missing = ['KOL', ...scale, ''].find((grade) => rules.per_month[grade] == null);
    if (missing !== undefined) throw new Refusal(422, `ویزیت در ماه ${missing || 'بدون گرید'} را بنویسید.`);
    const changed = { at: localStampSeconds(Date.now()), by: person.name };
    company.gradeRules = { ...company.gradeRules, ...rules, scale, changed };
    const today = isoDay();
    const current = company.periods.filter(({ start, end }) => start <= today && end >= today);
    if (apply_now) for (const period of current) period.visits = defaultVisits(period, rules.per_month);
    return {
      message: apply_now ? 'قواعد ذخیره شد و دوره‌های جاری دوباره حساب شدند.' : 'قواعد گرید ذخیره شد.',
    };
  });
};

/** The next three months of all reps with their present targets. */
function workload(company: Company, rules: GradeRules): WorkloadEstimate {
  const today = isoDay();
  const end = addDays(today, 90);
  const { weights, scale } = company.gradeRules;
  const own = { weights: rules.weights ?? weights, scale: rules.scale ?? scale };
  const using = { ...company, gradeRules: { ...company.gradeRules, ...rules, ...own } };
  const reps = repsOf(company, { line: '' }).map((rep) => {
    const targets = targetDoctors(company, rep.id);
    const needs = targets.map((one) => needOf(using, one, rep.line, { months: 3 }));
    return {
      rep: { id: Number(rep.id), name: rep.name },
      need: needs.reduce((sum, one) => sum + one, 0),
      doctors: targets.length,
      room: Math.round(workingDays(company, rep, today, end) * perDay(company, rep)),
    };
  });
  const over = reps.filter(({ need, room }) => need > room);
  return {
    need: reps.reduce((sum, { need }) => sum + need, 0),
    reps: reps.length,
    room: reps.reduce((sum, { room }) => sum + room, 0),
    days: workingDays(company, company.people[0] as (typeof company.people)[number], today, end),
    over_n: over.length,
    over,
  };
}

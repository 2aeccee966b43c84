import { localStampSeconds } from '@/core/format';
import type { Company } from '../company';
import type { Person } from '../people/people';
import { definitions, modeFor } from './autoRules';

const ITEMS = {
  late: { kind: 'visit', kind_fa: 'ویزیت', reason: 'تأخیر ثبت کمتر از سقف قاعده بود.' },
  month: { kind: 'month', kind_fa: 'برنامه ماه', reason: 'برنامه همه بررسی‌ها را گذراند.' },
};

/** Whether a rule decides in the manager's place. */
export const isRuled = (company: Company, rep: Person, key: keyof typeof ITEMS) =>
  modeFor(company, rep, key) !== 'manager';

/** Writes down what a rule has just accepted, for the manager's log. */
export function keepRuled(
  company: Company,
  rep: Person,
  key: keyof typeof ITEMS,
  ref_id: number,
  link: string,
) {
  const rule = definitions.find((one) => one.key === key);
  const mode = modeFor(company, rep, key);
  const mode_fa = rule?.options?.find(({ value }) => value === mode)?.label ?? mode;
  company.decisions.push({
    ...ITEMS[key],
    id: Math.max(0, ...company.decisions.map(({ id }) => id)) + 1,
    ref_id,
    rep_id: Number(rep.id),
    created_at: localStampSeconds(Date.now()),
    ...{ mode, mode_fa, link },
    rules: [{ key, label: rule?.label ?? key, value_fa: mode_fa }],
    sample: false,
    checked_at: null,
    reversed_at: null,
    reverse_note: null,
  });
}

import { localStampSeconds } from '@/core/format';
import type { Company } from '../company';
import { notify } from '../people/notifications';
import type { Person } from '../people/people';
import type { StoredSelection } from '../periods/periods';
import type { StoredMonthPlan } from '../plans/monthPlans';
import { definitions, modeFor } from './autoRules';

/** What the rules decide about. */
export const DECIDED = { visit: 'ویزیت', month: 'برنامه ماه', selection: 'انتخاب پزشکان دوره' };

const ITEMS = {
  late: { kind: 'visit', kind_fa: DECIDED.visit, reason: 'تأخیر ثبت کمتر از سقف قاعده بود.' },
  month: { kind: 'month', kind_fa: DECIDED.month, reason: 'برنامه همه بررسی‌ها را گذراند.' },
  selection: {
    kind: 'selection',
    kind_fa: DECIDED.selection,
    reason: 'انتخاب در ظرفیت مدرپ و در حداقل و حداکثر دوره است.',
  },
};

/** Whether a rule decides in the manager's place. */
export const isRuled = (company: Company, rep: Person, key: keyof typeof ITEMS) =>
  modeFor(company, rep, key) !== 'manager';

type Item = [key: keyof typeof ITEMS, ref_id: number, link: string];

/** Writes down what a rule has accepted, for the manager's log. */
function writeDown(company: Company, rep: Person, [key, ref_id, link]: Item, created_at: string) {
  const rule = definitions.find((one) => one.key === key);
  const mode = modeFor(company, rep, key);
  const mode_fa = rule?.options?.find(({ value }) => value === mode)?.label ?? mode;
  company.decisions.push({
    ...ITEMS[key],
    id: Math.max(0, ...company.decisions.map(({ id }) => id)) + 1,
    ref_id,
    rep_id: Number(rep.id),
    created_at,
    mode,
    mode_fa,
    link,
    rules: [{ key, label: rule?.label ?? key, value_fa: mode_fa }],
    sample: false,
    checked_at: null,
    reversed_at: null,
    reverse_note: null,
  });
}

/** A rule has just accepted something: it stands in the log, and the manager is told where the rule says so. */
export function keepRuled(company: Company, rep: Person, ...item: Item) {
  writeDown(company, rep, item, localStampSeconds(Date.now()));
  const [key, , link] = item;
  if (modeFor(company, rep, key) === 'notice' && rep.managerId)
    notify(company, rep.managerId, { title: `${ITEMS[key].kind_fa} ${rep.name} خودکار تأیید شد`, link });
}

/** The plans and choices that rules accepted before today. */
export function addPastRuled(company: Company) {
  const past: [StoredMonthPlan | StoredSelection, Item][] = [
    ...company.monthPlans.map((one): [StoredMonthPlan, Item] => [
      one,
      ['month', one.id, `/plan?rep=${one.rep_id}`],
    ]),
    ...company.selections.map((one): [StoredSelection, Item] => [
      one,
      ['selection', one.id, `/selection/${one.id}`],
    ]),
  ];
  for (const [{ rep_id, status, decided_by, decided_at }, item] of past) {
    const rep = company.people.find(({ id }) => id === rep_id);
    if (rep && status === 'approved' && decided_at && !decided_by && isRuled(company, rep, item[0]))
      writeDown(company, rep, item, decided_at);
  }
}

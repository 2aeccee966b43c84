import { localStampSeconds } from '@/core/format';
import type { AutoRule, RuleScope, RuleValue } from '@/desk/rules/AutoRule';
import type { Person } from '../people/people';

/** How a rule handles what would wait for a manager, from the loosest on. */
const MODES = [
  { value: 'auto', label: 'خودکار' },
  { value: 'notice', label: 'خودکار با اطلاع' },
  { value: 'manager', label: 'با تصمیم مدیر' },
];

export const GROUPS = { visit: 'ویزیت‌ها', plan: 'برنامه و پزشکان دوره', trust: 'اعتماد و نمونه‌ها' };

type Definition = Pick<
  AutoRule,
  'key' | 'label' | 'help' | 'note' | 'type' | 'lo' | 'hi' | 'unit' | 'options'
> & {
  group: keyof typeof GROUPS;
  value: RuleValue;
  /** Of numbers: which is the stricter one. */
  strict?: 'less' | 'more';
  /** A manager can't be kept from changing it. */
  isFree?: boolean;
};

export const definitions: Definition[] = [
  {
    key: 'late',
    group: 'visit',
    type: 'mode',
    options: MODES,
    value: 'manager',
    label: 'ویزیت با تأخیر',
    help: 'ویزیتی که روز‌ها پس از انجام ثبت شده است.',
  },
  {
    key: 'late_days',
    group: 'visit',
    type: 'int',
    lo: 0,
    hi: 7,
    unit: 'روز',
    value: 2,
    strict: 'less',
    label: 'بیشترین تأخیر',
  },
  {
    key: 'distance',
    group: 'visit',
    type: 'int',
    lo: 50,
    hi: 12_000,
    unit: 'متر',
    value: 500,
    strict: 'less',
    note: 'در شهر‌های بزرگ موقعیت گوشی تا ۱۰۰ متر خطا دارد.',
    label: 'فاصله پذیرفتنی تا محل',
  },
  {
    key: 'month',
    group: 'plan',
    type: 'mode',
    options: MODES,
    value: 'manager',
    label: 'برنامه ماه',
    help: 'برنامه‌ای که همه بررسی‌ها را می‌گذراند.',
  },
  {
    key: 'selection',
    group: 'plan',
    type: 'mode',
    options: MODES,
    value: 'notice',
    label: 'انتخاب پزشکان دوره',
    help: 'انتخابی که در ظرفیت مدرپ و در حداقل و حداکثر دوره است.',
  },
  {
    key: 'changes',
    group: 'plan',
    type: 'int',
    lo: 0,
    hi: 20,
    unit: '',
    value: 0,
    strict: 'less',
    label: 'تغییر آزاد پزشکان پس از تأیید',
  },
  {
    key: 'samples',
    group: 'trust',
    type: 'bool',
    value: true,
    label: 'نمونه برای بررسی',
    help: 'بخشی از تصمیم‌های خودکار را مدیر هم می‌بیند.',
  },
  {
    key: 'trust',
    group: 'trust',
    type: 'trust',
    value: 'usual',
    isFree: true,
    label: 'اعتماد به مدرپ',
    options: [
      { value: 'usual', label: 'معمول' },
      { value: 'strict', label: 'سخت‌گیرانه' },
    ],
  },
];

/** A value, or a lock, that somebody has set at one level. */
export interface StoredRule extends RuleScope {
  key: string;
  /** Undefined where only a lock was set. */
  value?: Exclude<RuleValue, null>;
  locked?: boolean;
  by: string;
  at: string;
}

interface Rules {
  autoRules: StoredRule[];
}

const at = (scope: RuleScope['scope'], id: string) => (one: StoredRule) =>
  one.scope === scope && one.scope_id === id;

/** From the company down to the asked level. */
export function levelsOf({ scope, scope_id }: RuleScope, people: Person[]): RuleScope[] {
  const company: RuleScope = { scope: 'company', scope_id: 'company' };
  if (scope === 'company') return [company];
  if (scope === 'line') return [company, { scope, scope_id }];
  const line = people.find(({ id }) => id === scope_id)?.line;
  return [
    company,
    ...(line ? [{ scope: 'line' as const, scope_id: String(line.id) }] : []),
    { scope, scope_id },
  ];
}

export const storedAt = ({ autoRules }: Rules, { scope, scope_id }: RuleScope, key: string) =>
  autoRules.find((one) => one.key === key && at(scope, scope_id)(one));

/** What holds at a level, and where that was set. A value below a lock is kept, but doesn't count. */
export function ruleAt(rules: Rules, levels: readonly RuleScope[], { key, value }: Definition) {
  let found: { value: RuleValue; from?: StoredRule } = { value };
  for (const level of levels) {
    const stored = storedAt(rules, level, key);
    if (stored?.value !== undefined) found = { value: stored.value, from: stored };
    if (stored?.locked) break;
  }
  return found;
}

/** How strict a value is: a manager may only go up from what the admin has set. */
export function strictness({ type, strict, options }: Definition, value: RuleValue): number {
  if (type === 'int') return strict === 'less' ? -Number(value) : Number(value);
  if (type === 'bool') return Number(value);
  return (options ?? []).findIndex((option) => option.value === value);
}

/** What a rule says of a rep. */
export function ruleFor(company: Rules & { people: Person[] }, rep: Person, key: string): RuleValue {
  const definition = definitions.find((one) => one.key === key);
  const levels = levelsOf({ scope: 'rep', scope_id: rep.id }, company.people);
  return definition ? ruleAt(company, levels, definition).value : null;
}

/** How the rules handle a rep's item of some kind: "auto", "notice" or "manager". */
export const modeFor = (...of: Parameters<typeof ruleFor>): string => String(ruleFor(...of) ?? 'manager');

/** Some own values of the company and of a line, and a lock; in one region no month plan waits that passes all checks. */
export function makeAutoRules(people: Person[]): StoredRule[] {
  const by = (username: string) => people.find((one) => one.username === username)?.id ?? '';
  const on = (days: number) => localStampSeconds(Date.now() - days * 86_400_000);
  const company = { scope: 'company', scope_id: 'company', by: by('admin') } as const;
  return [
    { ...company, key: 'distance', value: 800, at: on(40) },
    { ...company, key: 'changes', value: 3, locked: true, at: on(20) },
    { scope: 'line', scope_id: '1', key: 'changes', value: 1, by: by('manager'), at: on(30) },
    { scope: 'line', scope_id: '1', key: 'distance', value: 300, by: by('manager'), at: on(12) },
    ...people
      .filter(({ region }) => region === 'مرکز')
      .map(({ id }) => ({
        scope: 'rep' as const,
        scope_id: id,
        key: 'month',
        value: 'notice',
        by: by('admin'),
        at: on(60),
      })),
  ];
}

/*
 * Answers the settings page, moves the deadline for late entries and lists the findings of a
 * single data check. The page is put together from counts over the company's present data and from
 * fixed sample numbers, which usageOf scales to the chosen number of days. The deadline lives in
 * company.settings: the PUT call writes it and the next GET reads it back.
 */
import { z } from 'zod';
import { addDays, isoDay, jdate, localStamp } from '@/core/format';
import type { SettingsData, UsageRow } from '@/organisation/settings/SettingsData';
import type { Company } from '../../company/company';
import { isRep, type Viewer } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { day } from '../records/payload';
import { judgeManager } from './accounts';
import { checks, findingsOf } from './checks';

/**
 * The days must match the values the settings query accepts, because usageOf looks up the label by
 * them. A new period needs an entry in both places.
 */
const PERIODS = [
  { days: 1, label: 'امروز' },
  { days: 7, label: '۷ روز' },
  { days: 30, label: '۳۰ روز' },
];

/** Where the data comes from, and how the outside services are doing. */
export const settings: Feature = ({ call, company }) => {
  // Query values arrive as text, hence the quoted numbers; they are turned into a number when
  // handed to usageOf.
  const query = z.strictObject({ days: z.enum(['1', '7', '30']).default('7') });
  call('GET /admin/settings', { query }, ({ query: { days }, ...viewer }): SettingsData => {
    judgeManager(viewer);
    return {
      ...counted(company, viewer),
      ...usageOf(company, viewer, Number(days)),
      late_grace_until: company.settings.lateGraceUntil,
      ai_state: { tone: 'ok', text: 'متصل؛ آخرین پاسخ ۲ دقیقه پیش' },
      llm: 'gpt-5-mini',
      stt: 'whisper-large-v3',
      ai_uses: ['استخراج گزارش ویزیت', 'دستیار', 'تحلیل تیم', 'پیشنهاد ویزیت بعدی'],
      checks: checks.map((check) => ({ ...check, n: findingsOf(company, viewer, check).total })),
    };
  });

  call('PUT /admin/settings/late-grace', { body: z.strictObject({ day }) }, ({ body, ...viewer }) => {
    // Stricter than the other calls of this feature: a manager may read the deadline but not move
    // it.
    if (isRep(viewer) || viewer.person.role !== 'admin')
      throw new Refusal(403, 'تغییر این مهلت با ادمین است.');
    company.settings.lateGraceUntil = body.day;
    return { message: `مهلت ثبت با تأخیر تا ${jdate(body.day)} شد.` };
  });

  const search = z.strictObject({ q: z.string().optional() });
  call('GET /admin/data-check/:key', { query: search }, ({ params, query: { q }, ...viewer }) => {
    judgeManager(viewer);
    const check = checks.find(({ key }) => key === params.key);
    if (!check) throw new Refusal(404, 'چنین بررسی‌ای نیست.');
    // The settings page takes its total for a check from the same function, there without a search
    // text.
    return findingsOf(company, viewer, check, q);
  });
};

function counted(company: Company, viewer: Viewer): Pick<SettingsData, 'stats' | 'origins' | 'geo'> {
  const { visits, customers, lines, productMessages } = company;
  const today = isoDay();
  const of = (type: string) => customers.filter((one) => one.type === type);
  const doctors = of('doctor');
  // Takes several names because the older visits carry either of two sources and are shown as one
  // row.
  const bySource = (...sources: string[]) => visits.filter(({ source }) => sources.includes(source)).length;
  // Doctors with a latitude. The rest of them make up the row with the null key in geo, so those
  // two rows together give the number of doctors.
  const located = doctors.filter(({ lat }) => lat !== null).length;
  // The counts taken from visits, customers, lines and messages follow the company's data; plain
  // numbers such as 48,210 do not move. The days are relative to today, so the history keeps its
  // distance: the last import was 9 days ago and reaches up to 10 days ago. council leaves out
  // each doctor whose id is divisible by 3.
  return {
    stats: {
      sources: [
        { source: 'app', label: 'ویزیت از اپ', n: bySource('app') },
        { source: 'dormilan', label: 'سابقه کیوس', n: bySource('dormilan', 'kivos') },
      ],
    },
    origins: {
      scope: viewer.person.role === 'admin' ? 'کل شرکت' : 'تیم شما',
      last_import: { at: localStamp(Date.now() - 9 * 86_400_000), until: addDays(today, -10) },
      rows: [
        { key: 'reps', label: 'مدرپ', kivos: 16, app: 4, demo: 1 },
        { key: 'doctors', label: 'پزشک', kivos: doctors.length, app: 12, demo: 0 },
        { key: 'visits', label: 'ویزیت', kivos: 48_210, app: visits.length, demo: 36 },
      ],
      history: { n: 48_210, since: addDays(today, -900), until: addDays(today, -200) },
      base: {
        doctors: doctors.length,
        council: doctors.filter(({ id }) => id % 3 !== 0).length,
        pharmacies: of('pharmacy').length,
        centers: of('center').length,
        contacts: 214,
        products: lines.flatMap(({ products }) => products).length,
        messages: productMessages.length,
      },
    },
    geo: [
      { k: 'exact', n: located },
      { k: 'city', n: 31 },
      { k: 'checkin', n: 12 },
      { k: null, n: doctors.length - located },
    ],
  };
}

/** Costs of every size. */
const TASKS: [task: string, label: string, n: number, cost: number][] = [
  ['extract', 'استخراج گزارش ویزیت', 1840, 12.5],
  ['chat', 'دستیار', 262, 0.3141592],
  ['stt', 'گفتار به متن', 96, 0.0000004],
  ['digest', 'خلاصه داشبورد', 3, 0],
];

/** On the first days there was no use at all. */
function usageOf({ people }: Company, viewer: Viewer, days: number): Partial<SettingsData> {
  // The numbers in TASKS stand for 7 days and are scaled from there. For 30 days the 1840 of the
  // first task become 1840 × 30 / 7, rounded to 7886, and its cost of 12.5 becomes about 53.57.
  const part = days / 7;
  // The place in the list spreads the remaining values: the medians run 900, 1640, 2380, 3120, and
  // errors alternate between 0 and 1.
  const usage: UsageRow[] = TASKS.map(([task, , n, cost], at) => ({
    task,
    n: Math.round(n * part),
    cost: cost * part,
    median: 900 + at * 740,
    slowest: 9400 + at * 3100,
    fb: at,
    errors: at % 2,
    tin: Math.round(n * part * 1800),
    tout: Math.round(n * part * 240),
  }));
  // A missing value counts as 0, so the total stays a number.
  const sum = (of: (row: UsageRow) => number | null | undefined) =>
    usage.reduce((total, row) => total + (of(row) ?? 0), 0);
  const scope = viewer.person.role === 'admin' ? 'همه کاربران' : 'تیم شما';
  // For a single day the usage is empty and its total null, which lets the page show that case. In
  // the total, slowest 18,700, fb 6 and errors 2 are written by hand and agree with the four tasks
  // (0 + 1 + 2 + 3 = 6), so a change to TASKS has to be carried over. The list of users stops at
  // 35, where n is still 120 − 34 × 3 = 18.
  return {
    usage: days === 1 ? [] : usage,
    usage_total:
      days === 1
        ? null
        : {
            task: '',
            n: sum(({ n }) => n),
            cost: sum(({ cost }) => cost),
            median: 1300,
            slowest: 18_700,
            fb: 6,
            errors: 2,
            tin: sum(({ tin }) => tin),
            tout: sum(({ tout }) => tout),
          },
    usage_labels: Object.fromEntries(TASKS.map(([task, label]) => [task, label])),
    usage_label: PERIODS.find((period) => period.days === days)?.label,
    usage_users_scope: scope,
    usage_periods: PERIODS,
    usage_roles: [
      { role: 'rep', label: 'مدرپ', users: 14, n: Math.round(1900 * part), cost: 11.2 * part },
      { role: 'manager', label: 'مدیر', users: 3, n: Math.round(240 * part), cost: 1.6 * part },
      { role: 'none', label: 'ثبت نشده', users: 0, n: 61, cost: 0.0142 },
    ],
    usage_users: people.slice(0, 35).map(({ id, name, role }, at) => ({
      id,
      name,
      role_label: { rep: 'مدرپ', manager: 'مدیر', admin: 'ادمین' }[role],
      n: 120 - at * 3,
      cost: 0.9 / (at + 1),
    })),
  };
}

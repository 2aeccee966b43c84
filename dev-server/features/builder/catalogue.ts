/*
 * Holds the tables from which the type builder is drawn and specs are judged: the steps with their
 * settings, the kinds of field, and the labels of lists, families and counts. Steps are written in
 * short form, and helpers fill in what an entry leaves out, so readers of the exported catalogue
 * meet complete objects. Defaults come from the shared STEP_DEFAULTS where a step has them there.
 * Step codes and setting keys tie the tables together, so renaming one here means renaming it in
 * liveOf and switchableOf too.
 */
import type { FieldKindDef, StepDef, StepSettingDef } from '@/builder/TypeCatalogue';
import { FIELD_KINDS, type FieldKind, isListed } from '@/records/definitions/kinds';
import { STEP_DEFAULTS } from '@/records/definitions/steps';

type Given = Pick<StepSettingDef, 'key' | 'label' | 'kind'> & Partial<StepSettingDef>;

/**
 * Spreading the given values last lets them win over the defaults. With neither default nor bounds
 * named, a setting gets null for all three, and it is closed to admins unless it says otherwise.
 */
const setting = (given: Given): StepSettingDef => ({
  default: null,
  admin: false,
  help: '',
  required: false,
  min: null,
  max: null,
  kinds: [],
  choices: [],
  cls: '',
  ...given,
});

/** With the defaults that phones go by when a type says nothing. */
const settings = (defaults: object, given: Given[]): StepSettingDef[] =>
  given.map((one) => setting({ ...one, default: (defaults as Record<string, unknown>)[one.key] ?? null }));

/**
 * The choices keep the order in which the labels are written.
 */
const choices = (labels: Record<string, string>) =>
  Object.entries(labels).map(([value, label]) => ({ value, label }));

/**
 * Shared by the settings that can be left out, asked for or demanded: the start time in plan and
 * the title in head.
 */
const asked = choices({ none: 'پرسیده نمی‌شود', optional: 'اختیاری', required: 'اجباری' });
const customers = choices({ doctor: 'پزشک', pharmacy: 'داروخانه', center: 'بیمارستان و مرکز' });

/**
 * Only code, label and stage must be written; the rest is filled in where catalogue is built.
 */
type Step = Pick<StepDef, 'code' | 'label' | 'stage'> & Partial<StepDef>;

/**
 * The entries run in the order of their stages: plan, capture, process, review, decide. The export
 * keeps this order. Settings that go through the settings helper take their defaults from
 * STEP_DEFAULTS, while those made with setting directly carry their own or stay null.
 */
const steps: Step[] = [
  {
    code: 'plan',
    label: 'زمان',
    stage: 'plan',
    fixed: true,
    settings: settings(STEP_DEFAULTS.plan, [
      { key: 'ahead', label: 'برای روز‌های آینده هم ثبت می‌شود', kind: 'bool', admin: true },
      { key: 'past', label: 'برای روز‌های گذشته هم ثبت می‌شود', kind: 'bool', admin: true },
      { key: 'time', label: 'ساعت', kind: 'choice', choices: asked, admin: true },
      { key: 'end_time', label: 'ساعت پایان هم پرسیده می‌شود', kind: 'bool' },
      { key: 'lock', label: 'پس از ثبت قفل می‌شود', kind: 'bool' },
    ]),
  },
  {
    code: 'place',
    label: 'مکان تعیین‌شده',
    stage: 'plan',
    builder_only: true,
    settings: settings(STEP_DEFAULTS.place, [
      {
        key: 'kinds',
        label: 'مکان از',
        kind: 'multi',
        choices: choices({ customer: 'مشتریان', workplace: 'محل کار', pin: 'نقطه روی نقشه' }),
        min: 1,
      },
      { key: 'required', label: 'مکان اجباری است', kind: 'bool' },
    ]),
  },
  {
    code: 'approval_before',
    label: 'تأیید پیش از برگزاری',
    stage: 'plan',
    builder_only: true,
    settings: [
      setting({ key: 'people_field', label: 'فیلد تعداد مخاطب', kind: 'field', kinds: ['number'] }),
      setting({ key: 'people_invited', label: 'تعداد مخاطب از دعوت‌شدگان', kind: 'bool', default: false }),
      setting({ key: 'budget_field', label: 'فیلد بودجه', kind: 'field', kinds: ['money'] }),
    ],
  },
  {
    code: 'customer',
    label: 'مشتری',
    stage: 'capture',
    settings: settings(STEP_DEFAULTS.customer, [
      { key: 'kinds', label: 'کدام مشتریان', kind: 'multi', choices: customers, min: 1, admin: true },
      { key: 'required', label: 'مشتری اجباری است', kind: 'bool', admin: true },
    ]),
  },
  { code: 'companion', label: 'همراه', stage: 'capture' },
  { code: 'visit_type', label: 'نوع ویزیت', stage: 'capture' },
  {
    code: 'head',
    label: 'عنوان و نوع',
    stage: 'capture',
    settings: settings(STEP_DEFAULTS.head, [
      { key: 'title', label: 'عنوان', kind: 'choice', choices: asked },
      { key: 'title_label', label: 'نام فیلد عنوان', kind: 'text', max: 40, admin: true },
      { key: 'kind_list', label: 'فهرست نوع', kind: 'list', admin: true },
      { key: 'kind_label', label: 'نام فیلد نوع', kind: 'text', max: 40, admin: true },
      { key: 'note', label: 'یادداشت هم پرسیده می‌شود', kind: 'bool', admin: true },
    ]),
  },
  { code: 'fields', label: 'فیلد‌های فرم', stage: 'capture', fixed: true },
  {
    code: 'attendance',
    label: 'حضور و غیاب',
    stage: 'capture',
    settings: settings(STEP_DEFAULTS.attendance, [
      { key: 'invite', label: 'فهرست دعوت‌شدگان', kind: 'bool', admin: true },
      { key: 'others', label: 'شمار دیگر حاضران هم پرسیده می‌شود', kind: 'bool', admin: true },
    ]),
  },
  {
    code: 'checkin',
    label: '«برگزار شد» و ثبت حضور',
    stage: 'capture',
    builder_only: true,
    settings: [
      setting({
        key: 'location',
        label: 'موقعیت',
        kind: 'choice',
        choices: choices({
          none: 'گرفته نمی‌شود',
          moment: 'همان جا که هست',
          place: 'باید در محل باشد',
          customer: 'باید نزد مشتری باشد',
        }),
        default: 'none',
      }),
    ],
  },
  { code: 'report', label: 'گزارش', stage: 'capture' },
  { code: 'attachments', label: 'پیوست‌ها', stage: 'capture' },
  { code: 'products', label: 'محصولات', stage: 'capture' },
  {
    code: 'done',
    label: 'انجام شد',
    stage: 'capture',
    builder_only: true,
    settings: settings(STEP_DEFAULTS.done, [
      { key: 'by_day', label: 'با گذشتن روز آن انجام‌شده است', kind: 'bool' },
      {
        key: 'who',
        label: 'چه کسی تیک می‌زند',
        kind: 'choice',
        choices: choices({ rep_or_manager: 'مدرپ یا مدیر', rep: 'فقط مدرپ', manager: 'فقط مدیر' }),
        admin: true,
      },
    ]),
  },
  {
    code: 'llm',
    label: 'گام هوش مصنوعی',
    stage: 'process',
    builder_only: true,
    settings: [
      setting({ key: 'prompt', label: 'دستور', kind: 'prompt', default: '', max: 4000 }),
      setting({
        key: 'fills',
        label: 'فیلد‌هایی که پر می‌کند',
        kind: 'fields',
        kinds: ['text', 'long_text', 'number', 'money', 'yes_no', 'choice', 'choices', 'product', 'products'],
        default: [],
      }),
      setting({
        key: 'mode',
        label: 'با پاسخ چه می‌شود',
        kind: 'choice',
        choices: choices({ fill: 'فیلد خالی پر می‌شود', offer: 'پیشنهاد می‌شود', flag: 'یادداشت برای مدیر' }),
        default: 'fill',
      }),
    ],
  },
  {
    code: 'duplicates',
    label: 'هشدار تکرار',
    stage: 'review',
    settings: [
      setting({
        key: 'days',
        label: 'هشدار اگر در این چند روز همین ثبت شده باشد',
        kind: 'int',
        default: 7,
        required: true,
        min: 1,
        max: 60,
        admin: true,
      }),
      setting({
        key: 'same',
        label: 'فیلد‌هایی که باید یکی باشد',
        kind: 'fields',
        kinds: ['text', 'number', 'product'],
        default: [],
        help: 'خالی: فقط مشتری یکی باشد.',
      }),
    ],
  },
  { code: 'place_time', label: 'مکان و زمان تعیین‌شده', stage: 'review', builder_only: true },
  { code: 'approval', label: 'تصمیم', stage: 'decide', builder_only: true },
];

/**
 * Every step gets its own values for fixed, builder_only and settings, so code that reads the
 * catalogue need not test for undefined. A step's own entry wins over these.
 */
export const catalogue: readonly StepDef[] = steps.map((step) => ({
  fixed: false,
  builder_only: false,
  settings: [],
  ...step,
}));

/** What a type's family carries out, for types that are no events. */
export const liveOf = (base: string): Record<string, string[]> => {
  // The keys of the llm step are read from the catalogue, here prompt, fills and mode, so a
  // setting added there is carried out without a change here. The other lists are written by hand
  // and must be kept in step with the setting keys above.
  const own = catalogue.find(({ code }) => code === 'llm');
  const llm = own?.settings.map(({ key }) => key) ?? [];
  const duplicates = ['days', 'same'];
  // The result maps a step code to the setting keys that count for it. A request has customer,
  // duplicates and llm, a visit or double visit llm alone, and every other base falls through to
  // plan, head, done and llm.
  if (base === 'request') return { customer: ['kinds', 'required'], duplicates, llm };
  if (base === 'visit' || base === 'double') return { llm };
  const head = ['title', 'title_label', 'kind_list', 'kind_label', 'note'];
  return { plan: ['ahead', 'past', 'time', 'end_time'], head, done: ['by_day', 'who'], llm };
};

/**
 * Lists step codes, not setting keys. A request can also switch its customer step; every other
 * base gets the same two.
 */
export const switchableOf = (base: string): string[] =>
  base === 'request' ? ['customer', 'duplicates', 'llm'] : ['duplicates', 'llm'];

/**
 * The settings that a field of each kind can have. A kind without an entry has none: kinds below
 * turns the gap into an empty list.
 */
const BOUNDS: Partial<Record<FieldKind, FieldKindDef['settings']>> = {
  text: ['max'],
  long_text: ['max'],
  number: ['min', 'max', 'whole'],
  money: ['min', 'max'],
  choices: ['max'],
  products: ['max'],
  customers: ['max', 'free'],
  photo: ['max'],
  file: ['max'],
  voice: ['max'],
};

/**
 * The field kinds for which a default value can be set; product, person and the attachment kinds,
 * for example, are left out.
 */
const WITH_DEFAULT = ['text', 'long_text', 'number', 'money', 'date', 'time', 'yes_no', 'choice', 'choices'];

/**
 * Builds one entry for each kind in FIELD_KINDS, so a kind added there appears here by itself,
 * without settings or a default until the two tables above name it.
 */
export const kinds: readonly FieldKindDef[] = Object.entries(FIELD_KINDS).map(([name, { label }]) => {
  // Object.entries gives plain strings as keys, so the cast restores the narrower type needed to
  // look up BOUNDS.
  const kind = name as FieldKind;
  // For kinds other than person the last spread adds nothing, so the key only is absent there
  // rather than false.
  return {
    kind,
    label,
    settings: BOUNDS[kind] ?? [],
    listed: isListed(kind),
    default: WITH_DEFAULT.includes(kind),
    ...(kind === 'person' && { only: 'event' }),
  };
});

/** The names of the named lists. */
export const LISTS: Record<string, string> = {
  nf_kinds: 'انواع فعالیت',
  training_kinds: 'زمینه‌های آموزش',
  cities: 'شهر‌ها',
  moods: 'حال‌وهوا',
  leave_kinds: 'انواع مرخصی',
};

/**
 * The keys are the bases that liveOf and switchableOf take. Apart from event, the same codes stand
 * in BUILT_IN, so a new built-in family belongs in both.
 */
export const FAMILIES: Record<string, string> = {
  event: 'رویداد',
  nf: 'فعالیت غیرمیدانی',
  group: 'فعالیت گروهی',
  office: 'کار دفتری',
  meeting: 'جلسه',
  leave: 'مرخصی',
  visit: 'ویزیت',
  double: 'دابل ویزیت',
  request: 'درخواست',
};

/**
 * The builder's list route sends these as pairs of key and label, in this order. They are fewer
 * than the families: an office task or a leave, for example, has no count of its own.
 */
export const COUNTS: Record<string, string> = { nf: 'NF', visit: 'ویزیت', request: 'درخواست‌ها' };

/** The types that every company has. */
export const BUILT_IN = ['nf', 'group', 'office', 'meeting', 'leave', 'visit', 'double', 'request'];

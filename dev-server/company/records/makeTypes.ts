/*
 * Turns two lists of short declarations, the built-in types and the company's own, into complete
 * record types. `makeTypes` joins the lists and passes each entry through `make`, which fills in
 * what can be derived and nests the form under `spec`. The congress then becomes two entries:
 * version 1, where `asBefore` drops the photo field f16 and brings f19 back into use, and version
 * 2 with the fields as declared. Version 1 must stay first, because a type's newest version comes
 * last. Every call builds new types, but the field objects inside them are the same ones each
 * time.
 */
import type { FieldDef, RecordType, StepEntry } from '@/records/definitions/types';

/**
 * Keyed by step name, so a type can have a step only once. The order of the keys is the order of
 * the steps, which holds because the names are words; keys that look like whole numbers would be
 * moved to the front.
 */
type Steps = Record<string, StepEntry['settings'] | true>;

/**
 * What the author of a type writes by hand. Class, version, sort and spec are absent because
 * `make` sets them, and `counts` is declared again so that it can be left out here and become null
 * in the finished type.
 */
type Made = Pick<RecordType, 'code' | 'base' | 'name' | 'icon' | 'colour'> & {
  /** The measure that its records count towards. */
  counts?: string;
  /**
   * Left out, it becomes an empty list. In both lists below, a type with fields also has the
   * `fields` step and one without fields lacks it; `make` doesn't check this, so add or remove the
   * two together. Keys are referred to elsewhere by plain strings, in conditions such as
   * `show_if`, in `budget_field` of an approval and in `fills` of the llm step, so renaming a key
   * means changing those too, as well as the values of records that use it.
   */
  fields?: FieldDef[];
  /** By their order; `true` for one without settings of its own. */
  steps: Steps;
};

/**
 * Used directly as the callback of `map`, so `sort` is the position in the joined list: nf gets 0,
 * request 7, audit 8 and congress 11. Putting a type in the middle moves all later ones up by one.
 * Both versions of the congress keep 11, since the list is split only after this has run.
 */
function make({ fields = [], steps, counts, ...type }: Made, sort: number): RecordType {
  // The step name serves as the entry's id as well, which is unique because an object can't hold a
  // key twice. `true` becomes an empty settings object, so readers of the spec needn't handle a
  // boolean: `done: true` turns into id 'done', step 'done' and settings {}.
  const entries = Object.entries(steps).map(([step, settings]) => ({
    id: step,
    step,
    settings: settings === true ? {} : settings,
  }));
  // These stay in `type` as well, because they go out twice: at the top of the finished type
  // through the spread, and inside its `spec`. Both copies come from one declaration and so agree
  // at first; code that later alters one must alter the other.
  const { name, icon, colour } = type;
  // `steps` and `fields` were taken out of `type`, so they appear only inside `spec`. The class
  // follows from the base alone: request, sample, define and poll become requests, and the rest,
  // visits and leaves included, become events. `counts` turns into null where none was given, as
  // for training, while symposium keeps 'nf'. Every type starts at version 1, and `makeTypes`
  // raises only the newest congress to 2.
  return {
    ...type,
    class: type.base === 'request' ? 'request' : 'event',
    counts: counts ?? null,
    version: 1,
    lines: [],
    sort,
    spec: { name, icon, colour, lines: [], counts: counts ?? null, fields, steps: entries },
  };
}

/**
 * One object that stands in the fields of both nf and group, so an edit here reaches both types.
 * Copy it before changing it for one of them, as `asBefore` does with f19. Records keep the answer
 * under `result` in their values.
 */
const result: FieldDef = { key: 'result', kind: 'long_text', label: 'نتیجه', fixed: true, in_card: true };

/**
 * The opening field of the four request types, which differ only in its label and help. Each call
 * returns a new object, unlike `result`. The key is always `text`, so the text of a request is
 * found in the same place whatever its type, and the fields that follow can start at f1 without a
 * clash.
 */
const request = (label: string, help?: string): FieldDef => ({
  key: 'text',
  kind: 'long_text',
  label,
  help,
  fixed: true,
  required: true,
});

/** Those that every company has. */
const builtIn: Made[] = [
  {
    code: 'nf',
    base: 'nf',
    counts: 'nf',
    name: 'فعالیت غیرمیدانی',
    icon: 'account-group-outline',
    colour: 'teal',
    fields: [result],
    steps: {
      plan: { end_time: true },
      head: { title: 'required', kind_list: 'nf_kinds', kind_label: 'نوع فعالیت' },
      fields: true,
      checkin: { location: 'moment' },
      approval: true,
    },
  },
  {
    code: 'group',
    base: 'group',
    counts: 'nf',
    name: 'فعالیت گروهی',
    icon: 'account-multiple-plus-outline',
    colour: 'violet',
    fields: [
      {
        key: 'people',
        kind: 'number',
        label: 'شمار شرکت‌کنندگان',
        fixed: true,
        required: true,
        whole: true,
        min: 1,
      },
      { key: 'budget', kind: 'money', label: 'بودجه', fixed: true, max: 500_000_000 },
      result,
    ],
    steps: {
      plan: { end_time: true },
      place: true,
      approval_before: { people_field: 'people', budget_field: 'budget' },
      head: { title: 'required', kind_list: 'nf_kinds' },
      fields: true,
      checkin: { location: 'place' },
      place_time: true,
      approval: true,
    },
  },
  {
    code: 'office',
    base: 'event',
    name: 'کار دفتری',
    icon: 'briefcase-outline',
    colour: 'neutral',
    steps: { plan: true, head: { title: 'required' }, done: true },
  },
  {
    code: 'meeting',
    base: 'meeting',
    name: 'جلسه',
    icon: 'calendar-account-outline',
    colour: 'blue',
    steps: {
      plan: { time: 'required', end_time: true },
      head: { title: 'required', note: true },
      done: true,
    },
  },
  {
    code: 'leave',
    base: 'leave',
    name: 'مرخصی',
    icon: 'beach',
    colour: 'amber',
    steps: { plan: { end_time: true, past: false }, head: { kind_list: 'leave_kinds' } },
  },
  {
    code: 'visit',
    base: 'visit',
    name: 'ویزیت',
    icon: 'stethoscope',
    colour: 'green',
    steps: {
      customer: true,
      visit_type: true,
      checkin: true,
      report: true,
      attachments: true,
      products: true,
    },
  },
  {
    code: 'double',
    base: 'double',
    name: 'دابل ویزیت',
    icon: 'account-supervisor-outline',
    colour: 'green',
    steps: {
      companion: true,
      customer: true,
      visit_type: true,
      checkin: true,
      report: true,
      attachments: true,
      products: true,
    },
  },
  {
    code: 'request',
    base: 'request',
    name: 'پشتیبانی',
    icon: 'help-circle-outline',
    colour: 'blue',
    fields: [request('شرح درخواست')],
    steps: { customer: { required: false }, fields: true, approval: true },
  },
];

/** A field of every kind, asked with the plan, with the report, or with both; some depend on others that may hide. */
const survey: FieldDef[] = [
  {
    key: 'f1',
    kind: 'note',
    label: 'پیش از رفتن، با مسئول همایش هماهنگ کنید.',
    help: 'شماره او در برنامه همایش است.',
  },
  { key: 'f2', kind: 'text', label: 'نام همایش', stage: 'plan', required: true, max: 80, in_card: true },
  { key: 'f3', kind: 'date', label: 'روز پایان همایش', stage: 'plan' },
  { key: 'f4', kind: 'time', label: 'ساعت افتتاح', stage: 'plan' },
  { key: 'f5', kind: 'choice', label: 'شهر', list: 'cities', stage: 'plan' },
  { key: 'f6', kind: 'money', label: 'هزینه غرفه', min: 500_000, max: 900_000_000, help: 'به تومان' },
  { key: 'f7', kind: 'person', label: 'همکار همراه' },
  { key: 'f8', kind: 'yes_no', label: 'سخنران داشتیم', stage: 'report', required: true },
  {
    key: 'f9',
    kind: 'customer',
    label: 'سخنران',
    stage: 'report',
    show_if: { field: 'f8', op: '=', value: true },
  },
  {
    key: 'f10',
    kind: 'choices',
    label: 'حال‌وهوای جلسه',
    list: 'moods',
    stage: 'report',
    required_if: { field: 'f9', op: 'filled' },
  },
  {
    key: 'f11',
    kind: 'long_text',
    label: 'چرا بی‌میل بودند؟',
    stage: 'report',
    required: true,
    show_if: {
      all: [
        { field: 'f9', op: 'filled' },
        { field: 'f10', op: '=', value: 'cold' },
      ],
    },
  },
  {
    key: 'f12',
    kind: 'number',
    label: 'شمار بازدیدکنندگان',
    stage: 'report',
    whole: true,
    min: 0,
    max: 5000,
  },
  { key: 'f13', kind: 'product', label: 'محصول اصلی', required: true },
  { key: 'f14', kind: 'products', label: 'محصولات دیگر', max: 4 },
  { key: 'f15', kind: 'customers', label: 'پزشکانی که آمدند', free: true, stage: 'report' },
  { key: 'f16', kind: 'photo', label: 'عکس غرفه', stage: 'report', max: 3 },
  { key: 'f17', kind: 'file', label: 'برنامه همایش' },
  { key: 'f18', kind: 'voice', label: 'گزارش شما', stage: 'report', max: 2 },
  { key: 'f19', kind: 'text', label: 'نام مسئول غرفه', retired: true, required: true },
  { key: 'f20', kind: 'choice', label: 'رده همایش', list: 'congress_ranks' },
];

/** The type that asks for a new customer. */
export const DEFINE = 'define';

/** Those that this company has made. */
const own: Made[] = [
  {
    code: 'audit',
    base: 'office',
    name: 'شمارش قفسه',
    icon: 'clipboard-check-outline',
    colour: 'green',
    fields: [
      { key: 'f1', kind: 'text', label: 'کدام داروخانه', stage: 'plan', required: true, in_card: true },
      {
        key: 'f2',
        kind: 'number',
        label: 'شمار بسته‌ها',
        stage: 'report',
        required: true,
        whole: true,
        min: 0,
      },
      { key: 'f3', kind: 'long_text', label: 'آنچه کم بود', stage: 'report' },
      { key: 'f4', kind: 'photo', label: 'عکس قفسه', stage: 'report', max: 2 },
      { key: 'f5', kind: 'product', label: 'محصول', in_card: true },
      { key: 'f6', kind: 'text', label: 'نام مسئول قفسه' },
    ],
    steps: {
      plan: true,
      head: { title: 'optional', note: true },
      fields: true,
      done: true,
      llm: {
        prompt: 'از یادداشت مدرپ، نام محصول و مسئول قفسه را بیرون بکش: {report} {field:f3}',
        fills: ['f5', 'f6'],
        mode: 'fill',
      },
    },
  },
  {
    code: 'training',
    base: 'event',
    name: 'دوره آموزشی',
    icon: 'school-outline',
    colour: 'blue',
    steps: {
      plan: true,
      head: {
        title: 'required',
        title_label: 'موضوع دوره',
        kind_list: 'training_kinds',
        kind_label: 'زمینه',
        note: true,
      },
      done: true,
    },
  },
  {
    code: 'symposium',
    base: 'event',
    counts: 'nf',
    name: 'نشست علمی',
    icon: 'presentation',
    colour: 'violet',
    fields: [
      { key: 'f1', kind: 'money', label: 'هزینه پذیرایی', stage: 'plan', required: true, max: 2_000_000_000 },
    ],
    steps: {
      plan: { time: 'required', end_time: true },
      place: { required: true },
      approval_before: { people_invited: true, budget_field: 'f1' },
      head: { title: 'required' },
      fields: true,
      attendance: { invite: true, others: true },
      checkin: { location: 'place' },
      place_time: true,
      approval: true,
    },
  },
  {
    code: 'congress',
    base: 'event',
    counts: 'nf',
    name: 'غرفه همایش',
    icon: 'storefront-outline',
    colour: 'teal',
    fields: survey,
    steps: {
      plan: true,
      head: { title: 'none' },
      fields: true,
      attendance: { invite: false, others: true },
      checkin: { location: 'none' },
      place_time: true,
      approval: true,
    },
  },
  {
    code: 'sample',
    base: 'request',
    name: 'درخواست نمونه دارو',
    icon: 'pill',
    colour: 'green',
    fields: [
      request('توضیح', 'برای چه بیمارانی و تا کی'),
      { key: 'f1', kind: 'product', label: 'محصول', required: true, in_card: true },
      { key: 'f2', kind: 'number', label: 'تعداد بسته', required: true, whole: true, min: 1, max: 20 },
    ],
    steps: { customer: { kinds: ['doctor'] }, fields: true, approval: true },
  },
  {
    code: DEFINE,
    base: 'request',
    name: 'درخواست تعریف مشتری',
    icon: 'account-plus-outline',
    colour: 'teal',
    fields: [
      request('شرح درخواست'),
      { key: 'f1', kind: 'text', label: 'نام مشتری', max: 120 },
      { key: 'f2', kind: 'text', label: 'تخصص، یا نوع مشتری', max: 60 },
      { key: 'f3', kind: 'text', label: 'شهر', max: 60 },
      { key: 'f4', kind: 'text', label: 'نشانی', max: 300 },
    ],
    steps: { fields: true, approval: true },
  },
  {
    code: 'launch',
    base: 'visit',
    name: 'ویزیت معرفی محصول',
    icon: 'rocket-launch-outline',
    colour: 'amber',
    fields: [
      { key: 'f1', kind: 'yes_no', label: 'بروشور داده شد', required: true, in_card: true },
      { key: 'f2', kind: 'number', label: 'شمار بیماران مناسب در ماه', whole: true, min: 0 },
      {
        key: 'f3',
        kind: 'photo',
        label: 'عکس استند',
        show_if: { field: 'f1', op: '=', value: true },
        max: 2,
      },
    ],
    steps: {
      customer: true,
      visit_type: true,
      checkin: true,
      report: true,
      fields: true,
      attachments: true,
      products: true,
    },
  },
  {
    code: 'poll',
    base: 'request',
    name: 'نظرسنجی از پزشکان',
    icon: 'chart-line',
    colour: 'neutral',
    fields: [request('آنچه پرسیده شود')],
    steps: { customer: true, fields: true, approval: true },
  },
];

/** Before the newest version of the congress, its stand had somebody in charge and no photos. */
const asBefore = (type: RecordType): RecordType => ({
  ...type,
  spec: {
    ...type.spec,
    fields: type.spec.fields
      .filter(({ key }) => key !== 'f16')
      .map((field) => (field.key === 'f19' ? { ...field, retired: false } : field)),
  },
});

/** Every version of every type that the company has published, a type's newest last. */
export const makeTypes = (): RecordType[] =>
  [...builtIn, ...own]
    .map(make)
    .flatMap((type) => (type.code === 'congress' ? [asBefore(type), { ...type, version: 2 }] : type));

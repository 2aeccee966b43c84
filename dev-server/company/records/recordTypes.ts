import type { ListItem, RecordType, TypeSpec } from '@/records/definitions/types';
import { makeTypes } from './makeTypes';
import { makeTypeDrafts } from './typeDrafts';

/** What the planning unit has published. */
export interface Definitions {
  /** Another one after each publication. */
  version: number;
  lists: Record<string, ListItem[]>;
  /** Every version of every type, a type's newest last: phones go on sending the one they know. */
  published: RecordType[];
  /** The codes of types that are no longer offered. */
  retired: string[];
  /** Types with changes that wait to be published. Version 0: the type never was. */
  drafts: RecordType[];
  /** By type and line: how many records a month are expected of each rep. */
  targets: Record<string, Record<string, number>>;
  /** By type: grows with everything that is stored for it. */
  revisions: Record<string, number>;
}

/** Whoever has read the type before has to read it again. */
export function touch({ revisions }: Definitions, code: string) {
  revisions[code] = (revisions[code] ?? 0) + 1;
}

/** What a phone gets: the newest version of each type that is offered. */
export const offeredTypes = ({ published, retired }: Definitions): RecordType[] =>
  published.filter(
    ({ code }, at) => !retired.includes(code) && published.findLastIndex((one) => one.code === code) === at,
  );

export function publish(
  definitions: Definitions,
  code: string,
  change = (type: RecordType): RecordType => type,
) {
  const newest = definitions.published.findLast((type) => type.code === code);
  if (!newest) throw new Error(`there is no type ${code}`);
  add(definitions, { ...change(newest), version: newest.version + 1 });
}

function add(definitions: Definitions, type: RecordType) {
  definitions.published.push(type);
  definitions.version += 1;
  touch(definitions, type.code);
}

/** The type as a definition describes it. */
export const described = (type: RecordType, spec: TypeSpec): RecordType => ({
  ...type,
  name: spec.name ?? type.name,
  icon: spec.icon ?? type.icon,
  colour: spec.colour ?? type.colour,
  lines: spec.lines ?? [],
  counts: spec.counts ?? null,
  spec,
});

/** Publishes the changes that wait for it: what the type was named and looked like changes with them. */
export function publishDraft(definitions: Definitions, draft: RecordType) {
  const newest = definitions.published.findLast(({ code }) => code === draft.code);
  definitions.drafts = definitions.drafts.filter((one) => one !== draft);
  add(definitions, { ...described(draft, draft.spec), version: (newest?.version ?? 0) + 1 });
}

export function retire(definitions: Definitions, code: string) {
  definitions.retired.push(code);
  definitions.version += 1;
  touch(definitions, code);
}

export function restore(definitions: Definitions, code: string) {
  definitions.retired = definitions.retired.filter((one) => one !== code);
  definitions.version += 1;
  touch(definitions, code);
}

const list = (labels: Record<string, string>, retired: string[] = []): ListItem[] =>
  Object.entries(labels).map(([key, label]) => ({ key, label, active: !retired.includes(key), tags: [] }));

const lists = {
  nf_kinds: list({
    lecture: 'سخنرانی علمی',
    journal: 'ژورنال‌کلاب',
    booth: 'غرفه در همایش',
    training: 'آموزش کارکنان داروخانه',
    survey: 'نظرسنجی بازار',
    round: 'گراند راند بیمارستان',
    webinar: 'وبینار',
    other: 'سایر',
  }),
  training_kinds: list({
    product: 'دانش محصول',
    selling: 'مهارت فروش',
    disease: 'شناخت بیماری',
    rival: 'شناخت رقبا',
    software: 'کار با نرم‌افزار',
    language: 'زبان تخصصی',
    safety: 'ایمنی دارو و گزارش عوارض',
    law: 'مقررات و اخلاق حرفه‌ای',
    other: 'سایر',
  }),
  cities: list({
    tehran: 'تهران',
    karaj: 'کرج',
    isfahan: 'اصفهان',
    shiraz: 'شیراز',
    mashhad: 'مشهد',
    tabriz: 'تبریز',
    rasht: 'رشت',
    ahvaz: 'اهواز',
    yazd: 'یزد',
    kerman: 'کرمان',
    qom: 'قم',
    hamedan: 'همدان',
    urmia: 'ارومیه',
  }),
  moods: list(
    { warm: 'پرشور', calm: 'آرام', cold: 'بی‌میل', unknown: 'نامشخص' },
    // what was chosen before still has its name
    ['unknown'],
  ),
  leave_kinds: list({ paid: 'استحقاقی', sick: 'استعلاجی', unpaid: 'بی‌حقوق' }),
};

export function makeDefinitions(): Definitions {
  const published = makeTypes();
  return {
    version: 41,
    lists: structuredClone(lists),
    published,
    retired: ['poll'],
    drafts: makeTypeDrafts(published),
    targets: { symposium: { Cardio: 2, CNS: 1 } },
    revisions: {},
  };
}

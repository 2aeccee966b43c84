import type { EditorLevel, ListedType, TypeStatus } from '@/builder/TypeCatalogue';
import type { StepRunStats, TypeDetail } from '@/builder/TypeDetail';
import { isoDay } from '@/core/format';
import { isEmpty } from '@/records/definitions/conditions';
import type { RecordType } from '@/records/definitions/types';
import type { Company } from '../../company/company';
import type { Viewer } from '../../company/people/people';
import { BUILT_IN, COUNTS, catalogue, FAMILIES, liveOf, switchableOf } from './catalogue';
import { changesOf } from './changesOf';
import type { History } from './history';

export const levelOf = ({ person, asRep }: Viewer): EditorLevel =>
  person.role !== 'admin' || asRep ? null : person.builder ? 'builder' : 'admin';

/** A type with everything that is stored for it. */
export function storedType({ definitions }: Company, code: string) {
  const versions = definitions.published.filter((type) => type.code === code);
  const draft = definitions.drafts.find((type) => type.code === code);
  const latest = versions.at(-1);
  const type = latest ?? draft;
  const isRetired = definitions.retired.includes(code);
  const status: TypeStatus = isRetired ? 'retired' : latest ? 'published' : 'draft';
  return type && { type, latest, draft, versions, status };
}

export type StoredType = NonNullable<ReturnType<typeof storedType>>;

const recordsOf = ({ records, visits }: Company, { code }: RecordType): Record<string, unknown>[] => [
  ...records.filter(({ body }) => body.type === code).map(({ body }) => body.values),
  ...visits.filter(({ type_code }) => type_code === code).map(() => ({})),
];

const familyName = ({ base }: RecordType) => FAMILIES[base] ?? base;

export function listedType(company: Company, { type, latest, draft, status }: StoredType): ListedType {
  const { code, name, icon, colour, lines } = type;
  return {
    code,
    name,
    icon,
    colour,
    lines,
    status,
    class: type.class,
    family: familyName(type),
    version: latest?.version ?? 0,
    draft: !!draft,
    records: recordsOf(company, type).length,
  };
}

export const revOf = ({ definitions }: Company, code: string) => `r${definitions.revisions[code] ?? 0}`;

export function detailOf(company: Company, stored: StoredType, viewer: Viewer, history: History): TypeDetail {
  const { type, latest, draft, versions, status } = stored;
  const { code, base } = type;
  const { targets } = company.definitions;
  const events = history.of(code);
  const published = (version: number) =>
    events.find((event) => event.version === version) ?? { by: 'system', at: '2026-01-01T08:00:00' };
  const level = levelOf(viewer);
  const keys = new Set(versions.flatMap(({ spec }) => spec.fields.map(({ key }) => key)));
  const values = recordsOf(company, type);
  return {
    type: {
      code,
      base,
      status,
      class: type.class,
      name: type.name,
      family: familyName(type),
      version: latest?.version ?? 0,
      lines: type.lines,
      counts: latest?.counts ?? null,
      draft: !!draft,
    },
    spec: latest?.spec ?? null,
    draft: draft?.spec ?? null,
    rev: revOf(company, code),
    can_edit: level !== null,
    level,
    may_count:
      type.class === 'request' || base === 'leave' ? [null] : [null, ...(base in COUNTS ? [base] : ['nf'])],
    ...(type.class === 'event' && { targets: targets[code] ?? {} }),
    rule_key: `type.${code}`,
    used: Object.fromEntries(
      [...keys]
        .map((key) => [key, values.filter((one) => !isEmpty(one[key])).length] as const)
        .filter(([, count]) => count > 0),
    ),
    reserved: [...keys],
    switchable: switchableOf(base),
    live: base === 'event' ? {} : liveOf(base),
    llm: Object.fromEntries(
      type.spec.steps.filter(({ step }) => step === 'llm').map(({ id }) => [id, runsOf(company, type)]),
    ),
    versions: versions
      .map(({ version, spec }, at) => {
        const { by, at: when } = published(version);
        // the oldest summaries are kept as texts
        const changes = at === 0 ? null : JSON.stringify(changesOf(versions[at - 1]?.spec, spec));
        return { version, changes, by, at: when };
      })
      .reverse(),
    history: events,
    fixed_type: BUILT_IN.includes(code),
  };
}

export const AI_LIMIT = 40;

function runsOf({ records }: Company, { code }: RecordType): StepRunStats {
  const runs = records
    .filter(({ body }) => body.type === code)
    .flatMap((record) => (record.runs ?? []).map((run) => ({ record, run })));
  return {
    today: AI_LIMIT,
    limit: AI_LIMIT,
    days: [{ day: isoDay(), counts: { ok: 12, invalid: 1, queued: runs.length } }],
    last: [
      ...runs.map(({ record, run }) => ({ id: run.id, record_id: record.id, status_fa: 'در صف' })),
      { id: 90, record_id: 7001, error: 'پاسخ هوش مصنوعی خوانده نشد.', status_fa: 'رد شد' },
    ],
  };
}

/** The kinds of fields that settings may name: the app offers no others. */
export function wrongKind({ fields, steps }: RecordType['spec']): string | undefined {
  for (const { step, settings } of steps) {
    const def = catalogue.find(({ code }) => code === step);
    for (const { key, kind, kinds, label } of def?.settings ?? []) {
      if ((kind !== 'field' && kind !== 'fields') || kinds.length === 0) continue;
      const named = [settings?.[key] ?? []].flat();
      if (fields.some((field) => named.includes(field.key) && !kinds.includes(field.kind)))
        return `نوع فیلدی که برای «${label}» انتخاب شده است با آن نمی‌خواند.`;
    }
  }
  return undefined;
}

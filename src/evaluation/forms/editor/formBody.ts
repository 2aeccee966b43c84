import { readPoints } from '@/core/controls';
import type { EvalForm, EvalFormBody } from '@/evaluation/EvalForm';
import type { CriterionRow, FormDraft, LevelRow } from './FormDraft';

const keyOf = ({ key }: { key?: string }) => (key === undefined ? {} : { key });

/** Rows that were left empty don't count. */
const named = (criteria: readonly CriterionRow[]) =>
  criteria.map((one) => ({ ...one, label: one.label.trim() })).filter(({ label }) => label);

/** The lowest level has no floor of its own. */
const levelsOf = (levels: readonly LevelRow[]) =>
  levels.map(({ floor, label }, at): [number | null, string] => [
    at === levels.length - 1 ? 0 : readPoints(floor),
    label.trim(),
  ]);

/** What is saved of a form without problems. */
export const formBody = ({ code, title, line, ctype, dims, levels }: FormDraft): EvalFormBody => ({
  code,
  title: title.trim(),
  line,
  ctype,
  spec: {
    dims: dims.map((dim) => ({
      ...keyOf(dim),
      label: dim.label.trim(),
      weight: readPoints(dim.weight) ?? 0,
      criteria: named(dim.criteria).map((one) => ({ ...keyOf(one), label: one.label })),
    })),
    levels: levelsOf(levels).map(([floor, label]) => [floor ?? 0, label]),
  },
});

/** The version that a save would make, as far as it can be drawn already. */
export const previewOf = (
  { title, version, dims, levels }: FormDraft,
  titleBefore: string,
): Pick<EvalForm, 'title' | 'version' | 'spec'> => ({
  title: title.trim() || titleBefore || 'فرم ارزیابی ویزیت',
  version: version + 1,
  spec: {
    scale: [1, 5],
    dims: dims.map(({ id, key = id, label, weight, criteria }) => ({
      key,
      label: label.trim() || 'بعد بی‌نام',
      weight: readPoints(weight) ?? 0,
      criteria: named(criteria).map((one) => ({ key: one.key ?? one.id, label: one.label })),
    })),
    levels: levelsOf(levels).filter((level): level is [number, string] => level[0] !== null && !!level[1]),
  },
});

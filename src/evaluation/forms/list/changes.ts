import { fa } from '@/core/format';
import type { EvalDimension, EvalFormVersion } from '@/evaluation/EvalForm';
import { levelTexts } from './levelTexts';

type Version = Pick<EvalFormVersion, 'title' | 'spec'>;

/** What the newer version of a form changed, line by line. Parts are known by their keys; their order doesn't count. */
export function changes(older: Version, newer: Version): string[] {
  const lines: string[] = [];
  if (older.title !== newer.title) lines.push(`عنوان از «${older.title}» به «${newer.title}» تغییر کرد.`);
  for (const dim of newer.spec.dims) {
    const before = older.spec.dims.find(({ key }) => key === dim.key);
    if (before) lines.push(...dimChanges(before, dim));
    else
      lines.push(`بعد «${dim.label}» با وزن ${fa(dim.weight)} و ${fa(dim.criteria.length)} معیار اضافه شد.`);
  }
  for (const { key, label } of older.spec.dims)
    if (!newer.spec.dims.some((dim) => dim.key === key)) lines.push(`بعد «${label}» حذف شد.`);
  const [levelsBefore, levelsNow] = [older, newer].map(({ spec }) => levelTexts(spec).join('، '));
  if (levelsBefore !== levelsNow) lines.push(`سطح‌ها از «${levelsBefore}» به «${levelsNow}» تغییر کرد.`);
  return lines;
}

function dimChanges(older: EvalDimension, { label, weight, criteria }: EvalDimension): string[] {
  const lines: string[] = [];
  if (older.label !== label) lines.push(`نام بعد «${older.label}» به «${label}» تغییر کرد.`);
  if (Number(older.weight) !== Number(weight))
    lines.push(`وزن «${label}» از ${fa(older.weight)} به ${fa(weight)} رسید.`);
  for (const one of criteria) {
    const before = older.criteria.find(({ key }) => key === one.key);
    if (!before) lines.push(`معیار «${one.label}» به «${label}» اضافه شد.`);
    else if (before.label !== one.label)
      lines.push(`معیار «${before.label}» در «${label}» به «${one.label}» تغییر کرد.`);
  }
  for (const one of older.criteria)
    if (!criteria.some(({ key }) => key === one.key))
      lines.push(`معیار «${one.label}» از «${label}» حذف شد.`);
  return lines;
}

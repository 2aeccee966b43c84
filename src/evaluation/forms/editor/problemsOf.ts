import { readPoints } from '@/core/controls';
import { fa, round2 } from '@/core/format';
import { type FormDraft, LIMITS } from './FormDraft';
import { isShare } from './points';

/** How far the weights together may be from 100: a third of it has no exact share. */
const TOLERANCE = 0.01;

export const weightSum = ({ dims }: FormDraft): number =>
  dims.reduce((sum, { weight }) => sum + (readPoints(weight) ?? 0), 0);

export const isWhole = (sum: number): boolean => Math.abs(sum - 100) <= TOLERANCE;

const named = (label: string, at: number) => (label.trim() ? `«${label.trim()}»` : fa(at + 1));

/** What keeps the form from being saved, in the order in which it stands on the screen. */
export function problemsOf(draft: FormDraft): string[] {
  const { dims, levels } = draft;
  const problems: string[] = [];
  if (!dims.length || dims.length > LIMITS.dims) problems.push('فرم باید ۱ تا ۱۰ بعد داشته باشد.');
  for (const [at, { label, weight, criteria }] of dims.entries()) {
    const name = named(label, at);
    const count = criteria.filter((one) => one.label.trim()).length;
    if (!label.trim()) problems.push(`بعد ${fa(at + 1)} نام ندارد.`);
    if (!isShare(readPoints(weight))) problems.push(`وزن بعد ${name} باید بیشتر از ۰ و تا ۱۰۰ باشد.`);
    if (count < 1 || count > LIMITS.criteria) problems.push(`بعد ${name} باید ۱ تا ۸ معیار داشته باشد.`);
  }
  const sum = weightSum(draft);
  if (!isWhole(sum)) problems.push(`جمع وزن‌ها باید ۱۰۰ باشد (اکنون ${fa(round2(sum))}).`);

  if (levels.length < LIMITS.fewestLevels || levels.length > LIMITS.levels)
    problems.push('فرم باید ۲ تا ۶ سطح عملکرد داشته باشد.');
  const floors = levels.slice(0, -1).map(({ floor }) => readPoints(floor));
  for (const [at, { label }] of levels.entries()) {
    if (!label.trim()) problems.push(`سطح ${fa(at + 1)} نام ندارد.`);
    if (at < floors.length && !isShare(floors[at] ?? null))
      problems.push(`حد سطح ${named(label, at)} باید بیشتر از ۰ و تا ۱۰۰ باشد.`);
  }
  if (floors.every(isShare) && floors.some((floor, at) => at > 0 && floor >= (floors[at - 1] ?? 0)))
    problems.push('حد سطح‌ها باید از بالا به پایین کم شود.');
  return problems;
}

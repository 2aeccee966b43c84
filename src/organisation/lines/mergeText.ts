import { fa } from '@/core/format';
import { type ProductLine, wholeLine } from '../ProductLine';

/** What becomes of a line that is merged into another. */
export function mergeText(line: ProductLine, target: string): string {
  const { name, reps, rules } = wholeLine(line);
  return [
    `لاین «${name}» حذف و در «${target}» ادغام می‌شود.`,
    `${fa(reps ?? 0)} مدرپ آن، دوره‌ها، دوره‌ای گریدینگ، فرم‌های ارزیابی و فهرست محصولاتش نام «${target}» را می‌گیرند.`,
    rules
      ? `از ${fa(rules)} قاعده ویژه آن، هر کدام که «${target}» ندارد به آن می‌رود؛ بقیه کنار می‌رود و مقدار «${target}» می‌ماند.`
      : 'قاعده ویژه‌ای ندارد؛ مدرپ‌هایش قواعد لاین مقصد را می‌گیرند.',
    'این کار برگشت ندارد.',
  ].join('\n');
}

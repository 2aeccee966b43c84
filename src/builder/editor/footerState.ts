import { fa } from '@/core/format';
import type { SpecFinding } from '../spec/checkSpec';
import type { TypeOfDetail } from '../TypeDetail';

export interface FooterState {
  title: string;
  tone: 'red' | 'amber' | 'ink' | 'muted';
  text: string;
}

interface Work {
  type: Pick<TypeOfDetail, 'version'>;
  error: string | undefined;
  isChanged: boolean;
  findings: readonly SpecFinding[];
  hasDraft: boolean;
}

/** How the work on a type stands. */
export function footerState({ type, error, isChanged, findings, hasDraft }: Work): FooterState {
  const { version } = type;
  if (error) return { title: 'ذخیره نشد', tone: 'red', text: error };
  const [first, ...others] = findings;
  if (isChanged && first) {
    const more = others.length > 0 ? ` (و ${fa(others.length)} مورد دیگر)` : '';
    return { title: 'پیش از ذخیره', tone: 'amber', text: `${first.text}${more}` };
  }
  if (isChanged)
    return {
      title: 'ذخیره نشده',
      tone: 'amber',
      text: 'تغییر‌ها تا «ذخیره پیش‌نویس» فقط روی همین صفحه است.',
    };
  if (hasDraft)
    return {
      title: 'پیش‌نویس ذخیره شده',
      tone: 'ink',
      text: version
        ? `فرم‌ها هنوز نسخه ${fa(version)} را به کار می‌برند؛ با انتشار، نسخه ${fa(version + 1)} از همان لحظه به کار می‌رود.`
        : 'این نوع هنوز منتشر نشده است و برای ثبت پیشنهاد نمی‌شود.',
    };
  return {
    title: 'بدون تغییر',
    tone: 'muted',
    text: `نسخه ${fa(version)} به کار می‌رود؛ هر تغییر نخست پیش‌نویس می‌شود.`,
  };
}

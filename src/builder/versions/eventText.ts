import { fa } from '@/core/format';
import type { TypeCatalogue } from '../TypeCatalogue';
import type { TypeEvent } from '../TypeDetail';

const TEXTS: Partial<Record<string, string>> = {
  draft: 'پیش‌نویس ذخیره شد',
  discarded: 'پیش‌نویس کنار گذاشته شد',
  retired: 'بازنشسته شد',
  restored: 'برگردانده شد',
  builtin_skipped: 'تعریف تازه‌ای با برنامه آمد و به کار نرفت، چون این نوع اینجا تغییر کرده است',
};

/** What was done to a type. */
export function eventText(
  { what, detail, version }: TypeEvent,
  { templates, types }: Pick<TypeCatalogue, 'templates' | 'types'>,
): string {
  switch (what) {
    case 'created': {
      const from = [...templates, ...types].find(({ code }) => code === detail);
      return from ? `از روی «${from.name}» ساخته شد` : 'ساخته شد';
    }
    case 'published':
      return `نسخه ${fa(version)} منتشر شد`;
    case 'installed':
      return `نسخه ${fa(version)} با خود برنامه آمد`;
    default:
      return TEXTS[what] ?? what;
  }
}

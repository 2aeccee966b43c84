import { fa } from '@/core/format';
import type { AutoDecision } from './types';

/** What the reversal of the decision brings about, for the question before it. */
export function reverseEffect({ kind, kind_fa, ref_id, rep }: AutoDecision): string {
  const to = `به ${rep?.name || 'مدرپ'}`;
  switch (kind) {
    case 'visit':
      return `ویزیت #${fa(ref_id)} رد و نامعتبر می‌شود و ${to} اطلاع داده می‌شود.`;
    case 'month':
      return `تأیید برنامه برداشته می‌شود و برنامه برای اصلاح ${to} برمی‌گردد؛ به او اطلاع داده می‌شود.`;
    case 'selection':
      return `تأیید انتخاب پزشکان دوره برداشته می‌شود و انتخاب برای اصلاح ${to} برمی‌گردد؛ به او اطلاع داده می‌شود.`;
    case 'selection_change':
      return `این تغییر پزشک دوره برگردانده می‌شود و ${to} اطلاع داده می‌شود.`;
    default:
      return `این ${kind_fa || 'مورد'} رد می‌شود و ${to} اطلاع داده می‌شود.`;
  }
}

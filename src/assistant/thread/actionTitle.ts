import { addDays, fa, isoDay, jdate } from '@/core/format';
import type { ChatAction } from '../conversation/types';

function dayName(days: number): string {
  if (days === 0) return 'امروز';
  return days === 1 ? 'فردا' : jdate(addDays(isoDay(), days), true);
}

/** What the button of an offered action says. */
export function actionTitle(offer: ChatAction): string {
  if (offer.type !== 'add_followup') {
    const { label, days } = offer;
    return `📅 ${label || 'افزودن به برنامه'}${days == null ? '' : `: ${dayName(days)}`}`;
  }
  const { action, due_days } = offer;
  return `➕ پیگیری${action ? `: ${action}` : ''}${due_days == null ? '' : ` (${fa(due_days)} روز)`}`;
}

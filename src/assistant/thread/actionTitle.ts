import { addDays, fa, jdate } from '@/core/format';
import type { ChatAction } from '../conversation/types';

function dayName(days: number, today: string): string {
  if (days === 0) return 'امروز';
  return days === 1 ? 'فردا' : jdate(addDays(today, days), true);
}

/** What the button of an offered action says. */
export function actionTitle(offer: ChatAction, today: string): string {
  if (offer.type !== 'add_followup') {
    const { label, days } = offer;
    return `📅 ${label || 'افزودن به برنامه'}${days == null ? '' : `: ${dayName(days, today)}`}`;
  }
  const { action, due_days } = offer;
  return `➕ پیگیری${action ? `: ${action}` : ''}${due_days == null ? '' : ` (${fa(due_days)} روز)`}`;
}

import { fa } from '@/core/format';
import { Banner } from '@/core/status';
import type { EvaluationRow } from '../types';

export const unreadOf = (rows: readonly EvaluationRow[]): number =>
  rows.filter(({ ack_at }) => !ack_at).length;

/** Asks the viewer to read what they were evaluated with. */
export function Unread({ rows }: { rows: readonly EvaluationRow[] }) {
  const n = unreadOf(rows);
  if (n === 0) return null;
  return (
    <Banner tone="amber" icon="eye-check-outline">
      {`${fa(n)} ارزیابی منتظر تأیید شماست؛ ${n > 1 ? 'هر یک را' : 'آن را'} باز کنید، بخوانید و «خواندم و تأیید می‌کنم» را بزنید.`}
    </Banner>
  );
}

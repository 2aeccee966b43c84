import { useToday } from '@/core/clock';
import { Card, CardHeader } from '@/core/layout';
import { FollowupRow, type FollowupTask, latenessOf } from '@/customers/followups';

const SHOWN = 3;

/** What the rep has promised for today or before. */
export function DueFollowups({ rows }: { rows: readonly FollowupTask[] }) {
  const today = useToday();
  const due = rows.filter((task) => latenessOf(task, today) >= 0);
  if (due.length === 0) return null;
  const shown = due.slice(0, SHOWN);
  return (
    <Card>
      <CardHeader title="پیگیری‌های سررسیدشده" n={due.length} href="/rep/followups" />
      {shown.map((task, at) => (
        <FollowupRow key={task.id} f={task} showDue={false} last={at === shown.length - 1} />
      ))}
    </Card>
  );
}

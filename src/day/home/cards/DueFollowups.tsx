import { Card, CardHeader } from '@/core/layout';
import { figure } from '@/core/reads';
import { FollowupRow, type FollowupTask } from '@/customers/followups';

const SHOWN = 3;

/** What the rep has promised for today or before. */
export function DueFollowups({ rows }: { rows: readonly FollowupTask[] }) {
  // one that the server calls neither late nor early is due
  const due = rows.filter(({ late }) => (figure(late) ?? 0) >= 0);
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

import { View } from 'react-native';
import { useToday } from '@/core/clock';
import { ago, jdate } from '@/core/format';
import { Card, CardHeader, ListRow } from '@/core/layout';
import { Badge, Empty } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { FollowupTask } from '@/customers/followups';

interface OpenFollowupsProps {
  tasks: readonly FollowupTask[];
  onOpen: (task: FollowupTask) => void;
}

/** What the rep still has to do for customers. */
export function OpenFollowups({ tasks, onOpen }: OpenFollowupsProps) {
  return (
    <Card>
      <CardHeader title="پیگیری‌های باز" n={tasks.length} />
      {tasks.length === 0 && <Empty icon="check-circle-outline" text="پیگیری بازی ندارد." />}
      <View>
        {tasks.map((task, at) => (
          <Task key={task.id} task={task} onOpen={() => onOpen(task)} last={at === tasks.length - 1} />
        ))}
      </View>
    </Card>
  );
}

function Task({ task, onOpen, last }: { task: FollowupTask; onOpen: () => void; last: boolean }) {
  const { c } = useTheme();
  const today = useToday();
  const due = (task.due ?? '').slice(0, 10);
  const isLate = due !== '' && due < today;
  return (
    <ListRow
      title={task.action}
      meta={
        <T v="small" muted>
          {`${task.customer?.title ?? ''} · سررسید ${jdate(due)}`}
          {isLate && <T v="small" color={c.red}>{` | ${ago(due, today)}`}</T>}
        </T>
      }
      end={isLate && <Badge tone="red" label="معوق" />}
      onPress={onOpen}
      last={last}
    />
  );
}

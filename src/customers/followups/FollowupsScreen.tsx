import type { ReactNode } from 'react';
import { fa } from '@/core/format';
import { Card, CardHeader, Columns, Screen } from '@/core/layout';
import { useApi } from '@/core/reads';
import { Badge, Empty, QueryView } from '@/core/status';
import { FollowupRow } from './FollowupRow';
import type { Followups, FollowupTask } from './types';

/** What a rep still has to do, and what was done lately. */
export function FollowupsScreen() {
  const read = useApi<Followups>('/followups');
  return (
    <Screen refreshing={read.isRefetching} onRefresh={read.refetch}>
      <QueryView q={read}>
        {(tasks) => {
          const open = tasks.open ?? [];
          const late = open.filter((task) => (task.late ?? 0) > 0).length;
          return (
            <Columns>
              <TaskCard
                title="باز"
                tasks={open}
                end={late > 0 && <Badge tone="red" label={`${fa(late)} با تأخیر`} />}
                none={<Empty icon="check-all" text="پیگیری بازی ندارید." />}
              />
              <TaskCard title="اخیراً انجام‌شده" tasks={tasks.done ?? []} none={<Empty text="—" />} />
            </Columns>
          );
        }}
      </QueryView>
    </Screen>
  );
}

interface TaskCardProps {
  title: string;
  tasks: readonly FollowupTask[];
  end?: ReactNode;
  /** Stands where there is no task. */
  none: ReactNode;
}

function TaskCard({ title, tasks, end, none }: TaskCardProps) {
  return (
    <Card>
      <CardHeader title={title} n={tasks.length} end={end} />
      {tasks.length === 0 && none}
      {tasks.map((task, at) => (
        <FollowupRow key={task.id} f={task} last={at === tasks.length - 1} />
      ))}
    </Card>
  );
}

import { StyleSheet } from 'react-native';
import { api, path } from '@/core/client';
import { useFailToast } from '@/core/done';
import { Row } from '@/core/layout';
import { useAction } from '@/core/reads';
import { Icon, T } from '@/core/text';
import { useToast } from '@/core/toast';
import { RunCard } from './RunCard';
import type { RunAnswer } from './types';
import { useAiRuns } from './useAiRuns';
import { isWaiting } from './watch';

export interface AiRunsProps {
  /** The record's id. */
  rid: number;
  /** What else shows the record: it is read again with it, every path that begins so. */
  invalidate?: readonly string[];
  /** Shows nothing, and goes on watching. */
  hidden?: boolean;
}

/** What the AI makes of a record: notes, and values to take into it. */
export function AiRuns({ rid, invalidate = [], hidden }: AiRunsProps) {
  const toast = useToast();
  const fail = useFailToast();
  const paths = [path('records', rid), ...invalidate];
  const runs = useAiRuns(rid, paths);
  const change = useAction(
    ({ run, answer }: { run: number; answer: RunAnswer }) =>
      api.post<{ message: string }>(path('records', rid, 'ai', run, answer)),
    { invalidate: paths, untilRead: true, onSuccess: ({ message }) => toast(message) },
  );
  if (hidden) return null;
  return runs.map((run) =>
    isWaiting(run) ? (
      <Row key={run.id}>
        <Icon name="robot-outline" />
        <T v="small" muted style={styles.text}>
          {`${run.status_fa}: پس از تحلیل، نتیجه همین‌جا می‌آید.`}
        </T>
      </Row>
    ) : (
      <RunCard
        key={run.id}
        run={run}
        sending={change.isPending ? change.variables?.answer : undefined}
        onAnswer={(answer) => change.mutate({ run: run.id, answer }, { onError: fail })}
      />
    ),
  );
}

const styles = StyleSheet.create({ text: { flex: 1 } });

import { View } from 'react-native';
import { useSteps } from '@/core/data';
import { Empty } from '@/core/status';
import type { EvaluationRow } from '../types';
import { EvalItem, type EvalMode } from './EvalItem';

interface EvalListProps {
  rows: readonly EvaluationRow[];
  mode: EvalMode;
  dim?: string | null;
  empty?: string;
}

/** Evaluations that concern one person: few enough to stand in a card. */
export function EvalList({ rows, mode, dim, empty = 'موردی نیست.' }: EvalListProps) {
  const drawn = useSteps(rows.length);
  if (rows.length === 0) return <Empty icon="account-star-outline" text={empty} />;
  return (
    <View>
      {rows.slice(0, drawn).map((row, at) => (
        <EvalItem key={row.id} row={row} mode={mode} dim={dim} last={at === rows.length - 1} />
      ))}
    </View>
  );
}

import { Badge } from '@/core/status';
import type { ToneName } from '@/core/theme';
import type { PlanStateName } from '../PlanEntry';

const TONES: Readonly<Record<PlanStateName, ToneName>> = {
  planned: 'blue',
  done: 'green',
  missed: 'red',
  cancelled: 'neutral',
};

interface StateBadgeProps {
  state: PlanStateName;
  kind?: string | null;
  /** The company's names. */
  states: Readonly<Record<string, string>>;
}

/** What has become of an item. What is still planned says nothing, nor does a leave that is over. */
export function StateBadge({ state, kind, states }: StateBadgeProps) {
  if (state === 'planned' || (state === 'done' && kind === 'leave')) return null;
  return <Badge label={states[state] ?? state} tone={TONES[state]} />;
}

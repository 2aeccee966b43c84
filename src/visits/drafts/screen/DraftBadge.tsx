import { Badge } from '@/core/status';
import type { ToneName } from '@/core/theme';
import type { DraftState } from '../types';

const STATES: Record<DraftState, [label: string, tone: ToneName]> = {
  draft: ['پیش‌نویس', 'neutral'],
  queued: ['در صف ارسال', 'amber'],
  sending: ['در حال ارسال…', 'blue'],
  refused: ['ارسال نشد', 'red'],
};

/** How far a visit has got that is on the phone alone. */
export function DraftBadge({ state }: { state: DraftState }) {
  const [label, tone] = STATES[state];
  return <Badge label={label} tone={tone} />;
}

import { Badge } from '@/core/status';
import type { ToneName } from '@/core/theme';
import type { MadeVisit } from '../madeVisits';
import type { DraftState } from '../types';

type State = DraftState | MadeVisit['state'];

const STATES: Record<State, [label: string, tone: ToneName]> = {
  draft: ['پیش‌نویس', 'neutral'],
  queued: ['در صف ارسال', 'amber'],
  sending: ['در حال ارسال…', 'blue'],
  refused: ['ارسال نشد', 'red'],
  stored: ['انجام شد', 'green'],
};

/** How far a visit has got that the server doesn't know, or that the page doesn't show yet. */
export function DraftBadge({ state }: { state: State }) {
  const [label, tone] = STATES[state];
  return <Badge label={label} tone={tone} />;
}

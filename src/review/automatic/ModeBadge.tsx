import { Badge } from '@/core/status';
import type { ToneName } from '@/core/theme';
import type { AutoDecision } from './types';

const MODE_TONE: Partial<Record<string, ToneName>> = { auto: 'teal', notice: 'blue', manager: 'neutral' };

/** How far the rule may decide by itself. */
export const ModeBadge = ({ a: { mode, mode_fa } }: { a: AutoDecision }) => (
  <Badge label={mode_fa} tone={MODE_TONE[mode]} />
);

import { fa } from '@/core/format';
import { Banner } from '@/core/status';
import type { ScoreSummary } from '../types';
import { weakest } from './figures';

/** Where there is most to gain. */
export function Weakest({ stats, who }: { stats: ScoreSummary; who: string }) {
  const found = weakest(stats);
  if (!found) return null;
  return (
    <Banner tone="amber" icon="target">
      {`بیشترین جای رشد ${who}: ${found.label} (${fa(Math.round(found.pct))}٪)`}
    </Banner>
  );
}

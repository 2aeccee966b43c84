import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T, type Variant } from '@/core/text';
import { DEFAULT_LEVELS, levelOf, type ScoreLevel } from './levels';
import { scoreTone } from './tones';

interface ScoreTotalProps {
  /** Out of 100. */
  total: number | null | undefined;
  /** Looked up when it isn't given; an empty one shows no badge. */
  level?: string | null;
  /** The highest first. */
  levels?: readonly ScoreLevel[];
  size?: Variant;
}

export function ScoreTotal({ total, level, levels = DEFAULT_LEVELS, size = 'num' }: ScoreTotalProps) {
  if (total == null)
    return (
      <T v="small" muted>
        بدون امتیاز
      </T>
    );
  const label = level ?? levelOf(levels, total);
  return (
    <Row wrap>
      <T>
        {/* the total stands before the slash */}
        {'\u2066'}
        <T v={size === 'small' ? 'body' : size} bold>
          {fa(total)}
        </T>
        <T v="small" muted>
          {' / ۱۰۰'}
        </T>
        {'\u2069'}
      </T>
      {label ? <Badge label={label} tone={scoreTone(total, levels)} /> : null}
    </Row>
  );
}

import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { rows } from '@/core/reads';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { isRedFlag } from './flagScore';

interface FlagsProps {
  flags: readonly string[] | null | undefined;
  /** How many show; the others are counted. */
  max?: number;
}

/** What is wrong with a rep's figures. */
export function Flags({ flags, max = 2 }: FlagsProps) {
  const all = rows(flags);
  if (all.length === 0) return <T muted>—</T>;
  return (
    <Row wrap gap={4}>
      {all.slice(0, max).map((flag) => (
        <Badge key={flag} label={flag} tone={isRedFlag(flag) ? 'red' : 'amber'} />
      ))}
      {all.length > max && (
        <T v="xs" muted>
          {`+${fa(all.length - max)}`}
        </T>
      )}
    </Row>
  );
}

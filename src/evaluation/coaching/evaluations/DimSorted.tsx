import { TextLink } from '@/core/controls';
import { Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';

interface DimSortedProps {
  dim: string | null;
  clear: () => void;
}

/** Says by what the list below is sorted. */
export function DimSorted({ dim, clear }: DimSortedProps) {
  if (dim === null) return null;
  return (
    <Row wrap>
      <T v="small" muted>
        به ترتیب امتیاز
      </T>
      <Badge label={`«${dim}»، کمترین اول`} tone="blue" />
      <TextLink label="ترتیب تاریخ" onPress={clear} />
    </Row>
  );
}

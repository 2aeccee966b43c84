import { jdate } from '@/core/format';
import { ListRow, Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import type { MarketInfo } from '@/customers/Customer';
import { useUser } from '@/services/session';

interface MiRowProps {
  m: MarketInfo;
  /** No divider under it. */
  last: boolean;
  date?: boolean;
}

/** A piece of market information. Reps open only their own visits. */
export function MiRow({ m, last, date }: MiRowProps) {
  const { id: user, role } = useUser();
  const { topic, product, detail, created_at, visit_id: visit, rep_id } = m;
  const canOpen = visit && (role !== 'rep' || String(rep_id) === String(user));
  return (
    <ListRow
      last={last}
      href={canOpen ? { pathname: '/visit/[id]', params: { id: visit } } : undefined}
      title={
        <Row wrap>
          <Badge tone="amber" label={topic} />
          {product ? (
            <T v="small" muted ltr>
              {product}
            </T>
          ) : null}
        </Row>
      }
      meta={
        <>
          <T v="small">{detail}</T>
          {date && (
            <T v="xs" muted>
              {jdate(created_at)}
            </T>
          )}
        </>
      }
    />
  );
}

import { ValidBadge } from '@/core/badges';
import { jdate, reactionText } from '@/core/format';
import { Card, CardHeader, ListRow, Row } from '@/core/layout';
import { rows as listed } from '@/core/reads';
import { T } from '@/core/text';
import type { RecentVisit } from '@/services/rep-home';

const SHOWN = 3;

export function RecentVisits({ rows }: { rows: readonly RecentVisit[] }) {
  if (rows.length === 0) return null;
  const shown = rows.slice(0, SHOWN);
  return (
    <Card>
      <CardHeader title="آخرین ویزیت‌ها" href="/visits" />
      {shown.map((visit, at) => (
        <ListRow
          key={visit.id}
          href={`/visit/${visit.id}`}
          last={at === shown.length - 1}
          start={
            <T v="small" muted>
              {jdate(visit.checkin)}
            </T>
          }
          title={visit.customer?.title ?? ''}
          meta={<Contents of={visit} />}
          marks={<ValidBadge v={visit} />}
        />
      ))}
    </Card>
  );
}

function Contents({ of }: { of: RecentVisit }) {
  const products = listed(of.products).join(', ');
  const reaction = reactionText(of);
  if (!products && !reaction) return null;
  return (
    <Row texts gap={4}>
      {products ? (
        <T v="small" muted ltr>
          {products}
        </T>
      ) : null}
      {reaction ? <T v="small" muted>{`· ${reaction}`}</T> : null}
    </Row>
  );
}

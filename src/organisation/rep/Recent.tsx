import { SourceBadge, ValidBadge } from '@/core/badges';
import { when } from '@/core/format';
import { Card, CardHeader, ListRow, Row } from '@/core/layout';
import { rows } from '@/core/reads';
import { Empty } from '@/core/status';
import { T } from '@/core/text';
import type { RepPageData } from './RepPageData';

/** The rep's latest visits. */
export function Recent({ data: { r, recent } }: { data: RepPageData }) {
  const visits = rows(recent);
  return (
    <Card>
      <CardHeader
        title="آخرین ویزیت‌ها"
        href={r.active ? { pathname: '/visits', params: { rep: String(r.id) } } : undefined}
      />
      {visits.length === 0 && <Empty text="ویزیتی ثبت نشده است." />}
      {visits.map((visit, at) => (
        <ListRow
          key={visit.id}
          title={visit.customer?.title || '—'}
          meta={
            <Row wrap>
              <T v="small" muted>
                {when(visit.checkin)}
              </T>
              <SourceBadge s={visit.source} />
              <ValidBadge v={visit} />
            </Row>
          }
          href={{ pathname: '/visit/[id]', params: { id: visit.id } }}
          last={at === visits.length - 1}
        />
      ))}
    </Card>
  );
}

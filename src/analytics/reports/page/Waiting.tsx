import { when } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { Badge, Banner, Loading } from '@/core/status';
import { T } from '@/core/text';
import type { AiReport } from '../AiReport';
import { STATUS_TONE } from '../status';

/** A report that isn't there: not yet, or never. */
export function Waiting({ of: { status, status_fa, created_at, request, error } }: { of: AiReport }) {
  return (
    <Card>
      <Row>
        <Badge label={status_fa} tone={STATUS_TONE[status]} />
        <T v="small" muted>
          {when(created_at)}
        </T>
      </Row>
      <T>{request}</T>
      {status === 'failed' ? (
        <Banner tone="red" icon="alert-circle-outline">
          {error || 'ساخت گزارش ناموفق بود.'}
        </Banner>
      ) : (
        <Loading label="گزارش در حال ساخت است: برنامه‌ریزی، پرس‌وجو از داده‌ها و نوشتن؛ یک تا چند دقیقه. می‌توانید از صفحه بیرون بروید." />
      )}
    </Card>
  );
}

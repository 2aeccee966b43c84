import { useToday } from '@/core/clock';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Badge, Banner } from '@/core/status';
import { T } from '@/core/text';
import {
  type CustomerRef,
  type KeptCustomerRow,
  keptCustomer,
  titleOf,
  useKeptLists,
} from '@/services/customers';
import { useUser } from '@/services/session';
import { visitAgo } from '../visitAgo';

/** What the phone knows of a customer while the server can't be reached. */
export function KeptProfile({ customer }: { customer: CustomerRef }) {
  const { id: user } = useUser();
  const lists = useKeptLists(user);
  const row = lists && keptCustomer(user, customer);
  return (
    <>
      <Banner tone="amber" icon="wifi-off">
        بدون اینترنت؛ آنچه روی گوشی ذخیره شده است. سابقه و جزئیات با برگشتن اینترنت نشان داده می‌شود.
      </Banner>
      <Card>
        <T v="h2" role="heading">
          {row ? titleOf(row) : 'مشتری'}
        </T>
        {row && <KeptFacts of={row} />}
        {lists && !row && (
          <T v="small" muted>
            این مشتری در فهرست ذخیره‌شده روی گوشی نیست.
          </T>
        )}
        <Button
          kind="primary"
          icon="plus"
          title="ثبت ویزیت"
          onPress={() => openPage({ pathname: '/rep/new', params: { customer } })}
        />
      </Card>
    </>
  );
}

function KeptFacts({ of }: { of: KeptCustomerRow }) {
  const today = useToday();
  const { sub, city, address, rank, target, own, last, last_absent } = of;
  return (
    <>
      <T v="small" muted>
        {[sub, city].filter(Boolean).join(' | ')}
      </T>
      {address ? <T v="small">{fa(address)}</T> : null}
      <Row wrap>
        {rank ? <Badge ltr label={fa(rank)} /> : null}
        {target && <Badge tone="blue" label="هدف" />}
        {own && <Badge tone="green" label="در فهرست من" />}
      </Row>
      {own && (
        <T v="small" muted>
          {`آخرین ویزیت: ${last ? visitAgo(last, today, last_absent) : 'ندارد'}`}
        </T>
      )}
    </>
  );
}

import { path } from '@/core/client';
import { Button } from '@/core/controls';
import { Card } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { useApi } from '@/core/reads';
import { type CustomerHead, CustomerPicker, splitRef } from '@/services/customers';
import type { ChatScope } from '../conversation/types';
import type { ChangeScope } from './address';
import { Limits } from './Limits';
import { RepSelect } from './RepSelect';
import { TopicHead } from './TopicHead';

const DAILY =
  'دستیار روزانه برنامه امروز و فردا، پیگیری‌ها، پزشکان عقب‌افتاده، شاخص‌ها و درخواست‌های شما را می‌بیند.';

const customerPath = ({ ctype, cid }: { ctype: string; cid: string }) => path('customers', ctype, cid);

interface TopicProps {
  scope: ChatScope;
  isRep: boolean;
  /** Of what the conversation is about, once the server has named it. */
  label: string | undefined;
  change: ChangeScope;
}

/** What a rep asks about; and for everybody, a conversation about one output of the assistant. */
export function Topic({ scope: { customer, rep, about }, isRep, label, change }: TopicProps) {
  const ref = splitRef(customer);
  const { data } = useApi<CustomerHead>(ref && customerPath(ref));
  const daily = !customer && !rep && !about;
  const title = about ? label : customer ? data?.c.title : 'دستیار روزانه';
  const specialty = data?.c.ctype === 'doctor' && data.c.specialty_fa;
  return (
    <Card>
      <TopicHead title={title} text={specialty || (isRep && daily ? DAILY : null)}>
        {!daily && <Button small title={isRep ? 'دستیار روزانه' : 'کل تیم'} onPress={() => change({})} />}
        {ref && (
          <Button
            small
            title="پرونده مشتری"
            onPress={() => openPage({ pathname: '/customer/[ctype]/[cid]', params: ref })}
          />
        )}
      </TopicHead>
      {isRep ? (
        <CustomerPicker
          label="پرسش درباره یک مشتری (پزشک، داروخانه، مرکز …)"
          placeholder="نام را بنویسید…"
          value={null}
          onChange={(picked) => picked && change({ customer: picked.id })}
        />
      ) : (
        <RepSelect label="پرسش درباره یک مدرپ" value={rep} onChange={(id) => change({ rep: id })} />
      )}
      <Limits isRep={isRep} />
    </Card>
  );
}

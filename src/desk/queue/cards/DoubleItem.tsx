import { Button } from '@/core/controls';
import { fa, ltr, when } from '@/core/format';
import { openPage } from '@/core/navigation';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import type { QueuedDouble } from '../ApprovalsQueue';
import { Head, ItemCard } from './parts';
import { bars } from './texts';

/** A double visit that the viewer has still to evaluate or to confirm: on its own page. */
export function DoubleItem({ item }: { item: QueuedDouble }) {
  const { id, customer, draft, has_form, checkin, duration, products } = item;
  const facts = bars(when(checkin), !!duration && `${fa(duration)} دقیقه`);
  return (
    <ItemCard>
      <Head title={customer?.title} href={`/visit/${id}`} of={item}>
        {draft && <Badge label="پیش‌نویس ارزیابی" tone="amber" />}
      </Head>
      <T v="small" muted>
        {[facts, products?.length ? ltr(products.join(', ')) : ''].filter(Boolean).join(' · ')}
      </T>
      <Button
        small
        kind="primary"
        icon={has_form ? 'clipboard-check-outline' : 'account-check-outline'}
        title={draft ? 'ادامه پیش‌نویس' : has_form ? 'ارزیابی' : 'تأیید حضور'}
        onPress={() => openPage(`/visit/${id}`)}
      />
    </ItemCard>
  );
}

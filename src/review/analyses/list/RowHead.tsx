import { useToday } from '@/core/clock';
import { ago, fa, hm } from '@/core/format';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { AnalysesPage } from '@/review/AnalysisOffer';

const KINDS: Partial<Record<string, string>> = {
  in_person: 'حضوری',
  phone: 'تلفنی',
  data: 'ورود اطلاعات',
};

/** Names the visit of an analysis, and leads to it. */
export function RowHead({ of: { id, customer, checkin, vtype } }: { of: AnalysesPage['rows'][number] }) {
  const { c } = useTheme();
  const today = useToday();
  const facts = [customer?.sub, `${ago(checkin, today)} ${hm(checkin)}`, KINDS[vtype], `ویزیت #${fa(id)}`];
  return (
    <Press role="link" onPress={() => openPage(`/visit/${id}`)}>
      <T v="title" color={c.blue}>
        {customer?.title || '-'}
      </T>
      <T v="small" muted>
        {facts.filter(Boolean).join(' | ')}
      </T>
    </Press>
  );
}

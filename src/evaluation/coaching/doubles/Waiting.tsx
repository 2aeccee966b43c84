import { fa, when } from '@/core/format';
import { Card, CardHeader, ListRow } from '@/core/layout';
import { Badge, type BadgeProps } from '@/core/status';
import type { WaitingDouble } from '../types';

function badgeOf({ draft, has_form }: WaitingDouble): BadgeProps {
  if (draft) return { label: 'پیش‌نویس', tone: 'amber' };
  return has_form ? { label: 'ارزیابی', tone: 'blue' } : { label: 'فقط تأیید حضور' };
}

/** Double visits that the viewer has still to evaluate or to confirm. */
export function Waiting({ rows }: { rows: readonly WaitingDouble[] }) {
  if (rows.length === 0) return null;
  return (
    <Card tone="warn">
      <CardHeader title="منتظر ارزیابی شما" n={rows.length} />
      {rows.map((row, at) => (
        <ListRow
          key={row.id}
          last={at === rows.length - 1}
          href={row.has_form ? `/visit/${row.id}?eval=1` : `/visit/${row.id}`}
          title={row.customer?.title || `ویزیت #${fa(row.id)}`}
          meta={`${row.rep?.name ?? fa(row.rep_id)} | ${when(row.checkin, true)}`}
          marks={<Badge {...badgeOf(row)} />}
        />
      ))}
    </Card>
  );
}

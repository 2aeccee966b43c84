import { Button } from '@/core/controls';
import { fa, when } from '@/core/format';
import { Card, CardHeader, ListRow } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { T } from '@/core/text';
import type { DoubleToConfirm } from '../RepHome';

const SHOWN = 5;

/** Double visits of others that wait for the word of this rep, who went along. */
export function DoublesToConfirm({ rows }: { rows: readonly DoubleToConfirm[] }) {
  if (rows.length === 0) return null;
  const shown = rows.slice(0, SHOWN);
  const more = rows.length - shown.length;
  const evaluates = rows.some(({ has_form }) => has_form);
  return (
    <Card tone="warn">
      <CardHeader
        title={evaluates ? 'دابل ویزیت‌های منتظر ارزیابی شما' : 'دابل ویزیت‌های منتظر تأیید شما'}
        n={rows.length}
      />
      {shown.map(({ id, customer, rep, rep_id, checkin, has_form, draft }, at) => (
        <ListRow
          key={id}
          href={`/visit/${id}`}
          last={at === shown.length - 1}
          title={customer?.title ?? ''}
          meta={`${rep?.name || fa(rep_id)} | ${when(checkin)}`}
          end={
            <Button
              small
              kind={draft ? 'default' : 'primary'}
              title={draft ? 'ادامه پیش‌نویس' : has_form ? 'ارزیابی' : 'تأیید حضور'}
              onPress={() => openPage(`/visit/${id}`)}
            />
          }
        />
      ))}
      {more > 0 && <T v="small" muted>{`و ${fa(more)} ویزیت دیگر؛ از اعلان‌ها هم باز می‌شوند.`}</T>}
    </Card>
  );
}

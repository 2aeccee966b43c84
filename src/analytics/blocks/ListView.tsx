import { View } from 'react-native';
import { fa } from '@/core/format';
import { ListRow } from '@/core/layout';
import { Badge, Empty } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { customerHref, type ListBlock } from '../context';

const SHOWN = 6;

/** Customers who need attention. */
export function ListView({ b: { items, total, drill_params } }: { b: ListBlock }) {
  if (items.length === 0)
    return <Empty icon="check-circle-outline" text="همه پزشکان مهم این بازه ویزیت شده‌اند." />;
  const rows = items.slice(0, SHOWN);
  const left = (total ?? items.length) - rows.length;
  const who = String(drill_params?.top) === '1' ? 'پزشکان A و KOL ویزیت‌نشده' : 'پزشکان هدف ویزیت‌نشده';
  return (
    <View>
      {rows.map(({ ref, badge, title, sub, meta }, at) => (
        <ListRow
          // biome-ignore lint/suspicious/noArrayIndexKey: a doctor stands on the lists of several reps
          key={at}
          title={title}
          meta={[sub, meta].filter(Boolean).join(' · ')}
          start={badge ? <Badge ltr label={badge} tone={badge === 'KOL' ? 'violet' : 'teal'} /> : undefined}
          href={customerHref(ref)}
          last={at === rows.length - 1 && left <= 0}
        />
      ))}
      {left > 0 && (
        <T v="small" muted style={{ paddingTop: space.s3 }}>
          {`و ${fa(left)} پزشک دیگر. «مشاهده رکورد‌ها» همه ${who} این بازه را نشان می‌دهد.`}
        </T>
      )}
    </View>
  );
}

import { StyleSheet, View } from 'react-native';
import { fa, jdate } from '@/core/format';
import { Card, CardHeader } from '@/core/layout';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { OldPlace, PlaceLogRow } from '../Place';

const PLACE_STATUS_FA: Record<string, string> = {
  open: 'منتظر تأیید',
  approved: 'اعمال شد',
  rejected: 'رد شد',
};

/** What was changed of a customer's places and address. */
export function PlaceLog({ rows }: { rows: readonly PlaceLogRow[] }) {
  if (!rows.length) return null;
  return (
    <Card>
      <CardHeader title="سابقه مکان و نشانی" n={rows.length} />
      {rows.map((row) => (
        <View key={row.id} style={styles.row}>
          <T v="small" bold>
            {[jdate(row.created_at), row.by, PLACE_STATUS_FA[row.status] ?? row.status]
              .filter(Boolean)
              .join(' | ')}
          </T>
          <T v="small">{changeText(row)}</T>
          <Old of={row.old?.place ?? row.old?.customer} />
        </View>
      ))}
    </Card>
  );
}

function changeText({ remove, new_kind, new_tag, lat, address, city, note }: PlaceLogRow): string {
  const changes = [
    remove && 'برداشتن یک محل کار',
    new_kind && `محل کار تازه${new_tag ? ` «${new_tag}»` : ''}`,
    lat != null && 'موقعیت تازه',
    address && fa(address),
    city,
  ];
  return `${changes.filter(Boolean).join(' · ')}${note ? ` (${note})` : ''}`;
}

/** What stood there before. */
function Old({ of }: { of: OldPlace | null | undefined }) {
  if (!of) return null;
  const position = of.geo && (of.geo === 'exact' ? 'مکان دقیق' : 'مکان تقریبی');
  return (
    <T v="small" muted>
      {`پیشین: ${[of.address && fa(of.address), of.city, position].filter(Boolean).join(' · ') || '—'}`}
    </T>
  );
}

const styles = StyleSheet.create({ row: { gap: space.s1 } });

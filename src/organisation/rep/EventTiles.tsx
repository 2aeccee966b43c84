import { StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import type { HeldEvents } from './RepPageData';

/** The events that the rep held, and who came. */
export function EventTiles({ rows }: { rows: readonly HeldEvents[] }) {
  const { c } = useTheme();
  if (rows.length === 0) return null;
  return (
    <Card>
      <CardHeader title="رویداد‌های برگزارشده ۳۰ روز" />
      <Row wrap style={styles.tiles}>
        {rows.map(({ type, name, n, invited, came, stayed }) => (
          <View key={type} style={[styles.tile, { backgroundColor: c.surface2 }]}>
            <T v="small" muted numberOfLines={2}>
              {name}
            </T>
            <T v="title">{fa(n)}</T>
            {!!(invited || came) && (
              <T v="xs" muted>
                {`دعوت‌شده ${fa(invited ?? 0)} · آمد ${fa(came ?? 0)} · تا پایان ${fa(stayed ?? 0)}`}
              </T>
            )}
          </View>
        ))}
      </Row>
    </Card>
  );
}

const styles = StyleSheet.create({
  tiles: { alignItems: 'stretch' },
  tile: {
    flexGrow: 1,
    flexBasis: 140,
    minWidth: 140,
    gap: space.s1,
    padding: space.s3,
    borderRadius: radius.sm,
  },
});

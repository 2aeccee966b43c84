import { StyleSheet, View } from 'react-native';
import { fa, ratio } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { figure } from '@/core/reads';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';

/** How many records of a type there are, as `by_type` counts them. */
export interface TypeCountRow {
  type: string;
  name: string;
  n: number;
  target?: number | null;
}

export interface TypeTilesProps {
  rows: readonly TypeCountRow[] | null | undefined;
  title?: string;
}

export function TypeTiles({ rows, title = 'به تفکیک نوع' }: TypeTilesProps) {
  const { c } = useTheme();
  if (!rows?.length) return null;
  return (
    <Card>
      <CardHeader title={title} />
      <Row wrap style={styles.tiles}>
        {rows.map(({ type, name, n, target }) => (
          <View key={type} style={[styles.tile, { backgroundColor: c.surface2 }]}>
            <T v="small" muted numberOfLines={2}>
              {name}
            </T>
            <T v="title">{figure(target) ? ratio(fa(n), fa(target)) : fa(n)}</T>
          </View>
        ))}
      </Row>
    </Card>
  );
}

const styles = StyleSheet.create({
  tiles: { alignItems: 'stretch' },
  tile: { flexGrow: 1, flexBasis: 96, gap: space.s1, padding: space.s3, borderRadius: radius.sm },
});

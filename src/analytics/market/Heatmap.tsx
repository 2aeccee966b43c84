import { StyleSheet, View } from 'react-native';
import { num } from '@/core/format';
import { SideScroll } from '@/core/layout';
import { Press } from '@/core/press';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { MiCell, MiData } from './MiData';
import { tint } from './tint';

const TOPIC = 150;
const COLUMN = 76;

interface HeatmapProps extends Pick<MiData, 'topics' | 'prods' | 'cell' | 'rowtot'> {
  onTopic?: (topic: string) => void;
}

const keyOf = (topic: string, product: string | null) => JSON.stringify([topic, product ?? '']);

/** How often each topic came up with each product; the more, the darker. */
export function Heatmap({ topics, prods, cell, rowtot, onTopic }: HeatmapProps) {
  const { c } = useTheme();
  const counts = new Map(cell.map(({ topic, product, n }: MiCell) => [keyOf(topic, product), n]));
  const largest = Math.max(1, ...cell.map(({ n }) => n ?? 0));
  return (
    <SideScroll width={TOPIC + (prods.length + 1) * COLUMN}>
      <View style={[styles.row, { borderBottomColor: c.line }]}>
        <T v="xs" muted style={styles.topic}>
          موضوع
        </T>
        {prods.map((product) => (
          <T key={product} v="xs" muted center ltr numberOfLines={2} style={styles.column}>
            {product || '—'}
          </T>
        ))}
        <T v="xs" muted center style={styles.column}>
          جمع
        </T>
      </View>
      {topics.map((topic) => (
        <View key={topic} style={[styles.row, { borderBottomColor: c.line2 }]}>
          <Press
            role="button"
            disabled={!onTopic}
            onPress={() => onTopic?.(topic)}
            style={[styles.topic, styles.touch]}
          >
            <T v="small" numberOfLines={1} color={onTopic && c.blue}>
              {topic}
            </T>
          </Press>
          {prods.map((product) => {
            const n = counts.get(keyOf(topic, product)) ?? 0;
            return (
              <View
                key={product}
                role="img"
                aria-label={`${topic} | ${product}: ${num(n)}`}
                style={[styles.cell, n > 0 && { backgroundColor: c.brand.slice(0, 7) + tint(n, largest) }]}
              >
                <T v="small" muted={n === 0}>
                  {n > 0 ? num(n) : '·'}
                </T>
              </View>
            );
          })}
          <T v="small" bold center style={styles.column}>
            {num(rowtot[topic])}
          </T>
        </View>
      ))}
    </SideScroll>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: 45, borderBottomWidth: 1 },
  topic: { width: TOPIC, paddingEnd: 8 },
  touch: { alignSelf: 'stretch', justifyContent: 'center' },
  column: { width: COLUMN, paddingHorizontal: 2 },
  cell: {
    width: COLUMN - 4,
    height: 32,
    marginHorizontal: 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
  },
});

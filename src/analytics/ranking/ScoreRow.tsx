import { StyleSheet, View } from 'react-native';
import { catColor, clamp, Figure } from '@/core/charts';
import { fa } from '@/core/format';
import { Press } from '@/core/press';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { type BiScoreRow, dec, type Id, type ScorecardBlock } from '../context';
import { ScoreDetail } from './ScoreDetail';

interface ScoreRowProps {
  row: BiScoreRow;
  b: ScorecardBlock;
  expanded: boolean;
  last: boolean;
  /** Everything on one line. */
  wide: boolean;
  nameWidth: number;
  onPress: () => void;
  openRep: (id: Id) => void;
}

/** A rep's place and score; a tap tells what it is made of. */
export function ScoreRow({ row, b, expanded, last, wide, nameWidth, onPress, openRep }: ScoreRowProps) {
  const { c } = useTheme();
  const { rep, rank, total, low_sample } = row;
  const score = total == null ? 'ندارد' : `${dec(total)} از ۱۰۰`;
  const name = (
    <View style={wide ? { width: nameWidth } : styles.name}>
      <T v="small" bold numberOfLines={2} maxFontSizeMultiplier={1.1}>
        {rep.name}
      </T>
      {rep.area ? (
        <T v="xs" muted numberOfLines={1}>
          {rep.area}
        </T>
      ) : null}
    </View>
  );
  const badge = low_sample ? <Badge label="نمونه کم" /> : null;
  const bar = <ScoreBar row={row} b={b} height={wide ? 12 : 10} />;
  return (
    <View style={!last && { borderBottomWidth: 1, borderBottomColor: c.line2 }}>
      <Press
        role="button"
        aria-expanded={expanded}
        aria-label={`رتبه ${fa(rank)}، ${rep.name}، امتیاز ${score}${low_sample ? '، نمونه کم' : ''}`}
        onPress={onPress}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      >
        <View style={styles.line}>
          <Figure v="small" muted style={styles.rank}>
            {fa(rank)}
          </Figure>
          {name}
          {wide && <View style={styles.name}>{bar}</View>}
          {wide ? <View style={styles.slot}>{badge}</View> : badge}
          <Figure v="title" tabular muted={!!low_sample} style={styles.score}>
            {dec(total)}
          </Figure>
          <Icon name={expanded ? 'chevron-up' : 'chevron-down'} size={18} />
        </View>
        {!wide && <View style={styles.below}>{bar}</View>}
      </Press>
      {expanded && <ScoreDetail row={row} b={b} openRep={openRep} />}
    </View>
  );
}

interface ScoreBarProps extends Pick<ScoreRowProps, 'row' | 'b'> {
  height: number;
}

/** As long as the score, divided among what it is made of. */
function ScoreBar({ row: { total, contribution }, b: { components, used }, height }: ScoreBarProps) {
  const { c } = useTheme();
  return (
    <View style={[styles.track, { height, backgroundColor: c.line2 }]}>
      <View style={[styles.filled, { width: `${clamp(total ?? 0, 0, 100)}%` }]}>
        {Object.entries(components).map(([key, { mock }], at) => {
          const points = key in used ? (contribution[key] ?? 0) : 0;
          return (
            points > 0 && (
              <View
                key={key}
                style={{
                  flexGrow: points,
                  flexBasis: 0,
                  backgroundColor: catColor(c, at),
                  opacity: mock ? 0.45 : 1,
                }}
              />
            )
          );
        })}
      </View>
    </View>
  );
}

const INDENT = 30;

const styles = StyleSheet.create({
  row: { minHeight: space.tap, justifyContent: 'center', gap: space.s1, paddingVertical: space.s2 },
  pressed: { opacity: 0.7 },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s2 },
  rank: { width: INDENT - space.s2 },
  name: { flex: 1 },
  slot: { width: 64 },
  score: { minWidth: 44 },
  below: { paddingStart: INDENT },
  track: { borderRadius: radius.pill, overflow: 'hidden' },
  filled: { flexDirection: 'row', gap: 2, height: '100%', borderRadius: radius.pill, overflow: 'hidden' },
});

import { StyleSheet, View } from 'react-native';
import { catColor, Swatch } from '@/core/charts';
import { TextLink } from '@/core/controls';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { type BiScoreRow, dec, type Id, type ScorecardBlock } from '../context';

interface ScoreDetailProps {
  row: BiScoreRow;
  b: ScorecardBlock;
  openRep: (id: Id) => void;
}

/** What a score is made of. */
export function ScoreDetail({ row, b: { components, used }, openRep }: ScoreDetailProps) {
  const { c } = useTheme();
  return (
    <View style={styles.box}>
      {Object.entries(components).map(([key, { label, mock }], at) => {
        const counts = key in used;
        return (
          <View key={key} style={[styles.line, !counts && styles.out]}>
            <Swatch color={catColor(c, at)} opacity={mock ? 0.45 : 1} />
            <View style={styles.name}>
              <T v="small">{label}</T>
              {mock && <Badge label="نمایشی" tone="violet" />}
            </View>
            <T v="small" bold style={styles.value}>
              {dec(row.components[key])}
            </T>
            <T v="xs" muted style={styles.points}>
              {counts ? `${dec(row.contribution[key] ?? 0)} امتیاز` : 'بیرون از امتیاز'}
            </T>
          </View>
        );
      })}
      {row.coaching != null && (
        <T v="small" muted>
          {`میانگین ارزیابی ویزیت: ${dec(row.coaching)} از ۱۰۰ (بیرون از امتیاز)`}
        </T>
      )}
      <TextLink label="عملکرد این مدرپ ←" onPress={() => openRep(row.rep.id)} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { maxWidth: 560, gap: space.s2, paddingStart: 30, paddingBottom: space.s3 },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s2 },
  out: { opacity: 0.55 },
  name: { flex: 1 },
  value: { minWidth: 36 },
  points: { width: 88 },
});

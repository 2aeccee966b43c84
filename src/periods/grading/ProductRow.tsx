import { StyleSheet, View } from 'react-native';
import { jdate } from '@/core/format';
import { Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space, type ToneName, useTheme } from '@/core/theme';
import { Choice } from './Choice';
import type { Pick } from './picks';

const TONES: Record<string, ToneName> = {
  'A+': 'green',
  A: 'green',
  'B+': 'blue',
  B: 'blue',
  C: 'amber',
};

interface ProductRowProps {
  product: string;
  pick: Pick;
  /** What it had before. */
  was: Pick;
  scale: readonly string[];
  /** KOL is asked once for the doctor, not here. */
  perDoctor: boolean;
  /** When it was last graded. */
  day?: string | null;
  last: boolean;
  onGrade: (grade: string) => void;
  onKol: () => void;
}

export function ProductRow({ product, pick, was, scale, perDoctor, day, last, ...taps }: ProductRowProps) {
  const { c } = useTheme();
  const isChanged = pick.grade !== was.grade || pick.kol !== was.kol;
  return (
    <View style={[styles.row, !last && { borderBottomWidth: 1, borderBottomColor: c.line2 }]}>
      <Row>
        <T bold ltr numberOfLines={1} style={styles.name}>
          {product}
        </T>
        {isChanged ? (
          <Badge tone="blue" label="تغییر" />
        ) : (
          !!day && <T v="xs" muted>{`آخرین گرید ${jdate(day)}`}</T>
        )}
      </Row>
      <Row wrap>
        {scale.map((grade) => (
          <Choice
            key={grade}
            label={grade}
            tone={TONES[grade] ?? 'blue'}
            on={pick.grade === grade}
            onPress={() => taps.onGrade(grade)}
          />
        ))}
        {!perDoctor && <Choice star label="KOL" tone="violet" on={pick.kol} onPress={taps.onKol} />}
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: space.s2, paddingVertical: space.s3 },
  name: { flex: 1 },
});

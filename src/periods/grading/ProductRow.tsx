import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { evenLines } from '@/core/controls';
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

const KOL = 'KOL';
const KOL_WIDTH = 68;
const widthOf = (label: string) => (label === KOL ? KOL_WIDTH : space.tap);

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
  const room = useWindowDimensions().width - 2 * space.s4;
  const lines = evenLines(perDoctor ? scale : [...scale, KOL], widthOf, room, space.s2);
  const grow = lines.length > 1;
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
      {lines.map((line) => (
        <Row key={line[0]}>
          {line.map((label) =>
            label === KOL ? (
              <Choice
                star
                key={KOL}
                label={label}
                grow={grow}
                tone="violet"
                on={pick.kol}
                onPress={taps.onKol}
              />
            ) : (
              <Choice
                key={label}
                label={label}
                grow={grow}
                tone={TONES[label] ?? 'blue'}
                on={pick.grade === label}
                onPress={() => taps.onGrade(label)}
              />
            ),
          )}
        </Row>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: space.s2, paddingVertical: space.s3 },
  name: { flex: 1 },
});

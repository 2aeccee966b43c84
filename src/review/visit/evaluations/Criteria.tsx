import { StyleSheet, View } from 'react-native';
import { SectionFold } from '@/core/folding';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { Evaluation } from '@/evaluation/Evaluation';
import { Pips } from '@/evaluation/scores';

const TOP = 5;

/** Every criterion with its score; open at first where the companion wrote something beside one. */
export function Criteria({ e: { form, rows, notes } }: { e: Evaluation }) {
  const { c } = useTheme();
  const top = form.spec.scale?.[1] ?? TOP;
  const noted = rows.filter(({ key }) => notes[key]).length;
  return (
    <View style={[styles.part, { borderTopColor: c.line2 }]}>
      <SectionFold last title="امتیاز معیار‌ها" n={noted ? `${fa(noted)} یادداشت` : null} open={noted > 0}>
        {form.spec.dims.map((dim) => (
          <View key={dim.key} style={styles.dim}>
            <T v="small" muted>
              {dim.label}
            </T>
            {rows
              .filter((row) => row.dim === dim.key)
              .map(({ key, label, score }) => (
                <View key={key}>
                  <Row>
                    <T v="small" style={styles.label}>
                      {label}
                    </T>
                    <Pips score={score} top={top} />
                    <T v="xs" muted style={styles.score}>
                      {score ? `${fa(score)} از ${fa(top)}` : '—'}
                    </T>
                  </Row>
                  {notes[key] ? <T v="small" muted>{`«${notes[key]}»`}</T> : null}
                </View>
              ))}
          </View>
        ))}
      </SectionFold>
    </View>
  );
}

const styles = StyleSheet.create({
  part: { borderTopWidth: 1 },
  dim: { gap: space.s2 },
  label: { flex: 1 },
  score: { minWidth: 34 },
});

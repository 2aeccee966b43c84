import { Pressable, StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { ANCHORS } from '@/evaluation/scores';

interface ScoreScaleProps {
  /** The criterion. */
  label: string;
  value: number;
  /** Hears nothing when the chosen score is pressed again. */
  onChange: (score?: number) => void;
}

const SCORES = [1, 2, 3, 4, 5];

export function ScoreScale({ label, value, onChange }: ScoreScaleProps) {
  const { c } = useTheme();
  return (
    <View role="radiogroup" aria-label={label} style={styles.row}>
      {SCORES.map((score) => {
        const isChosen = score === value;
        return (
          <Pressable
            key={score}
            role="radio"
            aria-checked={isChosen}
            aria-label={`${fa(score)}: ${ANCHORS[score]}`}
            onPress={() => onChange(isChosen ? undefined : score)}
            style={[
              styles.score,
              isChosen
                ? { borderColor: c.blue, backgroundColor: c.blue }
                : score < value
                  ? { borderColor: c.blueSoft, backgroundColor: c.blueSoft }
                  : { borderColor: c.line, backgroundColor: c.surface },
            ]}
          >
            <T v="title" bold={isChosen} color={isChosen ? c.onBlue : score < value ? c.blue : c.ink}>
              {fa(score)}
            </T>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s2 },
  score: {
    flex: 1,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.sm,
  },
});

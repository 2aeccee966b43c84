import { StyleSheet, View } from 'react-native';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { type AnswerLine, answerLines } from './answerLines';

/** What the assistant or the support bot wrote. */
export function AnswerText({ text }: { text: string }) {
  return (
    <View style={styles.lines}>
      {answerLines(text).map((line, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the same line may come twice
        <Line key={index} line={line} />
      ))}
    </View>
  );
}

function Line({ line }: { line: AnswerLine }) {
  const { c } = useTheme();
  if (line.kind === 'blank') return <View style={styles.blank} />;
  if (line.kind === 'plain')
    return (
      <T selectable bold={line.heading}>
        {line.text}
      </T>
    );
  // The mark puts the point after the number as a Persian reader goes.
  const marker = `\u200f${line.marker}`;
  return (
    <View style={styles.item}>
      <T color={line.kind === 'number' ? c.muted : c.brandCyan} style={styles.marker}>
        {marker}
      </T>
      <T selectable style={styles.text}>
        {line.text}
      </T>
    </View>
  );
}

const styles = StyleSheet.create({
  lines: { gap: space.s1 },
  blank: { height: space.s1 },
  item: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s1, paddingStart: space.s1 },
  marker: { minWidth: 14 },
  text: { flex: 1 },
});

import { StyleSheet, View } from 'react-native';
import { Bullets } from '@/core/data';
import { rows } from '@/core/reads';
import { T } from '@/core/text';
import { space } from '@/core/theme';

interface AiSectionProps {
  title: string;
  items: readonly (string | null)[] | null | undefined;
}

/** Sentences of an analysis under their title, and nothing without any. */
export function AiSection({ title, items }: AiSectionProps) {
  const sentences = rows(items);
  if (sentences.length === 0) return null;
  return (
    <View style={styles.section}>
      <T v="label">{title}</T>
      <Bullets items={sentences} />
    </View>
  );
}

const styles = StyleSheet.create({ section: { gap: space.s2 } });

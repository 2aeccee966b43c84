import { StyleSheet, View } from 'react-native';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { iconOf, type TypeLook, toneOf } from './looks';

type Item = TypeLook & { code: string };

export interface TypeGridProps {
  items: readonly Item[];
  /** The code of the chosen type. */
  value?: string | null;
  onPick: (code: string) => void;
}

/** Chooses one type, three to a row. */
export function TypeGrid({ items, value, onPick }: TypeGridProps) {
  return (
    <View role="radiogroup" style={styles.grid}>
      {items.map((item) => (
        <Tile key={item.code} of={item} on={item.code === value} onPress={() => onPick(item.code)} />
      ))}
    </View>
  );
}

function Tile({ of, on, onPress }: { of: Item; on: boolean; onPress: () => void }) {
  const { c, tone } = useTheme();
  const { fg, bg } = tone(toneOf(of.colour));
  return (
    <Press
      role="radio"
      aria-checked={on}
      aria-selected={on}
      aria-label={of.name || of.code}
      onPress={onPress}
      style={({ pressed }) => [
        styles.tile,
        on
          ? { borderColor: c.blue, backgroundColor: c.blueSoft }
          : { borderColor: c.line, backgroundColor: c.surface },
        pressed && styles.pressed,
      ]}
    >
      <View style={[styles.mark, { backgroundColor: bg }]}>
        <Icon name={iconOf(of.icon)} size={20} color={fg} />
      </View>
      <T v="small" center numberOfLines={2} color={on ? c.blue : c.ink}>
        {of.name || of.code}
      </T>
    </Press>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s2 },
  tile: {
    flexBasis: '30%',
    flexGrow: 1,
    // the last row keeps the width of the others
    maxWidth: '32%',
    minHeight: 76,
    alignItems: 'center',
    gap: space.s1,
    padding: space.s2,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  pressed: { opacity: 0.7 },
  mark: { width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
});

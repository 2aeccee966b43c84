import { StyleSheet, View } from 'react-native';
import { Press } from '@/core/press';
import { Sheet } from '@/core/sheets';
import { Icon } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { toneOf } from '@/records/looks';
import { TYPE_ICONS, typeIconName } from '../parts';

interface IconSheetProps {
  open: boolean;
  value: string | null | undefined;
  colour: string | null | undefined;
  onPick: (icon: string) => void;
  onClose: () => void;
}

export function IconSheet({ open, value, colour, onPick, onClose }: IconSheetProps) {
  const { c, tone } = useTheme();
  const { fg, bg } = tone(toneOf(colour));
  const icons: readonly string[] = TYPE_ICONS;
  const offered = value && !icons.includes(value) ? [value, ...icons] : icons;
  return (
    <Sheet open={open} onClose={onClose} title="نماد این نوع">
      <View role="radiogroup" style={styles.grid}>
        {offered.map((icon) => {
          const on = icon === value;
          return (
            <Press
              key={icon}
              role="radio"
              aria-checked={on}
              aria-label={icon}
              onPress={() => {
                onPick(icon);
                onClose();
              }}
              style={[
                styles.tile,
                on
                  ? { borderWidth: 2, borderColor: fg, backgroundColor: bg }
                  : { borderWidth: 1, borderColor: c.line, backgroundColor: c.surface },
              ]}
            >
              <Icon name={typeIconName(icon)} size={26} color={on ? fg : c.ink} />
            </Press>
          );
        })}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: space.s2 },
  tile: { width: 52, height: 52, alignItems: 'center', justifyContent: 'center', borderRadius: radius.sm },
});

import { StyleSheet, View } from 'react-native';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { type Palette, type ToneName, useTheme } from '@/core/theme';
import type { TeamDay } from '../TeamCalendar';
import { type DayFace, dayFace } from './dayFace';

const INKS = {
  leave: 'teal',
  off: 'red',
  missing: 'red',
  plan: 'ink',
  good: 'green',
  fair: 'amber',
  poor: 'red',
} as const satisfies Record<DayFace['tone'], keyof Palette>;

const BADGES: Partial<Record<DayFace['tone'], ToneName>> = { leave: 'teal', off: 'red' };

interface DayCellProps {
  cell: TeamDay | null | undefined;
  day: string;
  today: string;
  /** Without badges and words. */
  compact: boolean;
  /** A holiday of the rep. */
  off: boolean;
}

export function DayCell({ cell, day, today, compact, off }: DayCellProps) {
  const { c } = useTheme();
  const face = dayFace(cell, day, today, off);
  if (!face) return null;
  const { text, tone, extra } = face;
  const badge = BADGES[tone];
  if (badge && !compact) return <Badge label={text} tone={badge} />;
  return (
    <View style={styles.cell}>
      {text ? (
        <T
          v={badge ? 'xs' : 'small'}
          bold={!badge}
          center
          ltr
          numberOfLines={1}
          color={c[INKS[tone]]}
          maxFontSizeMultiplier={1.1}
          style={compact && (badge || text.length > 3 ? styles.word : styles.count)}
        >
          {text}
        </T>
      ) : null}
      {tone === 'plan' && text && !compact ? (
        <T v="xs" muted center>
          برنامه
        </T>
      ) : null}
      {extra && (
        <T v="xs" muted center ltr maxFontSizeMultiplier={1.1}>
          {extra}
        </T>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { alignItems: 'center' },
  // seven days stand beside the names on the smallest phones
  word: { fontSize: 9, lineHeight: 16 },
  count: { fontSize: 11, lineHeight: 16 },
});

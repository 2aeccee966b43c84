import type { Href } from 'expo-router';
import type { ReactNode } from 'react';
import { I18nManager, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Tappable } from '@/core/charts';
import { shownValue } from '@/core/format';
import { openPage } from '@/core/navigation';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import type { Change } from './changeText';
import { Delta } from './Delta';
import { Meter } from './Meter';
import { reached, toneOf } from './progress';

const styles = StyleSheet.create({
  tile: {
    flexGrow: 1,
    flexShrink: 1,
    gap: 4,
    padding: space.s3,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  // "done / target" reads from left to right, but stands where the tile begins
  figures: {
    flexDirection: I18nManager.isRTL ? 'row-reverse' : 'row',
    justifyContent: I18nManager.isRTL ? 'flex-end' : 'flex-start',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    columnGap: 4,
  },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s3 },
});

export interface KpiProps {
  label: string;
  /** A finished text is shown as it stands. */
  value: number | string | null | undefined;
  target?: number | string | null;
  /** How far the meter is filled; value of target when not given. */
  frac?: number | null;
  sub?: string | null;
  delta?: Change;
  href?: Href;
  /** What the tile takes of its row at least, where there is more room than on a phone. */
  minWidth?: number;
}

/** Below this width two tiles stand side by side, whatever they hold: a third would break its texts into many lines. */
const PHONE = 480;
const PAIR = '40%';

/** A tile with one figure. */
export function Kpi({ label, value, target, frac, sub, delta, href, minWidth = 140 }: KpiProps) {
  const { c } = useTheme();
  const isPhone = useWindowDimensions().width < PHONE;
  const filled = frac ?? reached(value, target);
  return (
    <Tappable
      role="link"
      onPress={href ? () => openPage(href) : undefined}
      style={[
        styles.tile,
        { flexBasis: isPhone ? PAIR : minWidth, backgroundColor: c.surface, borderColor: c.line },
      ]}
    >
      <T v="small" muted numberOfLines={2}>
        {label}
      </T>
      <View style={styles.figures}>
        <T v="num" ltr={typeof value !== 'string'}>
          {value == null ? '—' : shownValue(value)}
        </T>
        {target != null && (
          <T v="small" muted ltr>
            {`/ ${shownValue(target)}`}
          </T>
        )}
      </View>
      {filled !== undefined && <Meter frac={filled} tone={toneOf(filled)} />}
      {!!sub && (
        <T v="xs" muted>
          {sub}
        </T>
      )}
      {delta && <Delta {...delta} />}
    </Tappable>
  );
}

/** Tiles side by side, on as many lines as they need. */
export function KpiRow({ children }: { children: ReactNode }) {
  return <View style={styles.row}>{children}</View>;
}

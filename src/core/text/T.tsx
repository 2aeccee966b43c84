import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextProps, type TextStyle } from 'react-native';
import { ltr as inOwnOrder } from '@/core/format';
import { font, size, useTheme } from '@/core/theme';
import { textBase } from '@/platform/direction/text';
import { inOrder } from './inOrder';
import { rtlInput } from './rtlInput';

export type Variant = 'body' | 'small' | 'xs' | 'label' | 'title' | 'h2' | 'h1' | 'num';

export interface TProps extends Omit<TextProps, 'style'> {
  v?: Variant;
  muted?: boolean;
  bold?: boolean;
  /** Wins over `muted`. */
  color?: string;
  center?: boolean;
  /** For a grade, a code or a Latin name alone: it keeps its own order inside Persian text. */
  ltr?: boolean;
  /**
   * For what is copied, a new password above all: the text is as it came, without the hidden marks that keep Latin
   * words and Persian ones in order.
   */
  exact?: boolean;
  style?: StyleProp<TextStyle>;
  children?: ReactNode;
}

const styles = StyleSheet.create({
  base: { ...textBase, fontFamily: font.regular },
  center: { textAlign: 'center' },
  bold: { fontFamily: font.bold },
  body: { fontSize: size.md, lineHeight: 24, fontFamily: font.regular },
  small: { fontSize: size.sm, lineHeight: 21, fontFamily: font.regular },
  xs: { fontSize: size.xs, lineHeight: 18, fontFamily: font.regular },
  label: { fontSize: size.sm, lineHeight: 20, fontFamily: font.medium },
  title: { fontSize: size.lg, lineHeight: 26, fontFamily: font.bold },
  h2: { fontSize: size.xl, lineHeight: 30, fontFamily: font.bold },
  h1: { fontSize: size.xxl, lineHeight: 36, fontFamily: font.bold },
  num: { fontSize: size.xxl, lineHeight: 34, fontFamily: font.bold },
});

/** All text of the app. */
export function T({ v = 'body', muted, bold, color, center, ltr, exact, style, children, ...rest }: TProps) {
  const { c } = useTheme();
  return (
    <Text
      {...rtlInput}
      {...rest}
      // the platform knows the other name for views alone
      accessibilityLiveRegion={rest['aria-live'] === 'off' ? 'none' : rest['aria-live']}
      style={[
        styles.base,
        { color: color ?? (muted ? c.muted : c.ink) },
        center && styles.center,
        styles[v],
        bold && styles.bold,
        style,
      ]}
    >
      {exact
        ? children
        : ltr && (typeof children === 'string' || typeof children === 'number')
          ? inOwnOrder(children)
          : inOrder(children)}
    </Text>
  );
}

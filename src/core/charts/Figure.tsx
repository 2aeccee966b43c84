import { StyleSheet } from 'react-native';
import { ltr } from '@/core/format';
import { T, type TProps } from '@/core/text';
import { LARGEST_FONT } from './values';

const styles = StyleSheet.create({ tabular: { fontVariant: ['tabular-nums'] } });

interface FigureProps extends TProps {
  children: string;
  /** Digits of equal width, for figures that stand in a column. */
  tabular?: boolean;
}

/** A formatted number, on one line. */
export function Figure({ children, tabular, style, ...rest }: FigureProps) {
  return (
    <T
      numberOfLines={1}
      maxFontSizeMultiplier={LARGEST_FONT}
      {...rest}
      style={[tabular && styles.tabular, style]}
    >
      {/* isolated, or Persian text moves a leading minus behind the number */}
      {children.replace(/^-[۰-۹٬٫]+/, ltr('$&'))}
    </T>
  );
}

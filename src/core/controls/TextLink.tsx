import { StyleSheet } from 'react-native';
import { Press } from '@/core/press';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';

export interface TextLinkProps {
  label: string;
  onPress: () => unknown;
  /** For a phone number, a code or a Latin name. */
  ltr?: boolean;
  bold?: boolean;
}

/** Small blue text that leads somewhere; it takes a touch well outside its letters. */
export function TextLink({ label, onPress, ltr, bold }: TextLinkProps) {
  const { c } = useTheme();
  return (
    <Press role="link" hitSlop={12} onPress={onPress} style={styles.link}>
      <T v="small" color={c.blue} ltr={ltr} bold={bold}>
        {label}
      </T>
    </Press>
  );
}

const styles = StyleSheet.create({
  link: { alignSelf: 'flex-start', flexShrink: 1 },
});

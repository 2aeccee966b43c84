import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Press } from '@/core/press';
import { Icon, type IconName } from '@/core/text';
import { space } from '@/core/theme';

interface FoldingProps {
  /** Only how it starts; afterwards it is the user's. */
  openAtFirst: boolean;
  closedIcon?: IconName;
  openIcon?: IconName;
  iconSize?: number;
  iconColor?: string;
  /** What stands between the icon and the end of the line. */
  title: ReactNode;
  end?: ReactNode;
  headStyle: StyleProp<ViewStyle>;
  bodyStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A line that shows and hides what stands under it; the foldable parts of the kit differ in looks alone. */
export function Folding({
  openAtFirst,
  closedIcon = 'chevron-down',
  openIcon = 'chevron-up',
  iconSize = 18,
  iconColor,
  title,
  end,
  headStyle,
  bodyStyle,
  children,
}: FoldingProps) {
  const [open, setOpen] = useState(openAtFirst);
  return (
    <View>
      <Press
        role="button"
        aria-expanded={open}
        onPress={() => setOpen(!open)}
        hitSlop={{ top: 6, bottom: 6 }}
        style={[styles.head, headStyle]}
      >
        <Icon name={open ? openIcon : closedIcon} size={iconSize} color={iconColor} />
        <View style={styles.title}>{title}</View>
        {end}
      </Press>
      {open && <View style={[styles.body, bodyStyle]}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s2 },
  title: { flex: 1 },
  body: { gap: space.s2 },
});

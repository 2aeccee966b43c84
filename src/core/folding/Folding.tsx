import { type ReactNode, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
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
      <Pressable
        role="button"
        aria-expanded={open}
        onPress={() => setOpen(!open)}
        style={[styles.head, headStyle]}
      >
        <Icon name={open ? openIcon : closedIcon} size={iconSize} color={iconColor} />
        <View style={styles.title}>{title}</View>
        {end}
      </Pressable>
      {open && <View style={[styles.body, bodyStyle]}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s2 },
  title: { flex: 1 },
  body: { gap: space.s2 },
});

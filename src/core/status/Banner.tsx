import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useEdge } from '@/core/reveal';
import { Icon, type IconName, T, useSpoken } from '@/core/text';
import { radius, space, type ToneName, useTheme } from '@/core/theme';

export interface BannerProps {
  tone?: ToneName;
  icon?: IconName;
  children: ReactNode;
}

/** Text written around a value arrives in pieces, and is one text all the same. */
const isText = (content: ReactNode) =>
  Children.toArray(content).every((piece) => typeof piece === 'string' || typeof piece === 'number');

export function Banner({ tone = 'blue', icon, children }: BannerProps) {
  const { fg, bg } = useTheme().tone(tone);
  const text = isText(children) ? Children.toArray(children).join('') : undefined;
  useSpoken(tone === 'red' ? text : undefined);
  return (
    <View ref={useEdge()} style={[styles.box, { backgroundColor: bg }]}>
      {icon && (
        <View style={styles.icon}>
          <Icon name={icon} color={fg} />
        </View>
      )}
      {text === undefined ? children : <T style={styles.text}>{children}</T>}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: space.s2,
    padding: space.s3,
    borderRadius: radius.sm,
  },
  // level with the first line of the text
  icon: { paddingTop: 2 },
  text: { flex: 1 },
});

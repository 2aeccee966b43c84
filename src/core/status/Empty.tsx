import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon, type IconName, T } from '@/core/text';
import { space } from '@/core/theme';

export interface EmptyProps {
  text: string;
  icon?: IconName;
  /** What the user can do about it. */
  action?: ReactNode;
}

export function Empty({ text, icon = 'inbox-outline', action }: EmptyProps) {
  return (
    <View style={styles.box}>
      <Icon name={icon} size={28} />
      <T v="small" muted center>
        {text}
      </T>
      {action}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { padding: space.s5, gap: space.s2, alignItems: 'center' },
});

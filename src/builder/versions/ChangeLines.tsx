import { StyleSheet, View } from 'react-native';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { TypeChanges } from '../spec/TypeChanges';

const GROUPS: readonly [keyof TypeChanges, string][] = [
  ['added', 'افزوده'],
  ['removed', 'برداشته'],
  ['changed', 'تغییر'],
  ['warnings', 'هشدار'],
];

/** What a version changes, as the server words it. */
export function ChangeLines({ ch }: { ch: TypeChanges }) {
  const { c } = useTheme();
  return (
    <View style={styles.groups}>
      {GROUPS.filter(([name]) => ch[name].length > 0).map(([name, title]) => {
        const color = name === 'warnings' ? c.amber : c.ink;
        return (
          <View key={name}>
            <T v="small" bold color={color}>
              {title}
            </T>
            {ch[name].map((line, at) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: the lines never change, and two may be the same
              <T key={at} v="small" color={color}>{`• ${line}`}</T>
            ))}
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({ groups: { gap: space.s2 } });

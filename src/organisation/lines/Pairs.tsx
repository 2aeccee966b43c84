import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { space } from '@/core/theme';

/** Small buttons in two equal columns, each with room for a thumb. */
export const Pairs = ({ children }: { children: ReactNode }) => (
  <View style={styles.box}>
    {Children.map(children, (child) => child && <View style={styles.column}>{child}</View>)}
  </View>
);

const styles = StyleSheet.create({
  box: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: space.s2 },
  column: { width: '49%', alignItems: 'flex-start' },
});

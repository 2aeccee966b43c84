import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Tappable } from '@/core/charts';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { Content } from './Content';

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s3 },
  header: { paddingBottom: space.s2, borderBottomWidth: 1 },
  row: { minHeight: space.tap, paddingVertical: space.s2 },
});

export interface TableColumn<Item> {
  title: string;
  /** Its share of the width. */
  flex?: number;
  render: (item: Item) => ReactNode;
}

interface TableProps<Item> {
  columns: readonly TableColumn<Item>[];
  rows: readonly Item[];
  keyOf: (item: Item) => string | number;
  onPress?: (item: Item) => void;
}

export function Table<Item>({ columns, rows, keyOf, onPress }: TableProps<Item>) {
  const { c } = useTheme();
  const cell = (flex = 1) => ({ flex, minWidth: 0 });
  return (
    <View>
      <View style={[styles.line, styles.header, { borderBottomColor: c.line }]}>
        {columns.map(({ title, flex }, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: columns are known by their place; titles may be empty
          <T key={at} v="xs" muted numberOfLines={1} style={cell(flex)}>
            {title}
          </T>
        ))}
      </View>
      {rows.map((item, i) => (
        <Tappable
          key={keyOf(item)}
          onPress={onPress && (() => onPress(item))}
          style={[
            styles.line,
            styles.row,
            i < rows.length - 1 && { borderBottomWidth: 1, borderBottomColor: c.line2 },
          ]}
        >
          {columns.map(({ flex, render }, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: columns are known by their place; titles may be empty
            <View key={at} style={cell(flex)}>
              <Content>{render(item)}</Content>
            </View>
          ))}
        </Tappable>
      ))}
    </View>
  );
}

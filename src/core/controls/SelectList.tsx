import { useRef } from 'react';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { fa } from '@/core/format';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { choices, type SelectOption, searchable } from './choices';
import { Field } from './Field';

interface SelectListProps<V> {
  options: readonly SelectOption<V>[];
  value: V | null | undefined;
  allowEmpty: string | undefined;
  max: number | undefined;
  search: string;
  setSearch: (text: string) => void;
  pick: (value: V | null) => void;
}

export function SelectList<V>(props: SelectListProps<V>) {
  const { options, value, allowEmpty, max, search, setSearch, pick } = props;
  const { rows, left } = choices(options, search, max);
  const withSearch = searchable(options);
  const window = useWindowDimensions();
  const list = useRef<FlatList>(null);
  const none = !options.some((option) => option.value === value) && (value ?? '') === '';
  return (
    <>
      {withSearch && (
        <View style={styles.search}>
          <Field
            autoFocus
            placeholder="جستجو"
            value={search}
            onChangeText={(text) => {
              setSearch(text);
              list.current?.scrollToOffset({ offset: 0, animated: false });
            }}
          />
        </View>
      )}
      <FlatList
        ref={list}
        data={rows}
        // rows hold no state of their own, and the values may be of any kind
        keyExtractor={(_, index) => String(index)}
        initialNumToRender={20}
        // one screen above and below: with thousands of options each letter typed draws all of these anew
        windowSize={3}
        keyboardShouldPersistTaps="handled"
        // as high as it can be, or the sheet would jump with each letter typed
        style={[styles.list, withSearch && { height: window.height }]}
        contentContainerStyle={styles.rows}
        ListHeaderComponent={
          allowEmpty ? <Row label={allowEmpty} on={none} onPress={() => pick(null)} /> : null
        }
        renderItem={({ item }) => (
          <Row label={item.label} sub={item.sub} on={item.value === value} onPress={() => pick(item.value)} />
        )}
        ListEmptyComponent={<Note text="موردی نیست." />}
        ListFooterComponent={
          left > 0 ? <Note text={`${fa(left)} مورد دیگر؛ نام را در جستجو بنویسید.`} /> : null
        }
      />
    </>
  );
}

interface RowProps {
  label: string;
  sub?: string | null;
  on: boolean;
  onPress: () => void;
}

function Row({ label, sub, on, onPress }: RowProps) {
  const { c } = useTheme();
  return (
    <Press
      role="button"
      aria-selected={on}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        { borderColor: c.line2 },
        pressed && { backgroundColor: c.surface2 },
      ]}
    >
      <View style={styles.text}>
        <T>{label}</T>
        {sub ? (
          <T v="xs" muted>
            {sub}
          </T>
        ) : null}
      </View>
      {on && <Icon name="check" color={c.blue} />}
    </Press>
  );
}

function Note({ text }: { text: string }) {
  return (
    <T v="small" muted style={styles.note}>
      {text}
    </T>
  );
}

const styles = StyleSheet.create({
  search: { paddingHorizontal: space.s4, paddingBottom: space.s2 },
  list: { flexGrow: 0, flexShrink: 1 },
  rows: { paddingBottom: space.s3 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s3,
    minHeight: space.tap,
    paddingHorizontal: space.s4,
    paddingVertical: space.s2,
    borderBottomWidth: 1,
  },
  text: { flex: 1 },
  note: { paddingHorizontal: space.s4, paddingVertical: space.s3 },
});

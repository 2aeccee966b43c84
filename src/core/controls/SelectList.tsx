import { useRef } from 'react';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { fa } from '@/core/format';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { choices, type Options, searchable } from './choices';
import { Field } from './Field';
import { OptionRow } from './OptionRow';

export interface SelectListProps<V> {
  options: Options<V>;
  value: V | null | undefined;
  allowEmpty: string | undefined;
  max: number | undefined;
  search: string;
  setSearch: (text: string) => void;
  pick: (value: V | null) => void;
  /** Of a filter: the chosen row is bold, and a search leaves out the one that stands for all. */
  filter?: boolean;
}

export function SelectList<V>(props: SelectListProps<V>) {
  const { value, allowEmpty, max, search, setSearch, pick, filter } = props;
  const options = typeof props.options === 'function' ? props.options() : props.options;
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
          allowEmpty && !(filter && search) ? (
            <OptionRow label={allowEmpty} on={none} strong={filter} onPress={() => pick(null)} />
          ) : null
        }
        renderItem={({ item }) => (
          <OptionRow
            label={item.label}
            sub={item.sub}
            on={item.value === value}
            strong={filter}
            onPress={() => pick(item.value)}
          />
        )}
        ListEmptyComponent={<Note text={filter ? 'موردی پیدا نشد.' : 'موردی نیست.'} />}
        ListFooterComponent={
          left > 0 ? <Note text={`${fa(left)} مورد دیگر؛ نام را در جستجو بنویسید.`} /> : null
        }
      />
    </>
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
  note: { paddingHorizontal: space.s4, paddingVertical: space.s3 },
});

import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Field, Select } from '@/core/controls';
import { space } from '@/core/theme';
import type { MiEntry } from '@/visits/state';
import { AddRow } from './AddRow';
import { optionsFor } from './optionsFor';
import type { ReviewHandle } from './ReviewHandle';
import { RowBox } from './RowBox';

interface MiRowsProps extends Pick<ReviewHandle, 'data' | 'dispatch'> {
  rows: readonly MiEntry[];
  /** What the visit was about in the first place. */
  mainProduct: string | undefined;
}

/** What the rep heard of the market. */
export function MiRows({ rows, data, mainProduct, dispatch }: MiRowsProps) {
  return (
    <View style={styles.column}>
      {rows.map((row) => (
        <MiRow
          key={row.key}
          row={row}
          topics={data?.topics}
          products={data?.products}
          mainProduct={mainProduct}
          dispatch={dispatch}
        />
      ))}
      <AddRow title="افزودن MI" onPress={() => dispatch({ type: 'addMI' })} />
    </View>
  );
}

interface MiRowProps extends Pick<MiRowsProps, 'mainProduct' | 'dispatch'> {
  row: MiEntry;
  topics: readonly string[] | undefined;
  products: readonly string[] | undefined;
}

/** A keystroke draws its own row anew, and none of the others. */
const MiRow = memo(function MiRow({ row, topics, products, mainProduct, dispatch }: MiRowProps) {
  const { key, topic, detail, product } = row;
  const set = (patch: Partial<MiEntry>) => dispatch({ type: 'setMI', key, patch });
  const isBlank = !detail.trim();
  return (
    <RowBox
      onRemove={() => dispatch({ type: 'removeMI', key })}
      last={
        <Select
          value={product}
          options={optionsFor(products, product)}
          placeholder={mainProduct ?? 'محصول'}
          allowEmpty="—"
          onChange={(next: string | null) => set({ product: next })}
        />
      }
    >
      <Select
        value={topic}
        options={optionsFor(topics, topic)}
        placeholder="موضوع…"
        error={!isBlank && !topic ? 'موضوع را انتخاب کنید.' : null}
        onChange={(next: string) => set({ topic: next })}
      />
      <Field
        multiline
        placeholder="شرح"
        value={detail}
        error={topic && isBlank ? 'شرح را بنویسید؛ بدون آن این مورد ثبت نمی‌شود.' : null}
        onChangeText={(text) => set({ detail: text })}
        style={styles.input}
      />
    </RowBox>
  );
});

const styles = StyleSheet.create({ column: { gap: space.s3 }, input: { minHeight: space.tap } });

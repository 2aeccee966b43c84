import { StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { Button } from './Button';

export interface PagerProps {
  /** Counted from 1. */
  page: number;
  pages: number;
  onPage: (page: number) => void;
}

export function Pager({ page, pages, onPage }: PagerProps) {
  if (pages <= 1) return null;
  return (
    <View style={styles.row}>
      <Button title="قبلی" icon="chevron-right" small disabled={page <= 1} onPress={() => onPage(page - 1)} />
      <T v="small" muted>{`صفحه ${fa(page)} از ${fa(pages)}`}</T>
      <Button title="بعدی" small disabled={page >= pages} onPress={() => onPage(page + 1)} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.s3 },
});

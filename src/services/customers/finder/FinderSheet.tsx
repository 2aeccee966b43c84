import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button, Field, useOneAtATime } from '@/core/controls';
import { fa, num } from '@/core/format';
import { Press } from '@/core/press';
import { Banner, Empty, ErrorView, Loading } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { PickedCustomer } from '@/services/customers/reference';
import { useUser } from '@/services/session';
import { AskForNewCustomer } from './AskForNewCustomer';
import { FinderBar } from './FinderBar';
import type { FinderFilters } from './FinderFilters';
import { useFinder } from './useFinder';

interface FinderSheetProps {
  text: string;
  setText: (text: string) => void;
  filters: FinderFilters;
  setFilters: (next: FinderFilters) => void;
  /** The kind of customer is given. */
  onlyCity: boolean;
  placeholder: string;
  pick: (picked: PickedCustomer) => void;
  close: () => void;
}

/** What stands in the picker's sheet: the search, its filters, and what was found. */
export function FinderSheet(props: FinderSheetProps) {
  const { text, setText, filters, setFilters, onlyCity, placeholder, pick, close } = props;
  const { role } = useUser();
  const window = useWindowDimensions();
  const { found, isSearching, more, retry } = useFinder(text, filters);
  const [isLoadingMore, run] = useOneAtATime();
  const { rows = [], total = 0, kept, error } = found ?? {};
  const isNarrowed = !!filters.spec || !!filters.city || filters.center !== undefined;
  const left = total > rows.length;

  return (
    <>
      <View style={styles.search}>
        <Field autoFocus autoCorrect={false} placeholder={placeholder} value={text} onChangeText={setText} />
        <FinderBar
          value={filters}
          onChange={setFilters}
          role={role}
          show={onlyCity ? ['city'] : ['scope', 'type', 'spec', 'city', 'center']}
        />
      </View>
      <FlatList
        data={rows}
        keyExtractor={({ id }) => id}
        keyboardShouldPersistTaps="handled"
        // as high as it can be, or the sheet would jump with each letter typed
        style={[styles.list, { height: window.height }]}
        contentContainerStyle={styles.rows}
        renderItem={({ item }) => <FoundRow customer={item} onPress={() => pick(item)} />}
        ListHeaderComponentStyle={styles.head}
        ListHeaderComponent={
          isSearching ? (
            <Loading />
          ) : (
            <>
              {kept && error === undefined && (
                <Banner tone="amber" icon="wifi-off">
                  بدون اینترنت؛ جستجو در فهرست مشتریان ذخیره‌شده روی گوشی.
                </Banner>
              )}
              {!found && (
                <T v="small" muted>
                  دست‌کم دو حرف از نام را بنویسید، یا شهر یا بیمارستان را انتخاب کنید.
                </T>
              )}
              {error !== undefined && <ErrorView error={error} retry={retry} />}
              {found && rows.length === 0 && error === undefined && (
                <Empty
                  icon="account-search-outline"
                  text={
                    isNarrowed ? 'مشتری‌ای با این فیلتر‌ها پیدا نشد.' : 'مشتری پیدا نشد؛ نام را دقیق‌تر بنویسید.'
                  }
                />
              )}
              {rows.length > 0 && (
                <T v="small" muted>
                  {`${num(total)} مورد${error === undefined ? '' : ' در فهرست ذخیره‌شده روی گوشی'}${left ? '؛ با فیلتر محدودتر کنید' : ''}`}
                </T>
              )}
            </>
          )
        }
        ListFooterComponent={
          <View style={styles.foot}>
            {left && (
              <Button
                title={`بیشتر (${num(rows.length)} از ${num(total)})`}
                busy={isLoadingMore}
                onPress={() => run(more)}
              />
            )}
            {role === 'rep' && found && !kept && text.trim() !== '' && (
              <AskForNewCustomer name={text.trim()} afterRows={rows.length > 0} close={close} />
            )}
          </View>
        }
      />
    </>
  );
}

function FoundRow({ customer, onPress }: { customer: PickedCustomer; onPress: () => void }) {
  const { c } = useTheme();
  return (
    <Press
      role="button"
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        { borderColor: c.line2 },
        pressed && { backgroundColor: c.surface2 },
      ]}
    >
      <T>{customer.label}</T>
      {customer.sub ? (
        <T v="small" muted>
          {fa(customer.sub)}
        </T>
      ) : null}
    </Press>
  );
}

const styles = StyleSheet.create({
  search: { gap: space.s3, paddingHorizontal: space.s4, paddingBottom: space.s2 },
  list: { flexGrow: 0, flexShrink: 1 },
  rows: { paddingHorizontal: space.s4, paddingTop: space.s2, paddingBottom: space.s4 },
  row: { justifyContent: 'center', minHeight: space.tap, paddingVertical: space.s2, borderBottomWidth: 1 },
  head: { gap: space.s2 },
  foot: { gap: space.s3, paddingTop: space.s3 },
});

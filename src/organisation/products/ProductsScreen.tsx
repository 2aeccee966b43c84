import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useWide } from '@/core/data';
import { RefreshFailed } from '@/core/freshness';
import { Card, Screen } from '@/core/layout';
import { rows, shownData, useApi } from '@/core/reads';
import { useSheetFor } from '@/core/sheets';
import { ErrorView, QueryView, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { type EditedMessage, MessageSheet } from './MessageSheet';
import { Messages } from './Messages';
import { ProductList } from './ProductList';
import type { ProductsData } from './ProductsData';
import { useFlip } from './useFlip';

/** Under which a product goes where the server names no lines. */
const USUAL_LINES = ['Vaccine', 'Specialty'];

/** The products that reps present, and what they may say of them. */
export function ProductsScreen() {
  const [chosen, setChosen] = useState('');
  const read = useApi<ProductsData>('/admin/products', { product: chosen }, { keepPrevious: true });
  const { data, isPrevious } = read;
  const shown = shownData(read);
  const isWide = useWide();
  const messages = useRef<View>(null);
  const sheet = useSheetFor<EditedMessage>();
  const product = data?.product ?? '';
  const flips = useFlip(product);
  const lines = data?.lines ? rows(data.lines) : USUAL_LINES;

  return (
    <Screen refreshing={read.isRefetching && !isPrevious} onRefresh={read.refetch}>
      {shown && read.isError && <RefreshFailed />}
      <T v="small" muted>
        هر تغییر همان لحظه در فرم ویزیت نمایش داده می‌شود.
      </T>
      {data ? (
        <View style={isWide ? styles.beside : styles.stack}>
          <View style={isWide && styles.side}>
            <ProductList
              data={data}
              shown={chosen || product}
              onShow={setChosen}
              messages={messages}
              lines={lines}
            />
          </View>
          <View ref={messages} style={isWide && styles.main}>
            {shown ? (
              <Stale on={isPrevious}>
                <Messages
                  data={data}
                  lines={lines}
                  flips={flips}
                  onEdit={(message) => sheet.open({ product, message, known: data })}
                />
              </Stale>
            ) : (
              <Card>
                <ErrorView error={read.error} retry={read.refetch} />
              </Card>
            )}
          </View>
        </View>
      ) : (
        <QueryView q={read}>{() => null}</QueryView>
      )}
      {sheet.item && (
        <MessageSheet
          open={sheet.isOpen}
          onClose={sheet.close}
          {...sheet.item}
          types={rows(data?.types)}
          categories={data?.categories ?? {}}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  stack: { gap: space.s4 },
  beside: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s4 },
  side: { flex: 1 },
  main: { flex: 2 },
});

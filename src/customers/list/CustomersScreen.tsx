import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useOffline } from '@/core/client';
import { useToday } from '@/core/clock';
import { Button, Field, Segmented } from '@/core/controls';
import { useWide } from '@/core/data';
import { num } from '@/core/format';
import { Row, Screen } from '@/core/layout';
import { shownData, useMeta, useNoNet, usePages } from '@/core/reads';
import { Stale } from '@/core/status';
import { FinderBar, refOf } from '@/services/customers';
import { useUser } from '@/services/session';
import { NewCustomerSheet } from '../definition';
import { CustomerRow } from './CustomerRow';
import { CustomerTable } from './CustomerTable';
import { FiltersSheet } from './FiltersSheet';
import { activeFilters, CUSTOMER_TABS, fromBar, onTab, toBar } from './filters';
import { KeptHead } from './KeptHead';
import { keptLine, lineOf } from './line';
import { ServerHead } from './ServerHead';
import type { CustomerListPage } from './types';
import { useKeptCustomers } from './useKeptCustomers';
import { useListFilters } from './useListFilters';

/** The customers tab of reps, managers and admins. */
export function CustomersScreen() {
  const { id: user, role } = useUser();
  const isRep = role === 'rep';
  const today = useToday();
  const { filters, change, text, setText, clear } = useListFilters();
  const [sheet, setSheet] = useState<'filters' | 'new'>();
  const labels = useMeta().data?.labels ?? {};
  const isWide = useWide(900);

  const read = usePages<CustomerListPage>('/customers', { ...filters });
  const [first] = read.data ?? [];
  const { type, spec, city, center, target } = filters;
  const isAll = filters.scope === 'all';
  const isDoctor = type === 'doctor';

  // without a connection a rep goes on with the lists on the phone
  const noNet = useNoNet(read);
  const isOffline = useOffline();
  const isKept = isRep && (noNet || (read.isPrevious && isOffline));
  const targetOnly = isDoctor && !isAll && target !== '0';
  const kept = useKeptCustomers(isKept ? user : null, text, {
    tab: type,
    target: targetOnly,
    own: !isAll,
    city,
    ...(isDoctor && {
      spec: spec && (labels.specialty?.[spec] ?? spec),
      center: center === undefined ? undefined : Number(center),
    }),
  });

  const reps = first?.reps ?? [];
  const listed = (shownData(read) ?? []).flatMap(({ rows }) => rows);
  const customers = isKept
    ? (kept?.rows ?? []).map((row) => keptLine(row, today))
    : listed.map((row) => lineOf(row, { tab: type, isTable: isWide, isRep, isAll, reps, labels, today }));
  const total = isKept ? (kept?.total ?? 0) : (first?.total ?? 0);
  const hasMore = isKept ? customers.length < total : read.hasMore && !read.isPrevious;
  const isStale = !isKept && read.isPrevious;

  const active = activeFilters(filters, isRep);
  const wayOut = () => {
    if (active > 0) return { title: 'پاک کردن جستجو و فیلتر‌ها', onPress: clear };
    if (text) return { title: 'پاک کردن جستجو', onPress: clear };
    if (first?.scope === 'all') return null;
    const everybody = fromBar(filters, { ...toBar(filters, isRep), scope: 'all' });
    return { title: 'جستجو در همه مشتریان', onPress: () => change(everybody) };
  };

  return (
    <Screen
      inTab
      refreshing={read.isRefetching && !read.isLoadingMore}
      onRefresh={read.refetch}
      list={{
        card: true,
        rows: isWide ? [] : customers,
        rowKey: ({ ctype, id }) => refOf(ctype, id),
        row: (customer, at) => (
          <Stale on={isStale}>
            <CustomerRow customer={customer} isRep={isRep} last={at === customers.length - 1} />
          </Stale>
        ),
        after: hasMore && (
          <Button
            title={`بیشتر (${num(customers.length)} از ${num(total)})`}
            busy={!isKept && read.isLoadingMore}
            onPress={() => (isKept ? kept?.more() : read.loadMore())}
          />
        ),
      }}
    >
      <Segmented
        value={type}
        options={CUSTOMER_TABS.map((tab) => ({ ...tab, n: first?.counts?.[tab.id] }))}
        onChange={(next) => change(onTab(next, filters))}
      />
      {!isRep && (
        <View style={styles.start}>
          <Button small icon="account-plus-outline" title="مشتری تازه" onPress={() => setSheet('new')} />
        </View>
      )}
      <Row>
        <View style={styles.search}>
          <Field
            aria-label="جستجو"
            placeholder="جستجوی نام یا نشانی…"
            returnKeyType="search"
            autoCorrect={false}
            value={text}
            onChangeText={setText}
          />
        </View>
        <Button
          kind={active > 0 ? 'primary' : 'default'}
          title={active > 0 ? `فیلتر (${num(active)})` : 'فیلتر'}
          onPress={() => setSheet('filters')}
        />
      </Row>
      <FinderBar
        role={role}
        show={isDoctor ? ['scope', 'spec', 'city', 'center'] : ['scope', 'city']}
        value={toBar(filters, isRep)}
        onChange={(bar) => change(fromBar(filters, bar))}
      />
      {isKept ? (
        <KeptHead kept={kept} isAll={isAll} targetOnly={targetOnly} />
      ) : (
        <ServerHead read={read} isRep={isRep} wayOut={wayOut()} />
      )}
      {isWide && customers.length > 0 && (
        <Stale on={isStale}>
          <CustomerTable customers={customers} tab={type} isRep={isRep} />
        </Stale>
      )}
      <FiltersSheet
        open={sheet === 'filters'}
        onClose={() => setSheet(undefined)}
        value={filters}
        onApply={change}
        isRep={isRep}
        reps={reps}
        products={first?.products ?? []}
        kindLabels={labels.kind ?? {}}
      />
      {!isRep && (
        <NewCustomerSheet
          open={sheet === 'new'}
          onClose={() => setSheet(undefined)}
          reps={reps.filter(({ active: isActive }) => isActive)}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  start: { alignSelf: 'flex-start' },
  search: { flex: 1 },
});

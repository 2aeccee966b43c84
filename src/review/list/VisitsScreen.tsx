import { useRef, useState } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { Button, Pager } from '@/core/controls';
import { useWide } from '@/core/data';
import { DownloadButton } from '@/core/download';
import { canDownload } from '@/core/files';
import { fa, num } from '@/core/format';
import { Card, Row, Screen } from '@/core/layout';
import { rows, shownData } from '@/core/reads';
import { Empty, Loading, QueryView, Stale } from '@/core/status';
import { T } from '@/core/text';
import { useUser } from '@/services/session';
import { FilterSheet } from './FilterSheet';
import { QuickChips } from './QuickChips';
import type { VisitsFilter } from './types';
import { useVisitsList } from './useVisitsList';
import { VisitItem } from './VisitItem';
import { VisitTable } from './VisitTable';

/** The recorded visits of a rep, or of all reps that a manager leads. */
export function VisitsScreen() {
  const manager = useUser().role !== 'rep';
  const { read, filter, setFilter, page, setPage } = useVisitsList();
  const [isFiltering, setFiltering] = useState(false);
  const isWide = useWide(900);
  const scroll = useRef<ScrollView>(null);

  const { data, isPrevious } = read;
  const shown = shownData(read);
  const visits = rows(shown?.rows);
  const count = Object.keys(filter).length;
  const apply = (next: VisitsFilter) => {
    setFilter(next);
    setFiltering(false);
  };

  return (
    <Screen
      title={manager ? 'ویزیت‌ها' : 'ویزیت‌های من'}
      refreshing={read.isRefetching}
      onRefresh={read.refetch}
      scrollRef={scroll}
      list={{
        card: true,
        rows: isWide ? [] : visits,
        rowKey: ({ id }) => String(id),
        row: (visit, at) => (
          <Stale on={isPrevious}>
            <VisitItem visit={visit} withRep={manager} last={at === visits.length - 1} />
          </Stale>
        ),
        after: (
          <Pager
            page={page}
            // from a page that failed there is a way back; a filter that failed has no pages yet
            pages={shown || page > 1 ? Number(data?.pages) || 1 : 1}
            onPage={(next) => {
              setPage(next);
              scroll.current?.scrollTo({ y: 0, animated: false });
            }}
          />
        ),
      }}
    >
      <Row>
        <View style={styles.grow}>
          <QuickChips filter={filter} set={apply} />
        </View>
        <Button
          small
          kind={count > 0 ? 'primary' : 'default'}
          title={count > 0 ? `فیلتر ${fa(count)}` : 'فیلتر'}
          onPress={() => setFiltering(true)}
        />
      </Row>
      <Row>
        <View style={styles.grow}>
          {shown && (
            <Stale on={isPrevious}>
              <T v="small" muted>{`${num(shown.total)} ویزیت`}</T>
            </Stale>
          )}
        </View>
        {canDownload && (
          // the whole filtered list, not just the page in view
          <DownloadButton title="CSV" path="/visits.csv" query={{ ...filter }} name="visits.csv" />
        )}
      </Row>
      <QueryView q={read}>
        {() =>
          visits.length === 0 && <Card>{isPrevious ? <Loading /> : <Empty text="ویزیتی پیدا نشد." />}</Card>
        }
      </QueryView>
      {isWide && visits.length > 0 && (
        <Stale on={isPrevious}>
          <VisitTable visits={visits} withRep={manager} />
        </Stale>
      )}
      <FilterSheet
        open={isFiltering}
        onClose={() => setFiltering(false)}
        filter={filter}
        onApply={apply}
        lists={data}
        manager={manager}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ grow: { flex: 1 } });

import { useRef, useState } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { Button, Chip, Chips, Pager, Segmented } from '@/core/controls';
import { DownloadButton } from '@/core/download';
import { canDownload } from '@/core/files';
import { fa, num } from '@/core/format';
import { Bars } from '@/core/kpi';
import { Card, CardHeader, Row, Screen } from '@/core/layout';
import { rows, shownData, useFiltered } from '@/core/reads';
import { Empty, QueryView } from '@/core/status';
import { T } from '@/core/text';
import { FilterSheet } from './FilterSheet';
import { Heatmap } from './Heatmap';
import type { MiData, MiFilter } from './MiData';
import { MiList } from './MiList';

type Tab = 'list' | 'matrix' | 'trend';

/** So many topics are a tap away; the sheet has them all. */
const QUICK_TOPICS = 6;

function quickTopics({ topics }: MiData, { topic }: MiFilter): string[] {
  const quick = rows(topics).slice(0, QUICK_TOPICS);
  return topic === undefined || quick.includes(topic) ? quick : [...quick, topic];
}

/** What the reps of a team heard in the market. */
export function MiScreen() {
  const { read, filter, setFilter, page, setPage } = useFiltered<MiData, MiFilter>('/admin/mi', () => ({}));
  const [tab, setTab] = useState<Tab>('list');
  const [isFiltering, setFiltering] = useState(false);
  const scroll = useRef<ScrollView>(null);
  const latest = read.data;
  const total = shownData(read)?.total;
  const set = [filter.rep, filter.product, filter.from].filter(Boolean).length;
  const source = 'از گزارش ویزیت‌ها و سوابق';

  const choose = (topic?: string) => setFilter({ ...filter, topic });
  return (
    <Screen refreshing={read.isRefetching && !read.isPrevious} onRefresh={read.refetch} scrollRef={scroll}>
      <Row>
        <View style={styles.grow}>
          <T v="small" muted>
            {total === undefined ? source : `${num(total)} مورد | ${source}`}
          </T>
        </View>
        {canDownload && (
          // the whole filtered list, not just the page in view
          <DownloadButton title="CSV" path="/admin/mi.csv" query={{ ...filter }} name="mi.csv" />
        )}
      </Row>
      <Row>
        <View style={styles.grow}>
          <Chips>
            <Chip label="همه" on={!filter.topic} onPress={() => choose()} />
            {latest &&
              quickTopics(latest, filter).map((topic) => (
                <Chip key={topic} label={topic} on={topic === filter.topic} onPress={() => choose(topic)} />
              ))}
          </Chips>
        </View>
        <Button
          small
          icon="filter-variant"
          kind={set > 0 ? 'primary' : 'default'}
          title={set > 0 ? `فیلتر ${fa(set)}` : 'فیلتر'}
          onPress={() => setFiltering(true)}
        />
      </Row>
      <QueryView
        q={read}
        controls={() =>
          latest && (
            <Segmented
              value={tab}
              options={[
                { id: 'list', label: 'فهرست', n: total },
                { id: 'matrix', label: 'ماتریس' },
                { id: 'trend', label: 'روند' },
              ]}
              onChange={setTab}
            />
          )
        }
      >
        {(data) => (
          <>
            {tab === 'list' && <MiList items={rows(data.rows)} />}
            {tab === 'matrix' && (
              <Matrix
                data={data}
                onTopic={(topic) => {
                  choose(topic);
                  setTab('list');
                }}
              />
            )}
            {tab === 'trend' && <Trend weeks={rows(data.weekly)} />}
          </>
        )}
      </QueryView>
      {tab === 'list' && (
        <Pager
          page={page}
          // from a page that failed there is a way back; a filter that failed has no pages yet
          pages={total !== undefined || page > 1 ? Number(latest?.pages) || 1 : 1}
          onPage={(next) => {
            setPage(next);
            scroll.current?.scrollTo({ y: 0, animated: false });
          }}
        />
      )}
      {latest && (
        <FilterSheet
          open={isFiltering}
          onClose={() => setFiltering(false)}
          filter={filter}
          onApply={(next) => {
            setFilter(next);
            setFiltering(false);
          }}
          lists={latest}
        />
      )}
    </Screen>
  );
}

function Matrix({ data, onTopic }: { data: MiData; onTopic: (topic: string) => void }) {
  const topics = rows(data.topics);
  return (
    <Card>
      <CardHeader title="موضوع × محصول" />
      {topics.length === 0 ? (
        <Empty text="موردی نیست." />
      ) : (
        <Heatmap
          topics={topics}
          prods={(data.prods ?? []).map((name) => name ?? '')}
          cell={rows(data.cell)}
          rowtot={data.rowtot ?? {}}
          onTopic={onTopic}
        />
      )}
    </Card>
  );
}

function Trend({ weeks }: { weeks: MiData['weekly'] }) {
  return (
    <Card>
      <CardHeader title="روند هفتگی" />
      {weeks.length === 0 ? (
        <Empty text="موردی نیست." />
      ) : (
        <Bars
          height={160}
          labels={weeks.map(({ label }) => `هفته ${fa(label)}`)}
          series={[{ name: 'MI', values: weeks.map(({ n }) => n) }]}
        />
      )}
    </Card>
  );
}

const styles = StyleSheet.create({ grow: { flex: 1 } });

import { useNavigation } from 'expo-router';
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Segmented } from '@/core/controls';
import { Screen } from '@/core/layout';
import { shownData, useApi } from '@/core/reads';
import { Empty, QueryView } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { ContextBar } from '../bar';
import {
  type BiView,
  contextText,
  faText,
  readableContext,
  type SentBiAnswer,
  type SentBiMeta,
  type SetParams,
  useBiParams,
  wholeMeta,
} from '../context';
import { Freshness } from './Freshness';
import { IssueSheet } from './IssueSheet';
import { PageBody } from './PageBody';
import { shownView, viewPath, viewQuery } from './shownView';

const DESCRIPTION_MS = 300_000;

const TITLE = 'داشبورد عملکرد';

/** The performance dashboard. Its address holds all that its figures depend on. */
export function BiScreen() {
  const p = useBiParams();
  const navigation = useNavigation<{ setParams: SetParams }>();
  const set: SetParams = (params) => navigation.setParams(params);
  // the metric that a report is about, "" for the whole page
  const [issue, setIssue] = useState<string>();

  const description = useApi<SentBiMeta>('/bi/meta', {}, { staleTime: DESCRIPTION_MS });
  const { data: described } = description;
  const meta = useMemo(() => described && wholeMeta(described), [described]);
  const view = meta && shownView(meta, p);
  const read = useApi<SentBiAnswer>(view ? viewPath(view.id) : null, view ? viewQuery(p, view.id) : {}, {
    keepPrevious: true,
  });
  const shown = shownData(read);
  // the answer of the view before stays until the next one comes
  const isOwn = shown?.view === view?.id;
  const context = isOwn && shown?.context ? readableContext(shown.context) : undefined;
  const isRefused = p.period === 'custom' && read.error?.status === 400 && !shown;

  return (
    <Screen
      title={meta && (meta.views.length === 1 ? view?.label : TITLE)}
      refreshing={description.isRefetching || read.isRefetching}
      onRefresh={() => Promise.all([description.refetch(), read.refetch()])}
    >
      <QueryView q={description}>
        {() =>
          meta && view ? (
            <>
              <Head views={meta.views} view={view} set={set} />
              <QueryView
                q={read}
                loading="محاسبه شاخص‌ها"
                controls={() => <ContextBar meta={meta} p={p} ctx={context} view={view} set={set} />}
              >
                {(answer) => (
                  <PageBody answer={answer} meta={meta} p={p} view={view} set={set} onIssue={setIssue} />
                )}
              </QueryView>
              {isRefused && (
                <View style={styles.start}>
                  <Button
                    small
                    icon="calendar-refresh-outline"
                    title="بازگشت به فصل جاری"
                    onPress={() => set({ period: undefined, from: undefined, to: undefined })}
                  />
                </View>
              )}
              <Freshness meta={meta} onIssue={() => setIssue('')} />
            </>
          ) : (
            <Empty icon="chart-box-outline" text="داشبوردی برای حساب شما تعریف نشده است." />
          )
        }
      </QueryView>
      {/* beside the reads, so that none of them takes a half-written report away */}
      {view && (
        <IssueSheet
          open={issue !== undefined}
          onClose={() => setIssue(undefined)}
          view={view}
          metric={issue ? { key: issue, label: faText(meta.metrics[issue]?.label) || issue } : undefined}
          context={contextText(context, view.label)}
        />
      )}
    </Screen>
  );
}

interface HeadProps {
  views: readonly BiView[];
  view: BiView;
  set: SetParams;
}

/** The pages that there are, and what this one answers. */
function Head({ views, view: { id, desc, question }, set }: HeadProps) {
  return (
    <View style={styles.head}>
      {views.length > 1 && (
        <Segmented value={id} options={views} onChange={(view) => set({ view, mock: undefined })} />
      )}
      {desc ? (
        <T v="small" muted>
          {desc}
        </T>
      ) : null}
      {question ? (
        <T v="title" role="heading">
          {question}
        </T>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { gap: space.s2 },
  start: { alignSelf: 'flex-start' },
});

import { StyleSheet, View } from 'react-native';
import { useToday } from '@/core/clock';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, Screen } from '@/core/layout';
import { asSeen } from '@/core/newest';
import { rows, useApi } from '@/core/reads';
import { Banner, Empty, QueryView, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { AnalysesPage } from '@/review/AnalysisOffer';
import { AnalysisCard } from '../card/AnalysisCard';
import { offerKey } from '../picks';
import { AFTER_WINDOW, reviewUntil } from '../reviewTime';
import { RowHead } from './RowHead';
import { useConfirmAll } from './useConfirmAll';

const POLL_MS = 6000;

/** A rep's analyses that wait for a decision or are on their way. */
export function AnalysesScreen() {
  const today = useToday();
  const read = useApi<AnalysesPage>(
    '/rep/analyses',
    {},
    { refetchInterval: ({ pending }) => (pending > 0 ? POLL_MS : false) },
  );
  const page = read.data && whole(read.data);
  const all = useConfirmAll(page);
  return (
    <Screen refreshing={read.isRefetching} onRefresh={read.refetch}>
      <QueryView q={read}>
        {({ ready, closes_at }) => (
          <>
            {ready > 0 && (
              <Banner icon="creation">
                <View style={styles.banner}>
                  <T>{readyText(ready, closes_at, today)}</T>
                  {ready > 1 && (
                    <Button
                      small
                      kind="primary"
                      icon="check-all"
                      title={`تأیید همه (${fa(ready)})`}
                      busy={all.busy}
                      onPress={all.start}
                    />
                  )}
                </View>
              </Banner>
            )}
            {!page?.rows.length && (
              <Card>
                <Empty icon="check-circle" text="تحلیلی منتظر مرور نیست." />
              </Card>
            )}
            {/* every card is drawn, also out of sight: each holds what the rep has changed on it */}
            <Stale on={all.busy}>
              {page?.rows.map((row) => (
                <AnalysisCard
                  key={offerKey(row.id, row.analysis)}
                  vid={row.id}
                  a={row.analysis}
                  head={<RowHead of={row} />}
                  check={() =>
                    asSeen({ path: '/rep/analyses', seen: page, part: (now) => offerOf(now, row.id) })
                  }
                  onPicks={(picks) => all.keep(row.id, row.analysis, picks)}
                />
              ))}
            </Stale>
          </>
        )}
      </QueryView>
    </Screen>
  );
}

/** A visit whose analysis is missing has nothing to review. */
const whole = (page: AnalysesPage): AnalysesPage => ({
  ...page,
  rows: rows(page.rows).filter(({ analysis }) => analysis),
});

const offerOf = (page: AnalysesPage, vid: number) =>
  rows(page.rows).find(({ id }) => id === vid)?.analysis?.offer;

function readyText(ready: number, closesAt: string | null | undefined, today: string): string {
  const until = closesAt ? ` ${reviewUntil(ready, closesAt, today)}.` : '';
  return `تحلیل ${fa(ready)} ویزیت آماده مرور است.${until} ${AFTER_WINDOW}`;
}

const styles = StyleSheet.create({ banner: { flex: 1, alignItems: 'flex-start', gap: space.s2 } });

import { HBars } from '@/core/kpi';
import { Card, CardHeader, Columns, ListRow, Screen } from '@/core/layout';
import { rows, useApi } from '@/core/reads';
import { Empty, QueryView } from '@/core/status';
import { Icon, T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { TeamAiCard } from '@/desk/summary';
import { repsHref } from '@/desk/team';
import { Anomalies } from './Anomalies';
import type { InsightsData } from './InsightsData';

/** What needs attention in a team. */
export function InsightsScreen() {
  // an answer of a moment ago doesn't have the summary that was made since
  const read = useApi<InsightsData>('/admin/insights', {}, { onOpen: 'read' });
  return (
    <Screen refreshing={read.isRefetching} onRefresh={read.refetch}>
      <QueryView q={read}>
        {(data) => (
          <>
            <Columns min={340}>
              <TeamAiCard last={data.last_ai} />
              <Anomalies of={data} />
            </Columns>
            <CompareLink />
            <Mix of={data.mix} />
          </>
        )}
      </QueryView>
    </Screen>
  );
}

function CompareLink() {
  const { c } = useTheme();
  return (
    <Card>
      <ListRow
        last
        href={repsHref({ key: '30' })}
        start={<Icon name="account-group-outline" size={24} color={c.blue} />}
        title={<T bold>مقایسه مدرپ‌ها</T>}
        meta={
          <T v="small" muted>
            ویزیت در برابر هدف، پوشش و ویزیت نامعتبر هر مدرپ، به ترتیب نیاز به توجه؛ در صفحه «مدرپ‌ها».
          </T>
        }
      />
    </Card>
  );
}

const CARDS = [
  { key: 'reactions', title: 'فیدبک پزشکان', end: '۳۰ روز' },
  { key: 'topics', title: 'موضوعات MI', end: null },
  { key: 'products', title: 'محصولات معرفی‌شده', end: null },
] as const;

/** What the reps heard and presented. */
function Mix({ of }: { of: InsightsData['mix'] | null | undefined }) {
  return (
    <Columns min={280}>
      {CARDS.map(({ key, title, end }) => {
        const bars = rows(of?.[key]);
        return (
          <Card key={key}>
            <CardHeader
              title={title}
              end={
                end && (
                  <T v="small" muted>
                    {end}
                  </T>
                )
              }
            />
            {bars.length === 0 ? <Empty text="موردی نیست." /> : <HBars rows={bars} />}
          </Card>
        );
      })}
    </Columns>
  );
}

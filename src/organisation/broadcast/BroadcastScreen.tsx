import { StyleSheet, View } from 'react-native';
import { useSteps } from '@/core/data';
import { fa, when } from '@/core/format';
import { Card, CardHeader, Columns, Screen } from '@/core/layout';
import { useApi } from '@/core/reads';
import { Empty, QueryView } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { BroadcastData, SentMessage } from './BroadcastData';
import { MessageCard } from './MessageCard';
import { audienceOf, wholeBroadcast } from './recipients';

/** Messages from managers to their reps. */
export function BroadcastScreen() {
  const read = useApi<BroadcastData>('/admin/broadcast');
  return (
    <Screen refreshing={read.isRefetching} onRefresh={read.refetch}>
      <QueryView q={read}>
        {(answer) => {
          const { reps, groups, history } = wholeBroadcast(answer);
          return (
            <Columns min={360}>
              <MessageCard reps={reps} groups={groups} />
              <HistoryCard sent={history} />
            </Columns>
          );
        }}
      </QueryView>
    </Screen>
  );
}

function HistoryCard({ sent }: { sent: readonly SentMessage[] }) {
  const { c } = useTheme();
  const drawn = useSteps(sent.length);
  return (
    <Card>
      <CardHeader title="تاریخچه" n={sent.length} />
      {sent.length === 0 && <Empty icon="bullhorn-outline" text="پیامی ارسال نشده است." />}
      <View>
        {sent.slice(0, drawn).map(({ id, text, ts, audience }, at) => (
          <View
            key={id}
            style={[
              styles.sent,
              at < sent.length - 1 && { borderBottomWidth: 1, borderBottomColor: c.line2 },
            ]}
          >
            <T>{text}</T>
            <T v="small" muted>{`${when(ts)} | ${fa(audienceOf(audience))} گیرنده`}</T>
          </View>
        ))}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({ sent: { gap: space.s1, paddingVertical: space.s3 } });

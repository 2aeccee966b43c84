import { router, useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { TextLink } from '@/core/controls';
import { Screen } from '@/core/layout';
import { useApi } from '@/core/reads';
import { QueryView } from '@/core/status';
import { SelfView } from './SelfView';
import { TeamView } from './TeamView';
import { type SentCoachingData, wholeCoaching } from './wholeCoaching';

/** What the evaluations of double visits tell, and who waits for one. */
export function CoachingScreen() {
  const { rep } = useLocalSearchParams<{ rep?: string }>();
  const read = useApi<SentCoachingData>('/coaching', rep ? { rep } : {}, { keepPrevious: true });
  const [dim, setDim] = useState<string | null>(null);
  const choose = (next: string | null) => router.setParams({ rep: next ?? '' });
  const { data } = read;
  if (!data)
    return (
      <Screen refreshing={read.isRefetching} onRefresh={read.refetch}>
        <QueryView q={read}>{() => null}</QueryView>
        {read.isError && rep ? <TextLink label="همه تیم" onPress={() => choose(null)} /> : null}
      </Screen>
    );
  const view = { read, data: wholeCoaching(data), dim, setDim };
  if (data.scope === 'self') return <SelfView {...view} />;
  return <TeamView {...view} asked={rep} choose={choose} />;
}

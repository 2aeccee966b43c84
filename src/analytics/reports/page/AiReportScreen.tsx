import { useLocalSearchParams } from 'expo-router';
import { path } from '@/core/client';
import { Screen } from '@/core/layout';
import { useApi } from '@/core/reads';
import { QueryView } from '@/core/status';
import type { AiReport } from '../AiReport';
import { isBuilding } from '../status';
import { Made } from './Made';
import { Waiting } from './Waiting';

const POLL_MS = 4000;

/** One report that the AI has written, or is writing. */
export function AiReportScreen() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const read = useApi<AiReport>(
    path('admin', 'ai-reports', id),
    {},
    { refetchInterval: (latest) => isBuilding(latest) && POLL_MS },
  );
  return (
    <Screen
      title={read.data?.title || 'گزارش هوشمند'}
      refreshing={read.isRefetching}
      onRefresh={read.refetch}
    >
      <QueryView q={read}>
        {(data) => (data.report ? <Made of={data} report={data.report} /> : <Waiting of={data} />)}
      </QueryView>
    </Screen>
  );
}

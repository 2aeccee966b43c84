import { useLocalSearchParams } from 'expo-router';
import { path } from '@/core/client';
import { fa } from '@/core/format';
import { Screen } from '@/core/layout';
import { useApi } from '@/core/reads';
import { QueryView } from '@/core/status';
import { AiRuns } from '@/records/ai';
import type { RequestRecord } from '../types';
import { AnswerCard } from './AnswerCard';
import { RequestCard } from './RequestCard';

/** One request, and the managers' answer to it. */
export function RequestScreen() {
  const address = useLocalSearchParams<{ id: string }>();
  const id = Number(address.id) || 0;
  const read = useApi<RequestRecord>(path('requests', id));
  return (
    <Screen title={`درخواست #${fa(address.id)}`} refreshing={read.isRefetching} onRefresh={read.refetch}>
      <QueryView q={read}>
        {(request) => (
          <>
            <RequestCard request={request} />
            <AnswerCard request={request} />
            {request.of && <AiRuns rid={id} invalidate={[path('requests', id)]} />}
          </>
        )}
      </QueryView>
    </Screen>
  );
}

import { useLocalSearchParams } from 'expo-router';
import { path } from '@/core/client';
import { fa } from '@/core/format';
import { Screen } from '@/core/layout';
import { useStayingRead } from '@/core/newest';
import { useApi } from '@/core/reads';
import { QueryView } from '@/core/status';
import { AiRuns } from '@/records/ai';
import type { RequestRecord } from '../types';
import { AnswerCard } from './AnswerCard';
import { RequestCard } from './RequestCard';

const withoutRights = (request: RequestRecord): RequestRecord => ({ ...request, can_decide: false });

/** One request, and the managers' answer to it. */
export function RequestScreen() {
  const address = useLocalSearchParams<{ id: string }>();
  const id = Number(address.id) || 0;
  const [read, onTyped] = useStayingRead(useApi<RequestRecord>(path('requests', id)), withoutRights);
  return (
    <Screen title={`درخواست #${fa(address.id)}`} refreshing={read.isRefetching} onRefresh={read.refetch}>
      <QueryView q={read}>
        {(request) => (
          <>
            <RequestCard request={request} />
            <AnswerCard request={request} onTyped={onTyped} />
            {request.of && <AiRuns rid={id} invalidate={[path('requests', id)]} />}
          </>
        )}
      </QueryView>
    </Screen>
  );
}

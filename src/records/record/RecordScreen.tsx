import { router, useFocusEffect, useLocalSearchParams } from 'expo-router';
import { useCallback } from 'react';
import { path } from '@/core/client';
import { Screen } from '@/core/layout';
import { useStayingRead } from '@/core/newest';
import { useApi } from '@/core/reads';
import { Loading, QueryView } from '@/core/status';
import { familyOfType, useDefs } from '../definitions';
import type { RecordAnswer } from '../RecordDetail';
import { RecordBody } from './RecordBody';
import { recordType } from './recordType';
import { wholeRecord } from './wholeRecord';

const withoutRights = (record: RecordAnswer): RecordAnswer => ({ ...record, can: {} });

/** One record of a type that the company set up. */
export function RecordScreen() {
  const address = useLocalSearchParams<{ id: string }>();
  const id = Number(address.id) || 0;
  const defs = useDefs();
  const [read, onTyped] = useStayingRead(useApi<RecordAnswer>(path('records', id)), withoutRights);
  return (
    <Screen title={read.data?.type.name || 'مورد'} refreshing={read.isRefetching} onRefresh={read.refetch}>
      <QueryView q={read}>
        {(answer) => {
          const record = wholeRecord(answer);
          const type = recordType(record, defs);
          if (familyOfType(type) === 'activity') return <ToActivity id={id} />;
          return <RecordBody record={record} type={type} onTyped={onTyped} />;
        }}
      </QueryView>
    </Screen>
  );
}

/** What is held has a page of its own. */
function ToActivity({ id }: { id: number }) {
  useFocusEffect(useCallback(() => router.replace({ pathname: '/activity/[id]', params: { id } }), [id]));
  return <Loading />;
}

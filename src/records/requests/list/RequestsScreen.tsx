import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { Button, Chip, Chips } from '@/core/controls';
import { Card, Screen } from '@/core/layout';
import { shownData, useApi } from '@/core/reads';
import { Empty, QueryView } from '@/core/status';
import { OutboxCard } from '@/records/form/outbox';
import { useUser } from '@/services/session';
import { NewRequestSheet } from '../making/NewRequestSheet';
import type { RequestsAnswer } from '../types';
import { RequestRow } from './RequestRow';

/** What reps have asked for: the viewer's own requests, or those of a manager's reps. */
export function RequestsScreen() {
  const address = useLocalSearchParams<{ new?: string; text?: string }>();
  const asksToDefine = address.new === 'define';
  const isRep = useUser().role === 'rep';
  const read = useApi<RequestsAnswer>('/requests');
  const [isAsking, setAsking] = useState(asksToDefine);
  const [chosen, setChosen] = useState<string>();

  const all = shownData(read)?.rows ?? [];
  const types = [...new Set(all.flatMap(({ type }) => type || []))];
  const filter = types.find((type) => type === chosen);
  const rows = filter ? all.filter(({ type }) => type === filter) : all;
  return (
    <Screen
      refreshing={read.isRefetching}
      onRefresh={read.refetch}
      list={{
        card: true,
        rows,
        rowKey: ({ id }) => String(id),
        row: (request, at) => <RequestRow request={request} withRep={!isRep} last={at === rows.length - 1} />,
      }}
    >
      {isRep && (
        <>
          <Button
            kind="primary"
            icon="plus"
            title="درخواست جدید"
            disabled={!read.data}
            onPress={() => setAsking(true)}
          />
          <OutboxCard families={['request']} />
        </>
      )}
      <QueryView q={read}>
        {(answer) => (
          <>
            {types.length > 1 && (
              <Chips>
                <Chip label="همه" on={!filter} onPress={() => setChosen(undefined)} />
                {types.map((type) => (
                  <Chip key={type} label={type} on={type === filter} onPress={() => setChosen(type)} />
                ))}
              </Chips>
            )}
            {rows.length === 0 && (
              <Card>
                <Empty text="درخواستی ثبت نشده است." />
              </Card>
            )}
            {isRep && isAsking && (
              <NewRequestSheet
                answer={answer}
                toDefine={asksToDefine ? (address.text ?? '') : undefined}
                onClose={() => setAsking(false)}
              />
            )}
          </>
        )}
      </QueryView>
    </Screen>
  );
}

import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { api, path } from '@/core/client';
import { Button, useOneAtATime } from '@/core/controls';
import { fa } from '@/core/format';
import { errorText } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { ResultTable, TableHead } from '../conversation/types';
import { ChatTableView } from '../table/ChatTableView';

interface SavedTableProps {
  /** The answer's. */
  id: number;
  head: TableHead;
}

const fetchTable = (answer: number) => api.get<ResultTable>(path('chat', answer, 'table'));

/** The table of an earlier answer stays on the server until somebody wants to see it. */
export function SavedTable({ id, head }: SavedTableProps) {
  const { c } = useTheme();
  const [table, setTable] = useState<ResultTable | null>(null);
  const [error, setError] = useState('');
  const [busy, run] = useOneAtATime();

  const fetch = () =>
    run(() => {
      setError('');
      return fetchTable(id).then(setTable, (failure) => setError(errorText(failure)));
    });

  if (table) return <ChatTableView t={table} />;
  return (
    <View style={styles.start}>
      <Button
        small
        kind="ghost"
        icon="table"
        title={`نمایش جدول «${head.title || 'نتیجه'}»${head.total == null ? '' : ` (${fa(head.total)} ردیف)`}`}
        busy={busy}
        onPress={fetch}
      />
      {error ? (
        <T v="small" color={c.red}>
          {`⚠️ ${error}`}
        </T>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({ start: { alignItems: 'flex-start' } });

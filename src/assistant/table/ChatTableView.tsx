import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, useOneAtATime } from '@/core/controls';
import { canDownload, saveText } from '@/core/files';
import { fa, num } from '@/core/format';
import { HBars } from '@/core/kpi';
import { Row } from '@/core/layout';
import { errorText } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { useToast } from '@/core/toast';
import type { ResultTable } from '../conversation/types';
import { chartRows } from './chartRows';
import { csvName, toCsv } from './csv';
import { ResultRows } from './ResultRows';
import { wholeTable } from './wholeTable';

/** So many rows show before the user asks for all. */
const FIRST_ROWS = 8;

/** Rows that the server found for a question. */
export function ChatTableView({ t }: { t: ResultTable }) {
  const table = wholeTable(t);
  const { title, total, columns, rows } = table;
  const toast = useToast();
  const [charted, setCharted] = useState(false);
  const [whole, setWhole] = useState(false);
  const [saving, run] = useOneAtATime();
  const chart = chartRows(table);

  const save = () =>
    run(() => saveText(csvName(title), toCsv(table)).catch((error) => toast(errorText(error), 'red')));

  return (
    <View style={styles.table}>
      <Row wrap gap={space.s1}>
        <T bold style={styles.title}>
          {title || 'نتیجه'}{' '}
          <T v="small" muted>
            {`${typeof total === 'number' ? num(total) : fa(total)} ردیف`}
          </T>
        </T>
        <Row gap={0}>
          {chart && (
            <Button
              small
              kind="ghost"
              title={charted ? 'جدول' : 'نمودار'}
              icon={charted ? 'table' : 'chart-bar'}
              onPress={() => setCharted(!charted)}
            />
          )}
          {canDownload && (
            <Button small kind="ghost" title="CSV" icon="download" busy={saving} onPress={save} />
          )}
        </Row>
      </Row>
      {chart && charted ? (
        <HBars rows={chart} />
      ) : (
        <>
          <ResultRows columns={columns} rows={whole ? rows : rows.slice(0, FIRST_ROWS)} />
          {rows.length > FIRST_ROWS && (
            <Button
              small
              kind="ghost"
              title={whole ? 'نمایش کمتر' : `نمایش همه ${fa(rows.length)} ردیف`}
              icon={whole ? 'chevron-up' : 'chevron-down'}
              onPress={() => setWhole(!whole)}
            />
          )}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  table: { gap: space.s2 },
  title: { flexShrink: 1, marginEnd: 'auto' },
});

import { useState } from 'react';
import type { Cell } from '@/assistant/conversation/types';
import { wholeTable } from '@/assistant/table/wholeTable';
import { Button } from '@/core/controls';
import { type DataColumn, DataTable } from '@/core/data';
import { num } from '@/core/format';
import { figure } from '@/core/reads';
import { T } from '@/core/text';
import type { ReportTable } from '../AiReport';
import { cellText, countText, sourceName } from './texts';

const FIRST_ROWS = 15;

type Row = readonly Cell[];

/** On a phone the first column names the row and the last is what it is about. */
const phonePlace = (at: number, count: number) => (at === 0 ? 'title' : at === count - 1 ? 'end' : 'body');

/** A result that a section of the report stands on. */
export function SourceTable({ table }: { table: ReportTable }) {
  const [whole, setWhole] = useState(false);
  const { columns, rows } = wholeTable(table);
  const cols = columns.map(
    (label, at): DataColumn<Row> => ({
      label: label ?? '',
      cell: (row) => cellText(row[at]),
      num: rows.some((row) => typeof row[at] === 'number'),
      phone: phonePlace(at, columns.length),
    }),
  );
  return (
    <>
      <DataTable
        rows={whole ? rows : rows.slice(0, FIRST_ROWS)}
        cols={cols}
        // rows are known by their place
        rowKey={(_, at) => at}
      />
      {rows.length > FIRST_ROWS && (
        <Button
          small
          kind="ghost"
          title={whole ? 'نمایش کمتر' : `نمایش همه ${num(rows.length)} ردیف`}
          icon={whole ? 'chevron-up' : 'chevron-down'}
          onPress={() => setWhole(!whole)}
        />
      )}
      <T v="xs" muted>
        {tableCaption(table, rows.length)}
      </T>
    </>
  );
}

/** Names the source, and says what of it isn't on the page. */
export function tableCaption(
  { source, total: sent }: Pick<ReportTable, 'source' | 'total'>,
  given: number,
): string {
  const name = sourceName(source);
  const total = figure(sent) ?? sent;
  if (typeof total === 'string') return `${name}؛ ${countText(total)} ردیف، ${num(given)} ردیف اول`;
  return total != null && total > given
    ? `${name}؛ ${num(given)} ردیف از ${num(total)}، همه در فایل اکسل`
    : name;
}

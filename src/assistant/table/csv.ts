import type { Cell } from '../conversation/types';
import { cellNumber } from './cells';
import type { WholeTable } from './wholeTable';

/**
 * What begins like this a spreadsheet runs as a formula, and the texts come from whoever filled in a form.
 */
const FORMULA = /^\s*[=+\-@\t\r]/;

function harmless(text: string): string {
  const isFormula = FORMULA.test(text) && text.trim() !== '-' && cellNumber(text) === null;
  return isFormula ? `'${text}` : text;
}

function field(cell: Cell | undefined): string {
  const text = typeof cell === 'string' ? harmless(cell) : String(cell ?? '');
  return `"${text.replaceAll('"', '""')}"`;
}

/** The whole table, with the mark by which spreadsheets know its encoding. */
export function toCsv({ columns, rows }: Pick<WholeTable, 'columns' | 'rows'>): string {
  const lines = [columns, ...rows].map((line) => columns.map((_, place) => field(line[place])).join(','));
  return `\ufeff${lines.join('\r\n')}`;
}

/** A title is no path. */
export const csvName = (title: string) => `${title.replace(/[/\\]/g, '-') || 'result'}.csv`;

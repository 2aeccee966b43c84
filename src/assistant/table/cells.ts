import { fa } from '@/core/format';
import type { Cell } from '../conversation/types';

/** As a user reads it: numbers in Persian digits, nothing for nothing. */
export const cellText = (cell: Cell | undefined): string =>
  typeof cell === 'number' ? fa(cell) : (cell ?? '');

/** The number that a cell holds or spells, else null. */
export function cellNumber(cell: Cell | undefined): number | null {
  if (typeof cell !== 'string') return cell ?? null;
  const text = cell.trim();
  if (!/^-?[0-9۰-۹.,]*[0-9۰-۹][0-9۰-۹.,]*$/.test(text)) return null;
  const value = Number(
    text.replace(/[۰-۹]/g, (digit) => String(digit.charCodeAt(0) - 0x6f0)).replaceAll(',', ''),
  );
  return Number.isNaN(value) ? null : value;
}

import type { ReactNode } from 'react';
import { shownValue } from '@/core/format';
import { T } from '@/core/text';

/** The value of one column in one row. */
export function Cell({ value, bold, muted }: { value: ReactNode; bold?: boolean; muted?: boolean }) {
  if (value === null || value === undefined || value === '')
    return (
      <T v="small" muted>
        —
      </T>
    );
  if (typeof value !== 'string' && typeof value !== 'number') return value;
  return (
    <T v="small" bold={bold} muted={muted} ltr={Number(value) < 0}>
      {shownValue(value)}
    </T>
  );
}

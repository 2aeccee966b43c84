import type { ReactNode } from 'react';
import { fa } from '@/core/format';
import { T } from '@/core/text';

/** Texts as they stand and numbers in Persian digits, both in small type; anything else as it is. */
export function Content({ children }: { children: ReactNode }) {
  if (typeof children !== 'string' && typeof children !== 'number') return children;
  return (
    <T v="small" ltr={Number(children) < 0}>
      {typeof children === 'number' ? fa(children) : children}
    </T>
  );
}

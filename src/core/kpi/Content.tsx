import type { ReactNode } from 'react';
import { fa } from '@/core/format';
import { T } from '@/core/text';

/** Texts and numbers in small type, anything else as it is. */
export function Content({ children }: { children: ReactNode }) {
  if (typeof children !== 'string' && typeof children !== 'number') return children;
  return <T v="small">{fa(children)}</T>;
}

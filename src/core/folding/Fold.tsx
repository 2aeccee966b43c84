import type { ReactNode } from 'react';
import { fa } from '@/core/format';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { Folding } from './Folding';

export interface FoldProps {
  title: string;
  n?: number | string | null;
  /** How it starts. */
  open?: boolean;
  end?: ReactNode;
  /** For details that few will open. */
  subtle?: boolean;
  children: ReactNode;
}

export function Fold({ title, n, open = false, end, subtle, children }: FoldProps) {
  return (
    <Folding
      openAtFirst={open}
      title={
        <T v={subtle ? 'small' : 'label'} muted={subtle} numberOfLines={2}>
          {title}
          {n != null && (
            <T v="xs" muted>
              {`  ${fa(n)}`}
            </T>
          )}
        </T>
      }
      end={end}
      headStyle={{ minHeight: subtle ? 32 : space.tap }}
    >
      {children}
    </Folding>
  );
}

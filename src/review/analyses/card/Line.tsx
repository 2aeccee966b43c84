import type { ReactNode } from 'react';
import { View } from 'react-native';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';

export interface LineProps {
  title: string;
  value?: string | null;
  /** The analysis found it: the rep had left it empty. */
  fresh?: boolean;
  /** More about it, beneath. */
  children?: ReactNode;
}

/** One subject of an offer. */
export function Line({ title, value, fresh, children }: LineProps) {
  const { c } = useTheme();
  return (
    <View style={{ gap: space.s1 }}>
      <T v="small">
        <T v="small" bold>
          {title}
        </T>
        {fresh && (
          <T v="xs" color={c.teal}>
            {' (از تحلیل)'}
          </T>
        )}
        {value ? `: ${value}` : ''}
      </T>
      {children}
    </View>
  );
}

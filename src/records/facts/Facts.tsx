import type { ReactNode } from 'react';
import { View } from 'react-native';
import { KeyValue } from '@/core/kpi';

/** What is known of something, by its label. One without a value is left out. */
export type Fact = readonly [label: string, value: ReactNode];

export function Facts({ rows }: { rows: readonly Fact[] }) {
  const known = rows.filter(
    ([, value]) => value !== '' && value !== null && value !== undefined && value !== false,
  );
  return (
    <View>
      {known.map(([label, value], at) => (
        // two fields of a type may bear the same name
        // biome-ignore lint/suspicious/noArrayIndexKey: the rows have no state
        <KeyValue key={at} k={label} v={value} last={at === known.length - 1} />
      ))}
    </View>
  );
}

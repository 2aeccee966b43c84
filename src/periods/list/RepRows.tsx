import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import { useSteps } from '@/core/data';
import type { PeriodRepRow } from './PeriodsAdmin';
import { RepRow } from './RepRow';

interface RepRowsProps {
  reps: readonly PeriodRepRow[];
  /** The selection of a rep that waits for the viewer. */
  waiting: (rep: number) => number | undefined;
  /** From now on it doesn't grow: all rows stand, or it was folded away. */
  onWhole: () => void;
}

/** The reps of a period: hundreds in a big company, drawn a few at a time. */
export function RepRows({ reps, waiting, onWhole }: RepRowsProps) {
  const drawn = useSteps(reps.length, 12);
  const isWhole = drawn === reps.length;
  const tell = useEffectEvent(onWhole);
  useEffect(() => (isWhole ? tell() : () => tell()), [isWhole]);
  return (
    <View>
      {reps.slice(0, drawn).map((rep, at) => (
        <RepRow key={rep.rep.id} r={rep} sid={waiting(rep.rep.id)} last={at === reps.length - 1} />
      ))}
    </View>
  );
}

import { useState } from 'react';
import { View } from 'react-native';
import { Card, CardHeader } from '@/core/layout';
import type { CoachingData } from '../types';
import { MoreToggle, SHOWN } from './MoreToggle';
import { ScoreRow } from './ScoreRow';

/** Who evaluates, and how high on average. */
export function EvaluatorsCard({ rows }: { rows: NonNullable<CoachingData['evaluators']> }) {
  const [isOpen, setOpen] = useState(false);
  return (
    <Card>
      <CardHeader title="ارزیابی‌کنندگان" n={rows.length} />
      <View>
        {rows.slice(0, isOpen ? undefined : SHOWN).map(({ id, name, n, avg }) => (
          <ScoreRow key={id} label={name} n={n} avg={avg} />
        ))}
      </View>
      <MoreToggle n={rows.length} open={isOpen} toggle={() => setOpen(!isOpen)} />
    </Card>
  );
}

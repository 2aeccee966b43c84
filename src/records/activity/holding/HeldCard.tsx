import { Card, CardHeader } from '@/core/layout';
import { HeldFacts } from './HeldFacts';
import { HoldForm, type HoldFormProps } from './HoldForm';

/** That an event was held: how, or the button that says so. */
export function HeldCard({ event, detail }: HoldFormProps) {
  const { held, can_hold } = event;
  if (!held && !can_hold) return null;
  return (
    <Card tone={held?.review === 'pending' ? 'warn' : undefined}>
      <CardHeader title="برگزاری" />
      {held ? <HeldFacts event={event} held={held} /> : <HoldForm event={event} detail={detail} />}
    </Card>
  );
}

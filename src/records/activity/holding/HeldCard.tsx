import { Card, CardHeader } from '@/core/layout';
import { useStaying } from '@/core/newest';
import type { ApiRead } from '@/core/reads';
import type { Look } from '@/records/decisions';
import type { RecordAnswer } from '@/records/RecordDetail';
import type { EventRecord } from '../types';
import { HeldFacts } from './HeldFacts';
import { HoldForm } from './HoldForm';

interface HeldCardProps {
  event: EventRecord;
  /** Its record; events without a type have none. */
  detail: ApiRead<RecordAnswer>;
  /** For before a decision about the holding. */
  look: Look;
  /** Whether something would be lost with the card. */
  onTyped: (isTyped: boolean) => void;
}

/** That an event was held: how, or the button that says so. */
export function HeldCard({ event, detail, look, onTyped }: HeldCardProps) {
  const { held, can_hold } = event;
  const form = useStaying(!held && can_hold ? event : undefined);
  if (!held && !form.subject) return null;
  return (
    <Card tone={held?.review === 'pending' ? 'warn' : undefined}>
      <CardHeader title="برگزاری" />
      {held && <HeldFacts event={event} held={held} look={look} />}
      {form.subject && (
        <HoldForm
          event={form.subject}
          detail={detail}
          isOver={form.isGone}
          isHeld={!!held}
          onTyped={(isTyped) => {
            form.onTyped(isTyped);
            onTyped(isTyped);
          }}
        />
      )}
    </Card>
  );
}

import { Button } from '@/core/controls';
import { openPage } from '@/core/navigation';
import { Badge } from '@/core/status';
import type { PlanEntry } from '@/day/PlanEntry';
import { canTickPlan, type PlanOps, useBeingCancelled } from '@/day/plans';
import type { MadeVisit } from '@/visits/drafts';
import { DraftBadge } from '@/visits/drafts/screen';
import { visitHref } from '../visitHref';

interface PlanStateProps {
  item: PlanEntry;
  today: string;
  made: MadeVisit['state'] | undefined;
  ops: PlanOps;
}

const DONE = 'انجام شد';

/** What has become of an item, or what can be done with it. */
export function PlanState({ item, today, made, ops }: PlanStateProps) {
  const { id, state, kind, customer } = item;
  const isBeingCancelled = useBeingCancelled(id);
  if (canTickPlan(item, today))
    return (
      <Button
        small
        kind="primary"
        icon="check"
        title={DONE}
        busy={ops.isChanging(id)}
        onPress={() => ops.tick(item)}
      />
    );
  if (state === 'done') return kind === 'leave' ? null : <Badge tone="green" label={DONE} />;
  if (state === 'cancelled') return <Badge label="لغو شد" />;
  if (state === 'missed') return <Badge tone="red" label="انجام نشد" />;
  if (made) return <DraftBadge state={made} />;
  if (!customer || kind === 'leave') return null;
  return <Button small title="ویزیت" disabled={isBeingCancelled} onPress={() => openPage(visitHref(item))} />;
}

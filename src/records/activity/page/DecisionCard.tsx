import { jdate } from '@/core/format';
import { Card, CardHeader } from '@/core/layout';
import { T } from '@/core/text';
import { DecideBar, type Look } from '@/records/decisions';
import { decisionWord } from '../states';
import type { EventRecord } from '../types';

function decisionText({ status, self_decided, decider, decided_at }: EventRecord): string {
  if (status === 'pending') return 'منتظر تأیید مدیر';
  const by = self_decided ? ' توسط خود' : decider?.name ? ` توسط ${decider.name}` : '';
  return decisionWord(status) + by + (decided_at ? ` | ${jdate(decided_at)}` : '');
}

/** What a manager said to a group event, or the buttons to say it. */
export function DecisionCard({ event, look }: { event: EventRecord; look: Look }) {
  const { id, status, manager_note, can_decide } = event;
  return (
    <Card tone={status === 'pending' ? 'warn' : undefined}>
      <CardHeader title="تصمیم مدیر" />
      <T>{decisionText(event)}</T>
      {manager_note ? <T v="small">{`توضیح مدیر: ${manager_note}`}</T> : null}
      <DecideBar key={id} kind="activity" id={id} isOver={!can_decide} look={look} />
    </Card>
  );
}

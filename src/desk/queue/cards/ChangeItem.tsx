import { TextLink } from '@/core/controls';
import { jdate, num } from '@/core/format';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { GradeBadge } from '@/periods/cards';
import { PlanningDecide, type WaitingChange } from '@/periods/decision';
import { titleOf } from '@/services/customers';
import { asDrawn } from './asDrawn';
import { ItemCard } from './parts';
import { bars, repName } from './texts';

/** A doctor whom a rep wants to add to an approved choice, or to take out of it. */
export function ChangeItem({ item }: { item: WaitingChange }) {
  const { id, change, change_fa, period, grade, cid, doctor, required, added_at, reason } = item;
  const about = [doctor?.specialty, doctor?.city].filter(Boolean).join(' · ');
  return (
    <ItemCard>
      <Row wrap>
        <Badge label={change_fa} tone={change === 'add' ? 'blue' : 'amber'} />
        <T muted>{bars(repName(item), period?.title)}</T>
      </Row>
      <Row wrap>
        <GradeBadge grade={grade} />
        <TextLink
          label={titleOf({ ctype: 'doctor', name: doctor?.name ?? null })}
          onPress={() => openPage(`/customer/doctor/${cid}`)}
        />
        {about !== '' && (
          <T v="small" muted>
            {about}
          </T>
        )}
        {doctor?.on_list === false && <Badge label="خارج از لیست مدرپ" tone="violet" />}
      </Row>
      <T v="small" muted>
        {bars(`${num(required)} ویزیت در دوره`, jdate(added_at))}
      </T>
      <T v="small" numberOfLines={4}>
        {`علت: ${reason || '—'}`}
      </T>
      <PlanningDecide kind="selection_change" id={id} look={asDrawn('changes', item)} />
    </ItemCard>
  );
}

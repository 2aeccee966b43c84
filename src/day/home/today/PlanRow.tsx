import { StyleSheet } from 'react-native';
import { fa, hm } from '@/core/format';
import { ListRow, Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { useRecordLink } from '@/day/items';
import type { PlanEntry } from '@/day/PlanEntry';
import type { PlanOps } from '@/day/plans';
import { isBuiltin } from '@/records/definitions';
import { OwnRows, TypeBadge } from '@/records/looks';
import type { MadeVisit } from '@/visits/drafts';
import { customerLine } from '../customerLine';
import { PlanState } from './PlanState';

/** Of what the company has no name for. */
const KINDS: Readonly<Record<string, string>> = {
  double: 'ویزیت مشترک',
  office: 'دفتر',
  meeting: 'جلسه',
  leave: 'مرخصی',
};

interface PlanRowProps {
  item: PlanEntry;
  today: string;
  kindLabels: Readonly<Record<string, string>>;
  made: MadeVisit['state'] | undefined;
  ops: PlanOps;
  last: boolean;
}

export function PlanRow({ item, today, kindLabels, made, ops, last }: PlanRowProps) {
  const recordLink = useRecordLink();
  const { customer, state, visit_id, time, own } = item;
  const line = customerLine(item) || fa(item.note);
  const hasOwn = own?.some(({ in_card }) => in_card === true);
  const href =
    state === 'done' && visit_id
      ? (`/visit/${visit_id}` as const)
      : customer
        ? (`/customer/${customer.ctype}/${customer.id}` as const)
        : (recordLink(item) as `/record/${number}` | undefined);
  return (
    <ListRow
      last={last}
      href={href}
      start={
        <T bold style={styles.time}>
          {hm(time) || '—'}
        </T>
      }
      title={<Title item={item} kindLabels={kindLabels} />}
      meta={
        hasOwn ? (
          <>
            {line ? (
              <T v="small" muted numberOfLines={2}>
                {line}
              </T>
            ) : null}
            <OwnRows own={own} />
          </>
        ) : (
          line
        )
      }
      end={<PlanState item={item} today={today} made={made} ops={ops} />}
    />
  );
}

function Title({ item, kindLabels }: Pick<PlanRowProps, 'item' | 'kindLabels'>) {
  const { label, state, of, kind } = item;
  const isCancelled = state === 'cancelled';
  const name = kindLabels[kind] || KINDS[kind] || kind;
  return (
    <Row wrap>
      <T numberOfLines={2} muted={isCancelled} style={[styles.label, isCancelled && styles.cancelled]}>
        {label}
      </T>
      {of && !isBuiltin(of) ? (
        <TypeBadge of={of} />
      ) : (
        kind !== 'visit' && !!name && name !== label && <Badge tone="teal" label={name} />
      )}
    </Row>
  );
}

const styles = StyleSheet.create({
  time: { minWidth: 38 },
  label: { flexShrink: 1 },
  cancelled: { textDecorationLine: 'line-through' },
});

import { Children, type ReactNode, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useToday } from '@/core/clock';
import { Button, IconButton } from '@/core/controls';
import { fa, hm, minutes } from '@/core/format';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { isBuiltin } from '@/records/definitions';
import { OwnRows, TypeBadge } from '@/records/looks';
import type { MadeVisit } from '@/visits/drafts';
import { DraftBadge } from '@/visits/drafts/screen';
import type { PlanEntry } from '../PlanEntry';
import { type PlanOps, useBeingCancelled } from '../plans';
import { Line } from './Line';
import { notesOf } from './notes';
import { isVisit, offersOf } from './offers';
import { PlanSheet } from './PlanSheet';
import { RedoSheet } from './RedoSheet';
import { StateBadge } from './StateBadge';
import { useLineColor } from './useLineColor';
import { useRecordLink } from './useRecordLink';
import { visitTypeParam } from './visitTypeParam';

type Names = Readonly<Record<string, string>>;

export interface PlanItemProps {
  p: PlanEntry;
  /** The company's names of plan kinds and states. */
  kinds: Names;
  states: Names;
  /** Of the month's plan. */
  monthStatus: string | null | undefined;
  /** The viewer is the rep whose plan it is. */
  isRep: boolean;
  /** Where the item can go. */
  moveDays: readonly string[];
  ops: PlanOps;
  /** How far its visit has got, while the calendar doesn't know of that. */
  made: MadeVisit['state'] | undefined;
}

/** One item of a rep's plan, with what can be done with it now. */
export function PlanItem({ p, kinds, states, monthStatus, isRep, moveDays, ops, made }: PlanItemProps) {
  const { c } = useTheme();
  const today = useToday();
  const lineColor = useLineColor();
  const [open, setOpen] = useState(false);
  const offers = offersOf(p, today, isRep);
  const isChanging = ops.isChanging(p.id);
  const isBeingCancelled = useBeingCancelled(p.id);
  const { customer } = p;
  const close = () => setOpen(false);

  return (
    <Line
      label={p.label}
      color={lineColor(p)}
      ground={p.state === 'missed' ? c.redSoft : undefined}
      dim={p.state === 'cancelled'}
      lead={<Time p={p} />}
      end={
        isChanging ? (
          <View role="progressbar" aria-label="در حال تغییر" style={styles.busy}>
            <ActivityIndicator size="small" color={c.blue} />
          </View>
        ) : (
          <ItemMenu p={p} offers={offers} disabled={ops.add.isPending} onPress={() => setOpen(true)} />
        )
      }
      foot={
        <Foot p={p} monthStatus={monthStatus}>
          {offers.view && (
            <Button small title="مشاهده ویزیت" onPress={() => openPage(`/visit/${p.visit_id}`)} />
          )}
          {offers.tick && (
            <Button
              small
              kind="primary"
              icon="check"
              title="انجام شد"
              busy={isChanging}
              onPress={() => ops.tick(p)}
            />
          )}
          {made && <DraftBadge state={made} />}
          {offers.start && !made && customer && (
            <Button
              small
              kind="primary"
              icon="plus"
              title="شروع ویزیت"
              disabled={isBeingCancelled}
              onPress={() =>
                openPage(`/rep/new?customer=${customer.ctype}:${customer.id}${visitTypeParam(p)}`)
              }
            />
          )}
        </Foot>
      }
    >
      <Head p={p} kinds={kinds} states={states} />
      {customer && <Office p={p} />}
      <OwnRows own={p.own} />
      {p.kind === 'double' && p.companion && (
        <Row gap={space.s1}>
          <Icon name="account-multiple-outline" size={16} />
          <T v="small" style={styles.shrink}>{`همراه: ${p.companion.name || fa(p.companion.id)}`}</T>
        </Row>
      )}
      {(offers.move || offers.cancel) && (
        <PlanSheet open={open} onClose={close} p={p} canMove={offers.move} moveDays={moveDays} ops={ops} />
      )}
      {offers.redo && <RedoSheet open={open} onClose={close} p={p} moveDays={moveDays} ops={ops} />}
    </Line>
  );
}

interface ItemMenuProps {
  p: PlanEntry;
  offers: ReturnType<typeof offersOf>;
  disabled: boolean;
  onPress: () => void;
}

function ItemMenu({ p, offers, disabled, onPress }: ItemMenuProps) {
  if (offers.cancel)
    return (
      <IconButton
        small
        icon="dots-vertical"
        label={isVisit(p) ? 'جابه‌جایی، نوع ویزیت یا لغو' : 'جابه‌جایی / لغو'}
        onPress={onPress}
      />
    );
  // the missed visit looks the same after it was planned again
  if (offers.redo)
    return (
      <IconButton
        small
        icon="calendar-refresh-outline"
        label="برنامه‌ریزی دوباره"
        disabled={disabled}
        onPress={onPress}
      />
    );
  return null;
}

function Time({ p: { kind, time, end_time, time_set_by } }: { p: PlanEntry }) {
  const { c } = useTheme();
  return (
    <>
      <T bold>{time ? hm(time) : '—'}</T>
      {kind === 'leave' && time && end_time && <T v="xs" muted center>{`تا ${hm(end_time)}`}</T>}
      {kind !== 'leave' && time && (
        <View role="img" aria-label={time_set_by ? 'ساعت قرار مدیر' : 'ساعت قرار'} style={styles.lock}>
          <Icon name="lock-outline" size={12} color={time_set_by ? c.amber : c.muted} />
          <T v="xs" muted>
            قرار
          </T>
        </View>
      )}
    </>
  );
}

/** Its details may follow close below, and its menu beside it. */
const touch = { top: 12, bottom: 8 };

function Head({ p, kinds, states }: Pick<PlanItemProps, 'p' | 'kinds' | 'states'>) {
  const { c } = useTheme();
  const recordLink = useRecordLink();
  const { customer, label, kind, of, state } = p;
  const page = customer ? `/customer/${customer.ctype}/${customer.id}` : recordLink(p);
  const kindName = kinds[kind] ?? kind;
  const title: ReactNode = (
    <T color={page ? c.blue : undefined} style={state === 'cancelled' && styles.struck}>
      {label}
    </T>
  );
  return (
    <Row wrap style={{ rowGap: 2 }}>
      {page ? (
        <Press role="link" hitSlop={touch} onPress={() => openPage(page as '/')} style={styles.shrink}>
          {title}
        </Press>
      ) : (
        <View style={styles.shrink}>{title}</View>
      )}
      {customer?.rank && (
        <T v="small" muted ltr>
          {customer.rank}
        </T>
      )}
      {of && !isBuiltin(of) ? (
        <TypeBadge of={of} />
      ) : (
        kind !== 'visit' && kindName !== label && <Badge label={kindName} tone="teal" />
      )}
      <StateBadge state={state} kind={kind} states={states} />
    </Row>
  );
}

/** What the customer is, and when a doctor can be met on that day. */
function Office({ p: { customer, hours, closed } }: { p: PlanEntry }) {
  const { c } = useTheme();
  if (customer?.ctype !== 'doctor')
    return customer?.kind_fa ? (
      <T v="small" muted>
        {customer.kind_fa}
      </T>
    ) : null;
  const open = hours ? ` · مطب ${minutes(hours[0])}–${minutes(hours[1])}` : '';
  return (
    <T v="small" muted>
      {`${customer.specialty_fa ?? ''}${open}`}
      {!hours && closed && (
        <T v="small" color={c.amber}>
          {' · ⚠\u00a0مطب\u00a0نیست'}
        </T>
      )}
    </T>
  );
}

interface FootProps extends Pick<PlanItemProps, 'p' | 'monthStatus'> {
  /** What can be done with the item: buttons, or nothing. */
  children: ReactNode;
}

/** The way to its details, with the buttons on the same line where there is room. */
function Foot({ p, monthStatus, children }: FootProps) {
  const { c } = useTheme();
  const [isOpen, setOpen] = useState(false);
  const { summary, isNotable, lines } = notesOf(p, monthStatus);
  const hasButtons = Children.toArray(children).length > 0;
  if (!summary && !hasButtons) return null;
  const shade = isNotable ? c.amber : c.muted;
  return (
    <>
      <Row wrap style={styles.foot}>
        {summary && (
          <Press
            role="button"
            aria-expanded={isOpen}
            hitSlop={{ top: 4, bottom: 4 }}
            onPress={() => setOpen(!isOpen)}
            style={styles.details}
          >
            <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={16} color={shade} />
            <T v="small" color={shade} style={styles.shrink}>
              {summary}
            </T>
          </Press>
        )}
        {children}
      </Row>
      {isOpen &&
        lines.map((line) => (
          <T key={line} v="small" muted>
            {line}
          </T>
        ))}
    </>
  );
}

const styles = StyleSheet.create({
  shrink: { flexShrink: 1 },
  // takes the line up to the buttons, and all of it where they have no room beside it
  details: {
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s1,
    minHeight: 36,
  },
  foot: { justifyContent: 'flex-end' },
  struck: { textDecorationLine: 'line-through' },
  lock: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  busy: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
});

import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button, Chip } from '@/core/controls';
import { Card, Row } from '@/core/layout';
import { Press } from '@/core/press';
import { useConfirm } from '@/core/prompts';
import { Banner } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { hasContent } from '@/visits/state';
import { checkinError, lacksCompanion } from '../controller/checks';
import { PickChip } from '../controller/PickChip';
import { useNow } from '../controller/useNow';
import { PlaceChips, PlacePicker } from '../place/PlacePicker';
import type { CheckinPart } from './checkinPart';
import { timeLine } from './checkinTime';
import { DoublePicker } from './DoublePicker';
import { GeoProblem } from './GeoProblem';
import { GeoState } from './GeoState';
import { geoFacts } from './geoFacts';
import { geoLine } from './geoLine';
import { TimeRow } from './TimeRow';

/** Whether the rep had better look at the details. */
function needsAttention(f: CheckinPart, now: number): boolean {
  const { s, data, live, arrival } = f;
  const facts = geoFacts(f);
  const isUnproven = s.vtype === 'in_person' && !live && !arrival && !s.offline;
  const isOdd = facts !== null && (facts.isFar || facts.isMocked);
  return isUnproven || isOdd || lacksCompanion(s) || checkinError(s, data?.min_checkin, now) !== null;
}

/** How and when the visit took place, and what the phone knows of that. It opens by itself when it must be seen. */
export function CheckinCard({ f }: { f: CheckinPart }) {
  const now = useNow();
  const needed = needsAttention(f, now);
  const [isOpen, setOpen] = useState(needed);
  const [wasNeeded, setNeeded] = useState(needed);
  if (needed !== wasNeeded) {
    setNeeded(needed);
    if (needed) setOpen(true);
  }
  return (
    <Card>
      {isOpen && (
        <Row>
          <T v="label" style={styles.grow}>
            نوع ویزیت
          </T>
          <Button small kind="ghost" title="بستن" onPress={() => setOpen(false)} />
        </Row>
      )}
      <Kinds f={f} />
      {isOpen ? (
        <>
          <PlacePicker f={f} />
          <DoublePicker f={f} />
          <TimeRow f={f} now={now} />
          <GeoState f={f} now={now} />
        </>
      ) : (
        <>
          <PlaceChips f={f} />
          <Summary f={f} now={now} open={() => setOpen(true)} />
          <GeoLine f={f} />
        </>
      )}
      {f.s.absent && (
        <Banner icon="information-outline">
          {`ویزیت با «حضور نداشت» بدون گزارش ثبت می‌شود و در شاخص ویزیت شمرده نمی‌شود.${
            f.hasReport
              ? ' گزارش و پیوست‌های روی فرم ذخیره نمی‌شوند؛ برای نگه داشتن آنها این گزینه را خاموش کنید.'
              : ''
          }`}
        </Banner>
      )}
    </Card>
  );
}

/** The kinds of visit, and that nobody was there. */
function Kinds({ f: { s, data, latest, dispatch } }: { f: CheckinPart }) {
  const confirm = useConfirm();
  const person = data?.c?.ctype === 'doctor' ? 'پزشک' : 'مسئول';

  const pickKind = (vtype: string) =>
    dispatch({ type: 'set', patch: { vtype, ...(vtype === 'phone' && { absent: false }) } });
  const toggleAbsent = async () => {
    const begun = latest();
    const absent = !begun.absent;
    const isSure =
      !absent ||
      !hasContent(begun) ||
      (await confirm(
        `${person} حضور نداشت؟`,
        'ویزیت بدون گزارش ثبت می‌شود و گزارش و پیوست‌های روی فرم ذخیره نمی‌شوند.',
        'بله، بدون گزارش',
      ));
    const { clientId, customer, vtype } = latest();
    // a notice may have led to another visit while the question stood
    if (!isSure || clientId !== begun.clientId || customer?.id !== begun.customer?.id) return;
    dispatch({
      type: 'set',
      patch: { absent, ...(absent && vtype === 'phone' && { vtype: 'in_person' }) },
    });
  };

  return (
    <Row wrap>
      {data?.vtypes.map(([vtype, , label]) => (
        <PickChip key={vtype} label={label} on={vtype === s.vtype} value={vtype} pick={pickKind} />
      ))}
      <Chip label={`🚫 ${person} حضور نداشت`} on={s.absent} onPress={toggleAbsent} />
    </Row>
  );
}

function Summary({ f, now, open }: { f: CheckinPart; now: number; open: () => void }) {
  const { c } = useTheme();
  const { s, data } = f;
  const isDouble = s.vtype === 'in_person' && !s.absent && s.double;
  const companion = isDouble && data?.companions.find(({ id }) => id === s.doubleWith);
  const text = timeLine(s, now) + (companion ? ` | دابل با ${companion.name}` : '');
  return (
    <Press role="button" aria-label={`${text}، تغییر`} onPress={open} style={styles.summary}>
      <Icon name="clock-outline" size={18} />
      <T v="small" style={styles.grow}>
        {text}
      </T>
      <T v="small" color={c.blue}>
        تغییر
      </T>
    </Press>
  );
}

function GeoLine({ f }: { f: CheckinPart }) {
  const { tone } = useTheme();
  const line = geoLine(f);
  if (!line) return null;
  if (line.problem) return <GeoProblem short problem={line.problem} checkin={f.checkin} />;
  return (
    <T v="small" muted color={line.tone && tone(line.tone).fg}>
      {line.text}
    </T>
  );
}

const styles = StyleSheet.create({
  grow: { flex: 1 },
  summary: { flexDirection: 'row', alignItems: 'center', gap: space.s2, minHeight: space.tap },
});

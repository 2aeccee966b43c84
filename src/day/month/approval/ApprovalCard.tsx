import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { fa, num, pct } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { useConfirm } from '@/core/prompts';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import type { CalendarData, MonthBlock } from '@/day/CalendarData';
import { type MonthWork, monthStatus, type PlanOps, planNoun, planTitle } from '@/day/plans';
import { wholeSummary } from '../wholeSummary';
import { Changes } from './Changes';
import { sendText, standText } from './texts';

interface ApprovalCardProps {
  month: MonthBlock;
  adh: CalendarData['adh'];
  /** The viewer is the rep whose plan it is. */
  isRep: boolean;
  ops: PlanOps;
  /** Working days ahead without a visit. */
  empty: number;
  /** What is being done to the plan. */
  work: MonthWork | undefined;
}

/** The third step: the rep sends the plan, the manager approves or returns it. */
export function ApprovalCard({ month, adh, isRep, ops, empty, work }: ApprovalCardProps) {
  const { c } = useTheme();
  const confirm = useConfirm();
  const { plan, dev } = month;
  const status = plan?.status ?? 'draft';
  const isOwn = isRep && !!month.open;
  const canSend = isOwn && (status === 'draft' || status === 'rejected');
  const { visits, coverage } = wholeSummary(month);
  const { label, tone } = monthStatus(status);
  const noun = planNoun(month);

  const send = async () => {
    if (await confirm(`ارسال ${planTitle(month)}`, sendText(month), 'ارسال', 'primary'))
      void ops.run(ops.submitMonth, month.key);
  };

  return (
    <Card>
      <Row>
        <T v="title" role="heading" style={styles.grow}>
          {`${fa(3)}. تأیید`}
        </T>
        <Badge label={label} tone={tone} />
      </Row>
      <T v="small" muted>
        {standText(month, isRep)}
      </T>
      {canSend && visits > 0 && (coverage < 0.85 || empty > 0) && (
        <T v="small" color={c.amber}>
          {`پوشش ${pct(coverage)} است${empty > 0 ? ` و ${fa(empty)} روز کاری خالی مانده` : ''}؛ می‌توانید همین حالا بفرستید، ولی مدیر آن را می‌بیند.`}
        </T>
      )}
      {canSend && (
        <Button
          kind="primary"
          icon="send"
          title={status === 'rejected' ? 'ارسال دوباره برای تأیید' : 'ارسال برای تأیید'}
          busy={work === 'send' || work === 'items'}
          disabled={!!work || !visits}
          onPress={send}
        />
      )}
      {!isRep && status === 'submitted' && plan.id != null && (
        <Decision id={plan.id} month={month} ops={ops} work={work} />
      )}
      {dev && <Changes dev={dev} />}
      {status !== 'draft' && adh && (
        <View style={[styles.kept, { backgroundColor: c.blueSoft }]}>
          <T v="small">
            {'اجرای برنامه ۳۰ روز اخیر: '}
            <T v="small" bold>
              {pct(adh.rate)}
            </T>
            {` | ${fa(adh.done)} انجام، ${fa(adh.missed)} انجام‌نشده، ${fa(adh.unplanned)} ویزیت خارج از برنامه`}
          </T>
        </View>
      )}
      {isOwn && status === 'approved' && (
        <Button small title="ارسال دوباره برای تأیید (پس از تغییرات زیاد)" disabled={!!work} onPress={send} />
      )}
      <T v="small" muted>{`${num(visits)} ویزیت در برنامه این ${noun}`}</T>
    </Card>
  );
}

function Decision({
  id,
  month,
  ops,
  work,
}: Pick<ApprovalCardProps, 'month' | 'ops' | 'work'> & { id: number }) {
  const confirm = useConfirm();
  const decide = (ok: boolean) => ops.run(ops.decideMonth, { id, ok });
  const approve = async () => {
    const text = `برنامه این ${planNoun(month)} با ${num(wholeSummary(month).visits)} ویزیت تأیید می‌شود. از این پس هر تغییر نسبت به آن، به‌عنوان انحراف از برنامه دیده می‌شود.`;
    if (await confirm(`تأیید ${planTitle(month)}`, text, 'تأیید برنامه', 'primary')) void decide(true);
  };
  return (
    <Row>
      <Button
        grow
        kind="ok"
        icon="check"
        title="تأیید برنامه"
        busy={work === 'decide' || work === 'items'}
        disabled={!!work}
        onPress={approve}
      />
      <Button kind="danger" title="برگشت برای اصلاح" disabled={!!work} onPress={() => void decide(false)} />
    </Row>
  );
}

const styles = StyleSheet.create({
  grow: { flex: 1 },
  kept: { padding: space.s3, borderRadius: radius.sm },
});

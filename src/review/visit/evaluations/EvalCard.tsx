import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { fa, jdate } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { useReveal } from '@/core/reveal';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { Evaluation } from '@/evaluation/Evaluation';
import { DimBars, levelsOf, ScoreTotal } from '@/evaluation/scores';
import type { Visit } from '@/review/VisitDetail';
import { Ack } from './Ack';
import { Criteria } from './Criteria';
import { Note } from './Note';

interface EvalCardProps {
  e: Evaluation;
  /** Of the visit: the agreed action may be one of them. */
  followups: Visit['followups'];
  /** The viewer has just made it: it is scrolled to. */
  isNew?: boolean;
}

/** The page is laid out anew first. */
const AFTER_MS = 100;

/** What a companion says of the rep's work on a double visit. */
export function EvalCard({ e, followups, isNew = false }: EvalCardProps) {
  const { c } = useTheme();
  const head = useRef<View>(null);
  const reveal = useReveal();
  useEffect(() => {
    if (!isNew) return;
    const timer = setTimeout(() => reveal(head.current), AFTER_MS);
    return () => clearTimeout(timer);
  }, [isNew, reveal]);
  const { form, total, goal, strengths, coaching, agreed_action } = e;
  const day = jdate(e.final_at || e.updated_at || e.created_at, true);
  return (
    <Card>
      <View ref={head} style={styles.head}>
        <Row>
          <Icon name="account-star-outline" color={c.blue} />
          <T v="title" role="heading" style={styles.title}>
            ارزیابی همراه
          </T>
          {e.status === 'draft' && <Badge tone="amber" label="پیش‌نویس" />}
        </Row>
        <T v="small" muted>
          {`${e.evaluator?.name || fa(e.evaluator_id)} | ${day} | ${form.title} (نسخه ${fa(form.version)})`}
        </T>
      </View>
      <ScoreTotal total={total} level={e.level} levels={levelsOf(form.spec)} />
      {goal ? (
        <View>
          <T v="small" muted>
            هدف ویزیت
          </T>
          <T selectable>{goal}</T>
        </View>
      ) : null}
      <DimBars rows={e.dim_rows.map((row) => ({ ...row, pct: total == null ? null : row.pct }))} />
      <Criteria e={e} />
      {strengths ? <Note tone="green" icon="thumb-up-outline" title="نقاط قوت" text={strengths} /> : null}
      {coaching ? (
        <Note tone="amber" icon="lightbulb-on-outline" title="نکات کوچینگ" text={coaching} />
      ) : null}
      {agreed_action ? (
        <Note tone="blue" icon="flag-checkered" title="اقدام توافق‌شده" text={agreed_action}>
          <Task e={e} followups={followups} />
        </Note>
      ) : null}
      {e.status === 'final' && <Ack e={e} />}
    </Card>
  );
}

/** The rep's task that the agreed action became. */
function Task({ e: { followup_due, followup_id }, followups }: EvalCardProps) {
  const task = followups?.find(({ id }) => String(id) === String(followup_id));
  if (!followup_due && !task) return null;
  return (
    <Row wrap>
      {followup_due ? <T v="small">{`پیگیری تا ${jdate(followup_due, true)}`}</T> : null}
      {task &&
        (task.done ? (
          <Badge tone="green" label="انجام شد" />
        ) : (
          <Badge tone="blue" label="در پیگیری‌های مدرپ" />
        ))}
    </Row>
  );
}

const styles = StyleSheet.create({
  head: { gap: space.s1 },
  title: { flex: 1 },
});

import { StyleSheet, View } from 'react-native';
import { fa, jdate } from '@/core/format';
import { ListRow } from '@/core/layout';
import { Badge, type BadgeProps } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { ScoreTotal } from '@/evaluation/scores';
import type { EvaluationRow } from '../types';

/** Who the list names: the evaluator to the rep, the rep to the evaluator, both to whoever leads them. */
export type EvalMode = 'evaluator' | 'rep' | 'both';

interface EvalItemProps {
  row: EvaluationRow;
  mode: EvalMode;
  /** The dimension by which the list is sorted. */
  dim?: string | null;
  last: boolean;
}

/** One evaluation in a list; it opens the visit. */
export function EvalItem({ row, mode, dim, last }: EvalItemProps) {
  const { c } = useTheme();
  const { visit_id, checkin, customer, total, level, agreed_action } = row;
  return (
    <ListRow
      last={last}
      href={`/visit/${visit_id}`}
      title={customer?.title || `ویزیت #${fa(visit_id)}`}
      meta={
        <View style={styles.meta}>
          <T v="small" muted>{`${jdate(checkin, true)} | ${peopleText(row, mode)}`}</T>
          {agreed_action ? (
            <T v="small" color={c.blue} numberOfLines={2}>
              {`اقدام: ${agreed_action}`}
            </T>
          ) : null}
        </View>
      }
      marks={
        <>
          <ScoreTotal size="small" total={total} level={level} />
          {dim && (
            <T v="xs" bold color={c.blue}>
              {`«${dim}»: ${dimText(row, dim)}`}
            </T>
          )}
          <Badge {...ackBadge(row, mode)} />
        </>
      }
    />
  );
}

function peopleText({ rep, evaluator }: EvaluationRow, mode: EvalMode): string {
  const by = `ارزیاب: ${evaluator?.name ?? '-'}`;
  if (mode === 'evaluator') return by;
  return mode === 'rep' ? `مدرپ: ${rep?.name ?? '-'}` : `${rep?.name ?? '-'} · ${by}`;
}

function dimText({ by_dim }: EvaluationRow, dim: string): string {
  const pct = by_dim?.[dim];
  return pct == null ? 'در این فرم نیست' : `${fa(Math.round(pct))}٪`;
}

function ackBadge({ ack_at }: EvaluationRow, mode: EvalMode): BadgeProps {
  const own = mode === 'evaluator';
  if (ack_at) return { label: own ? 'تأیید کردید' : 'تأیید مدرپ', tone: 'green' };
  return own ? { label: 'منتظر تأیید شما', tone: 'amber' } : { label: 'منتظر تأیید مدرپ' };
}

const styles = StyleSheet.create({ meta: { gap: 2 } });

import { StyleSheet } from 'react-native';
import { jdate } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { EvaluationRow } from '../types';

/** What a rep has agreed to work on. */
export function FocusCard({ of }: { of: EvaluationRow | undefined }) {
  const { c } = useTheme();
  if (!of) return null;
  const { visit_id, agreed_action, followup_due, evaluator, checkin, customer } = of;
  const when = `توافق با ${evaluator?.name ?? '-'} در دابل ویزیت ${jdate(checkin, true)}`;
  return (
    <Press role="link" onPress={() => openPage(`/visit/${visit_id}`)}>
      <Card style={[styles.card, { borderStartColor: c.blue }]}>
        <Row>
          <Icon name="flag-checkered" color={c.blue} />
          <T v="label" color={c.blue} style={styles.title}>
            آخرین اقدام توافق‌شده
          </T>
          {followup_due ? <T v="small" muted>{`تا ${jdate(followup_due, true)}`}</T> : null}
        </Row>
        <T>{agreed_action}</T>
        <T v="small" muted>
          {[when, customer?.title].filter(Boolean).join(' | ')}
        </T>
      </Card>
    </Press>
  );
}

const styles = StyleSheet.create({ card: { borderStartWidth: 3 }, title: { flex: 1 } });

import { StyleSheet } from 'react-native';
import { jdate } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import type { ToneName } from '@/core/theme';
import { useUser } from '@/services/session';
import { listLabel, useDefs } from '../definitions';
import { Facts } from '../facts';
import { headOf } from '../form';
import { hoursText, TypeBadge } from '../looks';
import type { RecordDetail } from '../RecordDetail';

const TONES: Record<string, ToneName> = { planned: 'blue', done: 'green', missed: 'red' };

/** What a record is, when and whose. */
export function SummaryCard({ record }: { record: RecordDetail }) {
  const user = useUser();
  const defs = useDefs();
  const { type, title, state, state_fa, day, kind, customer, rep, note, place_text } = record;
  const head = headOf(record);
  return (
    <Card>
      <Row texts>
        <T v="title" role="heading" style={styles.title}>
          {title || type.name}
        </T>
        <TypeBadge of={type} name={!!title} />
        <Badge label={state_fa} tone={TONES[state]} />
      </Row>
      <Facts
        rows={[
          ['تاریخ', day && jdate(day, true) + hoursText(record)],
          [head?.kind_label || 'نوع', head?.kind_list && kind && listLabel(defs, head.kind_list, kind)],
          ['مشتری', customer?.title],
          ['مدرپ', rep && String(rep.id) !== user.id && (rep.name || String(rep.id))],
          ['یادداشت', note],
          ['مکان برگزاری', place_text],
        ]}
      />
      {record.version !== record.latest && (
        <T v="small" muted>
          با نسخه پیشین فرم این نوع ثبت شده است و با همان نشان داده می‌شود.
        </T>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({ title: { flexShrink: 1 } });

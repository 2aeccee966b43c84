import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { fa, hm } from '@/core/format';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import type { JoinedEntry } from '../CalendarData';
import { Line } from './Line';
import { StateBadge } from './StateBadge';

interface JoinedItemProps {
  p: JoinedEntry;
  states: Readonly<Record<string, string>>;
  /** The rep whose calendar a manager looks at; none where it is the user's own. */
  companion: string | undefined;
}

/** Another rep's double visit, to which the shown one goes along. */
export function JoinedItem({ p, states, companion }: JoinedItemProps) {
  const { c } = useTheme();
  const { time, state, kind, host, customer, note, visit_id } = p;
  const what = customer?.ctype === 'doctor' ? customer.specialty_fa : customer?.kind_fa;
  return (
    <Line
      label={customer?.title}
      color={c.accent}
      dim={state === 'cancelled'}
      lead={<T bold>{time ? hm(time) : '—'}</T>}
    >
      <Row wrap>
        <T style={styles.shrink}>{customer?.title || 'دابل ویزیت'}</T>
        {customer?.rank && (
          <T v="small" muted ltr>
            {customer.rank}
          </T>
        )}
        <View style={[styles.pill, { backgroundColor: c.accentSoft }]}>
          <T v="xs" color={c.accentInk}>
            همراه
          </T>
        </View>
        <StateBadge state={state} kind={kind} states={states} />
      </Row>
      <Row gap={space.s1}>
        <Icon name="account-outline" size={16} />
        <T v="small" style={styles.shrink}>
          {`دابل ویزیت ${host?.name || fa(host?.id ?? '')}؛ ${companion ? `${companion} همراه است` : 'شما همراه هستید'}`}
        </T>
      </Row>
      {customer && (
        <T v="small" muted>
          {[what, fa(customer.address)].filter(Boolean).join(' · ')}
        </T>
      )}
      {note && (
        <T v="small" muted>
          {`یادداشت: ${note}`}
        </T>
      )}
      {state === 'done' && !!visit_id && (
        <Row wrap>
          <Button small title="مشاهده و ارزیابی ویزیت" onPress={() => openPage(`/visit/${visit_id}`)} />
        </Row>
      )}
    </Line>
  );
}

const styles = StyleSheet.create({
  shrink: { flexShrink: 1 },
  pill: { paddingHorizontal: 8, paddingVertical: 1, borderRadius: radius.pill },
});

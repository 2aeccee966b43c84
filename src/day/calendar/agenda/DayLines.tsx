import { StyleSheet } from 'react-native';
import { useToday } from '@/core/clock';
import { fa, hm, ltr, reactionText } from '@/core/format';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { FollowupTask } from '@/customers/followups';
import type { ExtraVisit } from '@/day/CalendarData';
import { Line } from '@/day/items';
import { type EventRecord, stateBadge } from '@/records/activity';
import { activityNames, isBuiltin } from '@/records/definitions';
import { OwnRows } from '@/records/looks';

/** A visit that nobody had planned. */
export function ExtraLine({ visit }: { visit: ExtraVisit }) {
  const { c } = useTheme();
  const products = visit.products?.join(', ');
  const reaction = reactionText(visit);
  return (
    <Line
      color={c.amber}
      lead={<T bold>{hm(visit.checkin)}</T>}
      onPress={() => openPage(`/visit/${visit.id}`)}
    >
      <Row wrap>
        <T color={c.blue} style={styles.shrink}>
          {visit.customer?.title}
        </T>
        <Badge label="خارج از برنامه" tone="amber" />
      </Row>
      {(products || reaction) && (
        <T v="small" muted>
          {[products && ltr(products), reaction].filter(Boolean).join(' ')}
        </T>
      )}
    </Line>
  );
}

function typeName({ of, kind }: EventRecord): string {
  if (of && !isBuiltin(of) && of.name) return of.name;
  return activityNames(kind).badge;
}

export function ActivityLine({ event }: { event: EventRecord }) {
  const { c } = useTheme();
  const today = useToday();
  const { id, time, title, place, audience, own } = event;
  const where = [place, !!audience && `${fa(audience)} نفر`].filter(Boolean).join(' | ');
  return (
    <Line
      color={c.violet}
      lead={time ? <T bold>{hm(time)}</T> : <Icon name="school-outline" color={c.violet} />}
      onPress={() => openPage(`/activity/${id}`)}
    >
      <Row wrap>
        <T color={c.blue} style={styles.shrink}>
          {title || event.of?.name}
        </T>
        <Badge label={typeName(event)} tone="violet" />
        <Badge {...stateBadge(event, today)} />
      </Row>
      {where !== '' && (
        <T v="small" muted>
          {where}
        </T>
      )}
      <OwnRows own={own} />
    </Line>
  );
}

export function FollowupLine({ task, onPress }: { task: FollowupTask; onPress: () => void }) {
  const { c } = useTheme();
  return (
    <Line color={c.amber} lead={<Icon name="bell-outline" color={c.amber} />} onPress={onPress}>
      <T>{task.action}</T>
      <T v="small" muted>
        {['پیگیری', task.customer?.title].filter(Boolean).join(' · ')}
      </T>
    </Line>
  );
}

const styles = StyleSheet.create({ shrink: { flexShrink: 1 } });

import { StyleSheet } from 'react-native';
import { SourceBadge, StatusBadge } from '@/core/badges';
import { useToday } from '@/core/clock';
import { TextLink } from '@/core/controls';
import { fa, jdate, ltr, money, num, when } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { figure } from '@/core/reads';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { activityNames, isBuiltin, liveFields, type TypeSpec } from '@/records/definitions';
import { Facts } from '@/records/facts';
import { hoursText, type OwnFieldRow, TypeBadge } from '@/records/looks';
import { ownValue } from '@/records/record';
import { useUser } from '@/services/session';
import { heldState } from '../states';
import type { EventRecord } from '../types';

interface FactsCardProps {
  event: EventRecord;
  /** Missing until the event's record is there, and where it has none. */
  spec: TypeSpec | undefined;
  /** What was known before the event. */
  own: readonly OwnFieldRow[];
}

const NONE = '—';

function dayOf({ date, date_hint, set, ...times }: EventRecord): string {
  if (date_hint) return date_hint;
  // with a set, its own card tells the time
  return date ? jdate(date, true) + (set ? '' : hoursText(times)) : NONE;
}

function audienceOf({ audience, audience_desc }: EventRecord): string {
  const count = figure(audience) ? `${num(audience)} نفر` : '';
  return `${count}${audience_desc ? ` (${audience_desc})` : ''}`.trim();
}

/** What an event is: its badges, and what was known of it before it was held. */
export function FactsCard({ event, spec, own }: FactsCardProps) {
  const isRep = useUser().role === 'rep';
  const { of, kind, type, status, source, rep, place, products, created_at, visit_id } = event;
  const budget = figure(event.budget);
  const isGroup = kind === 'group';
  const today = useToday();
  const held = heldState(event, today);
  const hasBudget = isGroup && (budget || !spec || liveFields(spec).some(({ key }) => key === 'budget'));
  return (
    <Card>
      <Row texts>
        {event.title ? (
          <T v="title" style={styles.title}>
            {event.title}
          </T>
        ) : null}
        {of && !isBuiltin(of) ? (
          <TypeBadge of={of} />
        ) : (
          <Badge tone="violet" label={activityNames(kind ?? 'nf').badge} />
        )}
        {held ? <Badge {...held} /> : (isGroup || status === 'planned') && <StatusBadge s={status} />}
        <SourceBadge s={source} />
      </Row>
      <Facts
        rows={[
          ['نوع', type && ltr(type)],
          ['تاریخ', dayOf(event)],
          [
            'مدرپ',
            !isRep && rep && (
              <TextLink
                label={rep.name}
                onPress={() => openPage({ pathname: '/admin/rep/[rid]', params: { rid: rep.id } })}
              />
            ),
          ],
          ['مکان', place],
          ['مخاطبان', audienceOf(event)],
          ['محصولات', products?.length ? ltr(products.join(', ')) : ''],
          ['بودجه', hasBudget && (budget ? money(budget) : NONE)],
          ...own.map((row) => [row.label, ownValue(row)] as const),
          ['ثبت', when(created_at)],
          [
            'از ویزیت',
            !!visit_id && (
              <TextLink
                label={`ویزیت #${fa(visit_id)}`}
                onPress={() => openPage({ pathname: '/visit/[id]', params: { id: visit_id } })}
              />
            ),
          ],
        ]}
      />
    </Card>
  );
}

const styles = StyleSheet.create({ title: { flexShrink: 1 } });

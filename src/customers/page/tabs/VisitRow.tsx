import { StyleSheet, View } from 'react-native';
import { SourceBadge, ValidBadge } from '@/core/badges';
import { useToday } from '@/core/clock';
import { ago, jdate, reactionText } from '@/core/format';
import { ListRow, Row } from '@/core/layout';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { CustomerVisit } from '@/customers/Customer';

interface VisitRowProps {
  v: CustomerVisit;
  /** No divider under it. */
  last: boolean;
  /** With more lines and the source, as the history shows it. */
  long?: boolean;
}

/** A visit to the customer; one for another product line tells no more than its day. */
export function VisitRow({ v, last, long }: VisitRowProps) {
  const { id, checkin, other_line, rep, products, summary, can_open } = v;
  const day = ago(checkin, useToday());
  const when = other_line ? [day] : [day, rep?.name];
  const title = (
    <Row texts>
      <T>{jdate(checkin)}</T>
      <T v="small" muted style={styles.shrink}>
        {when.filter(Boolean).join(' | ')}
      </T>
    </Row>
  );
  if (other_line) return <ListRow last={last} title={title} meta={`ویزیت لاین ${other_line}`} />;

  const text = [reactionText(v), summary?.slice(0, long ? 120 : 140)].filter(Boolean).join(' | ');
  return (
    <ListRow
      last={last}
      href={can_open ? { pathname: '/visit/[id]', params: { id } } : undefined}
      title={title}
      meta={
        <View style={styles.meta}>
          {products?.length ? (
            <T v="small" muted>
              {products.join(', ')}
            </T>
          ) : null}
          {text ? (
            <T v="small" numberOfLines={long ? 3 : 2}>
              {text}
            </T>
          ) : null}
          <Row wrap gap={space.s1}>
            <ValidBadge v={v} />
            {long && <SourceBadge s={v.source} />}
          </Row>
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  shrink: { flexShrink: 1 },
  meta: { gap: space.s1 },
});

import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { fa, ltr, reactionText } from '@/core/format';
import { Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import type { ToneName } from '@/core/theme';
import { placeLabel } from '@/customers/places';
import { type Fact, Facts } from '@/records/facts';
import type { Visit, VisitDetail } from '@/review/VisitDetail';

const NONE = '—';

/** By how far the double visit is confirmed. */
const DOUBLE_TONE: Partial<Record<string, ToneName>> = {
  pending: 'amber',
  confirmed: 'green',
  rejected: 'red',
};

/** The visit and its report in a few rows. */
export function HeadFacts({ d }: { d: VisitDetail }) {
  const { v, place } = d;
  const isDoctor = v.ctype === 'doctor';
  const absent = v.absent ? ` | ${isDoctor ? 'پزشک' : 'مسئول'} حضور نداشت` : '';
  const rows: Fact[] = [
    ['نوع ویزیت', `${v.category || NONE}${absent}`],
    ['محل ویزیت', place && placeLabel(place)],
    reportOf(v),
    ['محصولات', v.products?.length ? ltr(v.products.join(', ')) : NONE],
    ['نمونه', v.samples ? fa(v.samples) : null],
    [isDoctor ? 'واکنش پزشک' : 'واکنش مشتری', reactionsOf(v)],
    ['دابل ویزیت', v.double_with ? <Double key="double" d={d} /> : null],
    ['نظر مدیر', v.review_note],
  ];
  return <Facts rows={rows} />;
}

/** The summary, or as much of the report as there is room for while nobody has summed it up. */
function reportOf({ summary, transcript }: Visit): Fact {
  if (summary || !transcript) return ['خلاصه', summary?.trim() || NONE];
  return [
    'متن گزارش',
    <T key="transcript" v="small" numberOfLines={8}>
      {transcript}
    </T>,
  ];
}

function reactionsOf(v: Visit): ReactNode {
  const each = Object.entries(v.reactions ?? {});
  if (each.length < 2) return reactionText(v)?.trim() || NONE;
  return (
    <View>
      {each.map(([product, reaction]) => (
        <T key={product} v="small">{`${ltr(product)}: ${reaction || NONE}`}</T>
      ))}
    </View>
  );
}

function Double({ d: { v, companion, double_fa } }: { d: VisitDetail }) {
  return (
    <Row wrap>
      <T v="small" style={styles.shrink}>{`دابل ویزیت با ${companion?.name || fa(v.double_with)}`}</T>
      {double_fa ? <Badge label={double_fa} tone={DOUBLE_TONE[v.double_status ?? '']} /> : null}
    </Row>
  );
}

const styles = StyleSheet.create({ shrink: { flexShrink: 1 } });

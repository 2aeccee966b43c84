import { StyleSheet, View } from 'react-native';
import { Badge, type BadgeProps } from '@/core/status';
import { space } from '@/core/theme';
import { noLocation, type ReviewedVisit, reviewWhy } from './visit';

function verdict(visit: ReviewedVisit): BadgeProps {
  switch (visit.review) {
    case 'pending':
      return { label: `${reviewWhy(visit)} | منتظر تأیید`, tone: 'amber' };
    case 'rejected':
      return { label: 'نامعتبر', tone: 'red' };
    case 'approved':
      return { label: 'تأیید مدیر', tone: 'green' };
    case 'auto':
      return { label: 'تأیید خودکار', tone: 'teal' };
    default:
      return visit.valid ? { label: 'معتبر', tone: 'green' } : { label: 'نامعتبر', tone: 'red' };
  }
}

export function ValidBadge({ v }: { v: ReviewedVisit }) {
  return (
    <View style={styles.row}>
      {v.absent && <Badge label="عدم حضور" />}
      <Badge {...verdict(v)} />
      {noLocation(v) && v.review !== 'pending' && <Badge label="بدون موقعیت" tone="amber" />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', flexShrink: 1, gap: space.s1 },
});

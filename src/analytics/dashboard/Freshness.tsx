import { StyleSheet, View } from 'react-native';
import { useToday } from '@/core/clock';
import { Button } from '@/core/controls';
import { ago, hm, jdate } from '@/core/format';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { type BiMeta, faText } from '../context';

interface FreshnessProps {
  meta: BiMeta;
  /** Something on the page is wrong. */
  onIssue: () => void;
}

/** How current the figures are, and how they are judged. */
export function Freshness({ meta: { freshness }, onIssue }: FreshnessProps) {
  const { c } = useTheme();
  const today = useToday();
  const field = freshness.field?.replace(' ', 'T');
  return (
    <View style={[styles.box, { borderTopColor: c.line }]}>
      <View style={styles.row}>
        <Icon name="database-clock-outline" size={18} />
        <View style={styles.text}>
          <T v="small" muted>
            {field
              ? `آخرین ثبت میدانی: ${jdate(field)} ساعت ${hm(field)} (${ago(field, today)})`
              : 'هنوز ثبت میدانی‌ای نیست.'}
          </T>
          {freshness.sales ? (
            <T v="small" muted>
              {`داده فروش تا ${faText(freshness.sales)}.`}
            </T>
          ) : null}
          <T v="small" muted>
            وضعیت‌ها در برابر «انتظار تا امروز» (هدف × روز‌های کاری گذشته) سنجیده می‌شوند. هر عدد را بزنید تا
            رکورد‌هایش را ببینید.
          </T>
        </View>
      </View>
      <Button small kind="ghost" icon="alert-outline" title="گزارش مشکل داده" onPress={onIssue} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'flex-start', gap: space.s2, borderTopWidth: 1, paddingTop: space.s3 },
  row: { flexDirection: 'row', gap: space.s2 },
  text: { flex: 1 },
});

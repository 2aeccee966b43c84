import { StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { radius, space, type ToneName, useTheme } from '@/core/theme';
import type { SupportFeedback } from './types';

const TONES: Record<string, ToneName> = { bug: 'red', suggestion: 'teal' };

/** Tells that a message became a report which somebody will read. */
export function FeedbackCard({ f }: { f: SupportFeedback }) {
  const { c } = useTheme();
  const about = [f.screen && `بخش: ${f.screen}`, `شماره ${fa(f.id)}`, 'به تیم توسعه زلوان می‌رسد'];
  return (
    <View style={[styles.card, { borderColor: c.green, backgroundColor: c.greenSoft }]}>
      <View style={styles.head}>
        <Icon name="check-decagram" color={c.green} />
        <T bold color={c.green} style={styles.title}>
          بازخورد ثبت شد
        </T>
        {f.kind_fa && <Badge label={f.kind_fa} tone={TONES[f.kind]} />}
      </View>
      {f.text && <T v="small" numberOfLines={4}>{`«${f.text}»`}</T>}
      <T v="xs" muted>
        {about.filter(Boolean).join(' | ')}
      </T>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.s2, padding: space.s3, borderWidth: 1, borderRadius: radius.md },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s2 },
  title: { flex: 1 },
});

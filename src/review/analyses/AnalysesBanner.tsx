import { StyleSheet, View } from 'react-native';
import { useToday } from '@/core/clock';
import { fa } from '@/core/format';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { withFigures } from '@/core/reads';
import { Banner } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { AnalysesSummary } from '../AnalysisOffer';
import { reviewUntil } from './reviewTime';

/** Leads a rep to the analyses that wait for them. */
export function AnalysesBanner({ a }: { a: AnalysesSummary | null | undefined }) {
  const { c } = useTheme();
  const today = useToday();
  if (!a) return null;
  const { ready, pending, failed = 0, closes_at } = withFigures(a, ['ready', 'pending', 'failed']);
  const parts = [
    ready &&
      `تحلیل ${fa(ready)} ویزیت آماده مرور است${closes_at ? `؛ ${reviewUntil(ready, closes_at, today)}` : ''}.`,
    pending && `${fa(pending)} گزارش در حال تحلیل است.`,
    failed && `تحلیل ${fa(failed)} گزارش انجام نشد.`,
  ].filter(Boolean);
  if (!parts.length) return null;
  return (
    <Press role="link" onPress={() => openPage('/rep/analyses')}>
      <Banner tone={ready ? 'amber' : failed ? 'red' : 'blue'} icon="creation">
        <View style={styles.texts}>
          <T>{parts.join(' ')}</T>
          <T v="small" bold color={c.blue}>
            {ready ? 'مرور و تأیید' : 'مشاهده'}
          </T>
        </View>
      </Banner>
    </Press>
  );
}

const styles = StyleSheet.create({ texts: { flex: 1 } });

import { StyleSheet, View } from 'react-native';
import { Bullets } from '@/core/data';
import { Card } from '@/core/layout';
import { Banner, type BannerProps } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { ComplianceList } from '@/visits/compliance';
import type { ExtractResult } from '@/visits/state';
import { type Part, shows } from '../controller/part';

export const REVIEW_ALERTS = shows(['compliance', 'analysis'], []);

interface ReviewAlertsProps {
  f: Part<typeof REVIEW_ALERTS>;
  /** The visit is recorded: its report isn't written and analysed on this page. */
  recorded?: boolean;
}

/** What the rep should know before the review: what goes to the manager, and what the report leaves open. */
export function ReviewAlerts({ f: { s }, recorded = false }: ReviewAlertsProps) {
  const { c } = useTheme();
  return (
    <>
      {s.compliance?.length ? (
        <Card tone="warn">
          <T v="label" color={c.amber}>
            🛡 بررسی انطباق (برای مدیر ارسال می‌شود)
          </T>
          <ComplianceList items={s.compliance} />
        </Card>
      ) : null}
      {s.analysis.result && <Remarks of={s.analysis.result} recorded={recorded} />}
    </>
  );
}

function warningsOf({ warnings, other_doctor, doctor_mentioned }: ExtractResult): string[] {
  const name = doctor_mentioned ? `«${doctor_mentioned}»` : 'پزشک دیگری';
  const other = `متن به ${name} اشاره دارد، نه پزشک انتخاب‌شده. مشتری را بررسی کنید.`;
  return [...(warnings ?? []), ...(other_doctor === true ? [other] : [])];
}

function Remarks({ of: result, recorded }: { of: ExtractResult; recorded: boolean }) {
  const warnings = warningsOf(result);
  const missing = result.missing ?? [];
  const notes = result.image_notes ?? [];
  if (!warnings.length && !missing.length && !notes.length) return null;
  return (
    <Card tone="ai">
      <Notices tone="amber" icon="alert-outline" texts={warnings} />
      {missing.length > 0 && (
        <Banner icon="help-circle-outline">
          <View style={styles.body}>
            <T bold>برای کامل‌تر شدن گزارش:</T>
            <Bullets items={missing} />
            {!recorded && (
              <T v="small" muted>
                پاسخ را با یک پیام صوتی دیگر یا در «متن گزارش» بدهید و دوباره «تحلیل گزارش» را بزنید. آنچه
                خودتان تغییر داده‌اید می‌ماند.
              </T>
            )}
          </View>
        </Banner>
      )}
      <Notices icon="image-outline" texts={notes} />
    </Card>
  );
}

function Notices({ texts, ...look }: Pick<BannerProps, 'tone' | 'icon'> & { texts: readonly string[] }) {
  return texts.map((text, at) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the same text may come twice
    <Banner key={at} {...look}>
      {text}
    </Banner>
  ));
}

const styles = StyleSheet.create({ body: { flex: 1, gap: space.s1 } });

import { StyleSheet, View } from 'react-native';
import { FollowUp } from '@/assistant';
import { Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { faText } from '../context';
import type { BiDigest } from './BiDigest';

/** The page in a few sentences, and who wrote them. */
export function Digest({ digest: { text, ai, period, mock, about } }: { digest: BiDigest }) {
  const { c } = useTheme();
  const origin = ai
    ? 'اعداد را کد از داده حساب کرده و هوش مصنوعی فقط جمله‌ها را روان کرده است؛ هیچ عددی را خودش ننوشته.'
    : 'جمله‌ها از روی شاخص‌ها و یافته‌های همین صفحه ساخته شده‌اند.';
  return (
    <View style={[styles.box, { borderStartColor: c.brandCyan }]}>
      <T>{faText(text)}</T>
      <Row wrap>
        <Badge label={ai ? '✦ نگارش با هوش مصنوعی' : 'محاسبه‌شده از داده'} tone={ai ? 'teal' : 'neutral'} />
        <T v="xs" muted>
          {faText(period)}
        </T>
      </Row>
      <T v="xs" muted>
        {mock ? `${origin} بخشی از اعداد (فروش و نسخه) داده نمایشی است.` : origin}
      </T>
      {about ? <FollowUp about={about} title="پرسش درباره این صفحه" /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: space.s2, borderStartWidth: 3, paddingStart: space.s3 },
});

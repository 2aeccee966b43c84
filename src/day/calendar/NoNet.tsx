import { View } from 'react-native';
import { Button } from '@/core/controls';
import { Row } from '@/core/layout';
import { Banner } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';

const TEXTS = {
  none: 'بدون اینترنت؛ تقویم و برنامه‌ها روی گوشی ذخیره نمی‌شوند و با برگشتن اینترنت نشان داده می‌شوند.',
  other: 'بدون اینترنت؛ آنچه انتخاب کرده‌اید هنوز گرفته نشده است و آنچه کم‌رنگ می‌بینید تقویم قبلی است.',
  same: 'بدون اینترنت؛ آخرین نسخه‌ای که این صفحه گرفته بود. با برگشتن اینترنت به‌روز می‌شود.',
};

interface NoNetProps {
  retry: () => unknown;
  /** What still shows: what was asked for ("same"), or what was there before ("other"). */
  kept?: 'same' | 'other';
}

/** Says what can't be shown, or is old, for lack of a connection. */
export function NoNet({ retry, kept }: NoNetProps) {
  return (
    <Banner tone="amber" icon="wifi-off">
      <View style={{ flex: 1, gap: space.s2 }}>
        <T>{TEXTS[kept ?? 'none']}</T>
        <Row wrap>
          <Button small title="تلاش دوباره" onPress={retry} />
        </Row>
      </View>
    </Banner>
  );
}

import { type Segment, Segmented } from '@/core/controls';
import { Card, CardHeader } from '@/core/layout';
import { T } from '@/core/text';
import { setThemePref, type ThemePref, useThemePref } from '@/core/theme';

const CHOICES: Segment<ThemePref>[] = [
  { id: 'system', label: 'مطابق گوشی' },
  { id: 'light', label: 'روشن' },
  { id: 'dark', label: 'تیره' },
];

export function AppearanceCard() {
  const chosen = useThemePref();
  return (
    <Card>
      <CardHeader title="ظاهر برنامه" />
      <Segmented value={chosen} options={CHOICES} onChange={setThemePref} />
      <T v="xs" muted>
        {chosen === 'system'
          ? 'روشن یا تیره، همان‌طور که در تنظیمات گوشی یا مرورگر انتخاب شده است.'
          : 'فقط روی همین دستگاه؛ تنظیمات گوشی تغییر نمی‌کند.'}
      </T>
    </Card>
  );
}

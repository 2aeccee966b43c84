import { Dot } from '@/core/data';
import { Disclosure } from '@/core/folding';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { type Palette, space, useTheme } from '@/core/theme';

const MARKS = [
  ['red', 'عقب از فرکانس'],
  ['amber', 'نزدیک سررسید'],
  ['green', 'به‌موقع'],
  ['violet', 'داروخانه'],
  ['accent', 'بیمارستان و درمانگاه'],
  ['brandCyan', 'آزمایشگاه، پخش، معاونت'],
] as const satisfies [keyof Palette, string][];

/** What the marks of the map mean. */
export function MapLegend() {
  const { c } = useTheme();
  return (
    <Disclosure summary="راهنمای نقشه">
      <Row wrap gap={space.s3}>
        {MARKS.map(([color, label]) => (
          <Row key={color} gap={6}>
            <Dot size={10} color={c[color]} />
            <T v="small">{label}</T>
          </Row>
        ))}
      </Row>
      <T v="small" muted>
        نقطه کم‌رنگ یا شماره با حاشیه خط‌چین: موقعیت تقریبی (مرکز شهر)؛ مسیریابی تا همان نقطه است، نه تا مطب.
        بزرگ: KOL. شماره‌ها: ترتیب ویزیت‌های روز، وقتی آن را چیده باشید (یا ساعت قرار)؛ بی‌ترتیب، نقطه بی‌شماره.
      </T>
    </Disclosure>
  );
}

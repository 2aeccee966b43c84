import { type ReactNode, useState } from 'react';
import {
  BarList,
  BulletBar,
  catColor,
  compact,
  DotPlot,
  Histogram,
  Legend,
  LineChart,
  StackBar100,
} from '@/core/charts';
import { pct } from '@/core/format';
import { Card, CardHeader, Columns } from '@/core/layout';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';

/** The same wave in every run. */
const wave = (count: number, height: number, shift = 0) =>
  Array.from({ length: count }, (_, i) =>
    Math.round(height * (0.55 + 0.3 * Math.sin((i + shift) / 3) + 0.15 * Math.cos((i * 7 + shift) / 5))),
  );

const weeks = ['۵ اردیبهشت', '۱۲ اردیبهشت', '۱۹ اردیبهشت', '۲۶ اردیبهشت', '۲ خرداد', '۹ خرداد', '۱۶ خرداد'];
const days = Array.from({ length: 160 }, (_, i) => `روز ${(i + 1).toLocaleString('fa')}`);

const categories = [
  'قیمت',
  'عوارض جانبی',
  'نبود پوشش بیمه',
  'کمبود در داروخانه‌های شهر',
  'رقبا',
  'شواهد علمی',
  'بسته‌بندی',
];
const keys = categories.map((label, i) => ({ key: String(i), label }));
const products = ['Osvix 40', 'متفورمین ۵۰۰ آهسته‌رهش بسته‌بندی بیمارستانی سی عددی', 'Zelvit D3', 'بدون محصول'];
const objections = products.map((label, i) => ({
  label,
  ltr: /^[A-Z]/.test(label),
  values: Object.fromEntries(keys.map(({ key }, at) => [key, i === 3 ? 0 : ((at + 2) * (i + 3) * 5) % 17])),
}));

const skills = [
  { label: 'آمادگی پیش از ویزیت', value: 82, ref: 74 },
  { label: 'پرسش‌گری و شناخت نیاز پزشک در زمان کوتاه ویزیت', value: 61, ref: 78 },
  { label: 'پاسخ به اعتراض', value: 100, ref: 69 },
  { label: 'جمع‌بندی', value: null, ref: 66 },
  { label: 'پیگیری', value: 0, ref: null },
];

const brands = [
  { key: 'a', label: 'قیمت بالاتر از نمونه‌های مشابه در داروخانه‌های سطح شهر و حومه', value: 128 },
  { key: 'b', label: 'نبود پوشش بیمه', value: 64 },
  { key: 'c', label: 'Osvix 40', ltr: true, value: 31 },
  { key: 'd', label: 'عوارض جانبی', value: 0.5, text: '۰٫۵' },
  { key: 'e', label: 'سایر', value: 0 },
  { key: 'f', label: 'مرجوعی', value: -12350, text: compact(-12350) },
];

export default function Charts() {
  const { c } = useTheme();
  const [tapped, setTapped] = useState('');
  return (
    <>
      <Columns min={340}>
        <Shown title="هفته ناتمام: LineChart">
          <LineChart
            labels={weeks}
            series={[{ name: 'ویزیت', values: [34, 41, 38, 52, 47, 58, 21] }]}
            partial={6}
            partialNote="هفته جاری تا امروز"
            accessibilityLabel="روند ویزیت، از ۵ اردیبهشت تا ۱۶ خرداد؛ آخرین مقدار ۲۱"
          />
        </Shown>
        <Shown title="هدف، دوره قبل، میانه تیم">
          <LineChart
            labels={weeks}
            series={[
              { name: 'پوشش پزشکان هدف', values: [0.02, 0.05, 0.061, null, 0.08, 0.09, 0.1] },
              { name: 'دوره قبل', values: [0.01, 0.03, 0.05, 0.05, 0.07, 0.07, 0.08], dashed: true },
              {
                name: 'میانه تیم مدرپ‌های سراسر کشور',
                values: [0.02, 0.02, 0.04, 0.05, 0.05, 0.06, 0.07],
                muted: true,
              },
            ]}
            target={0.085}
            targetLabel="هدف هفتگی"
            format={pct}
          />
        </Shown>
        <Shown title="صد و شصت روز، به ریال">
          <LineChart
            labels={days}
            series={[
              { name: 'فروش', values: wave(160, 1.2e9) },
              { name: 'مرجوعی', values: wave(160, 4e8, 20) },
            ]}
            height={200}
            format={compact}
          />
        </Shown>
        <Shown title="کم، بریده، خالی">
          <LineChart labels={['۱ خرداد']} series={[{ name: 'ویزیت', values: [4] }]} height={90} />
          <LineChart
            labels={weeks}
            series={[{ name: 'ویزیت', values: [1, 2, null, 2, null, 1, 2.5] }]}
            target={0}
            height={110}
          />
          <LineChart labels={[]} series={[{ name: 'ویزیت', values: [] }]} height={90} />
        </Shown>
        <Shown title="BulletBar">
          <BulletBar
            value={45}
            target={60}
            expected={50}
            reference={38}
            accessibilityLabel="۴۵ در برابر هدف ۶۰"
          />
          <BulletBar value={80} target={60} color={c.green} />
          <BulletBar value={12} target={60} max={100} color={c.red} />
          <BulletBar target={0} />
        </Shown>
        <Shown title="Histogram">
          <Histogram
            labels={['۰', '۱', '۲', '۳', '۴ و بیشتر']}
            values={[128, 64, 31, 0, 2]}
            emphasis={[0]}
            unit="پزشک"
            axisLabel="تعداد ویزیت در بازه"
            height={110}
          />
          <Histogram
            labels={['فروردین', 'اردیبهشت', 'خرداد']}
            values={[1250, 980, 12]}
            height={60}
            onPress={(i) => setTapped(`ستون ${i}`)}
          />
        </Shown>
        <Shown title="BarList">
          <BarList rows={brands} />
          <BarList rows={brands.slice(0, 3)} color={c.violet} onPress={setTapped} />
        </Shown>
      </Columns>
      <Shown title="StackBar100">
        <StackBar100
          keys={keys}
          rows={[...objections, { label: 'بی‌اعتراض', values: {} }]}
          otherLabel="بدون دسته"
          detail={({ label }) => <T v="small" color={c.blue}>{`ویزیت‌های ${label} ←`}</T>}
          accessibilityLabel="سهم دسته‌های اعتراض"
        />
      </Shown>
      <Shown title="DotPlot">
        <DotPlot rows={skills} valueLabel="این مدرپ" refLabel="میانگین تیم" />
        <DotPlot
          rows={skills.map(({ label, value }) => ({ label, value }))}
          valueLabel="این مدرپ"
          max={150}
          onPress={setTapped}
        />
      </Shown>
      <Shown title="Legend">
        <Legend
          items={[
            ...categories.map((label, i) => ({ label, color: catColor(c, i) })),
            { label: 'این دوره', line: true, color: c.ink },
            { label: 'هدف ۶۰', line: true, dashed: true, color: c.ink, opacity: 0.6 },
          ]}
        />
      </Shown>
      {tapped !== '' && <T>{tapped}</T>}
    </>
  );
}

function Shown({ title, children }: { title: string; children: ReactNode }) {
  return (
    <Card>
      <CardHeader title={title} />
      {children}
    </Card>
  );
}

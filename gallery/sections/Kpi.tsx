import { useState } from 'react';
import {
  Bars,
  Delta,
  HBars,
  KeyValue,
  Kpi,
  KpiRow,
  Meter,
  type PeriodId,
  PeriodPicker,
  Table,
} from '@/core/kpi';
import { Card, CardHeader, Columns } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';

const LONG = 'دکتر سیده‌فاطمه‌زهرا موسوی‌نژاد خراسانی اصفهانی، فوق تخصص غدد و متابولیسم';

const month = Array.from({ length: 30 }, (_, i) => `${(i + 1).toLocaleString('fa')} اردیبهشت`);
const visits = month.map((_, i) => (i % 7 === 6 ? 0 : 6 + ((i * 5) % 9)));
const pharmacies = month.map((_, i) => (i % 7 === 6 ? null : (i * 3) % 5));

const reps = [
  { name: 'نگار رستمی', visits: 84, coverage: 0.91 },
  { name: LONG, visits: 1204, coverage: 0.4 },
  { name: 'کاوه صالحی', visits: 0, coverage: 0 },
];

const columns = [
  { title: 'مدرپ', flex: 2, render: (rep: (typeof reps)[number]) => rep.name },
  { title: 'ویزیت', render: (rep: (typeof reps)[number]) => rep.visits },
  {
    title: 'پوشش',
    render: (rep: (typeof reps)[number]) => (
      <Meter frac={rep.coverage} tone={rep.coverage > 0.8 ? 'ok' : 'bad'} />
    ),
  },
];

const lines = {
  key: 'plan',
  label: 'دوره برنامه',
  line: 'heart',
  choices: [
    { line: 'heart', label: 'قلب و عروق' },
    { line: 'skin', label: 'پوست، مو و زیبایی' },
  ],
} as const;

export default function KpiSection() {
  const [period, setPeriod] = useState<PeriodId>('plan');
  const [line, setLine] = useState<string>(lines.line);
  return (
    <>
      <Card>
        <PeriodPicker
          value={period}
          onChange={setPeriod}
          busy={period === 'quarter'}
          period={{ ...lines, choices: [...lines.choices], line }}
          onLine={setLine}
        />
      </Card>
      <KpiRow>
        <Kpi
          label="ویزیت پزشک"
          value={45}
          target={50}
          sub="۵ ویزیت مانده"
          delta={{ now: 45, prev: 40 }}
          href="/"
        />
        <Kpi
          label="پوشش پزشکان هدف"
          value="۶۱٪"
          target="۸۰٪"
          frac={0.76}
          delta={{ now: 0.61, prev: 0.68, pct: true }}
        />
        <Kpi label="ویزیت نامعتبر" value={2} delta={{ now: 2, prev: 5, lower: true }} />
        <Kpi
          label="داروخانه و مراکز درمانی سراسر استان و شهرستان‌های تابعه"
          value={1234567}
          target={29000000}
        />
        <Kpi label="تغییر موجودی" value={-12} sub="بدون هدف" delta={{ now: 3, prev: null }} />
      </KpiRow>
      <Columns min={340}>
        <Card>
          <CardHeader title="Bars" />
          <Bars
            labels={month}
            series={[
              { name: 'پزشک', values: visits },
              { name: 'داروخانه و مراکز', values: pharmacies },
            ]}
          />
          <Bars
            labels={month.slice(20, 28)}
            series={[{ name: 'MI', values: [3, 0, 1, 2, 5, 0.05, 1, 0] }]}
            height={80}
          />
          <Bars labels={['۱', '۲']} series={[{ name: 'هیچ', values: [] }]} height={40} />
        </Card>
        <Card>
          <CardHeader title="HBars" />
          <HBars
            rows={[
              ['علاقه‌مند', 84],
              [LONG, 31],
              ['بی‌تفاوت', 0],
              ['نزدیک هدف', 92, '۹۲ از ۱۰۰', 0.92],
              ['عقب‌تر', 60, '۶۰ از ۱۰۰', 0.6],
              ['دور', 20, '۲۰ از ۱۰۰', 0.2],
            ]}
          />
        </Card>
        <Card>
          <CardHeader title="KeyValue" />
          <KeyValue k="نام" v={LONG} />
          <KeyValue k="سال ورود" v={1398} />
          <KeyValue k="وضعیت" v={<Badge label="فعال" tone="green" />} last />
        </Card>
        <Card>
          <CardHeader title="Table" />
          <Table columns={columns} rows={reps} keyOf={({ name }) => name} onPress={() => {}} />
          <Table columns={columns} rows={[]} keyOf={({ name }) => name} />
        </Card>
        <Card>
          <CardHeader title="Delta, Meter" />
          <Delta now={12} prev={10} />
          <Delta now={8} prev={10} />
          <Delta now={10} prev={10} />
          <Meter frac={0.3} />
          <Meter frac={1.3} tone="ok" />
          <Meter frac={0.7} tone="warn" />
          <Meter frac={null} tone="bad" />
        </Card>
      </Columns>
      <T v="xs" muted>
        یک بار روی ستون بزنید.
      </T>
    </>
  );
}

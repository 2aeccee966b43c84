import { useState } from 'react';
import {
  Button,
  type ButtonKind,
  Chip,
  Chips,
  Field,
  Segmented,
  Select,
  TextLink,
  Toggle,
} from '@/core/controls';
import { fa } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';

const kinds: ButtonKind[] = ['default', 'primary', 'ok', 'danger', 'ghost'];

const LONG = 'دکتر سیده‌فاطمه‌زهرا موسوی‌نژاد خراسانی اصفهانی، فوق تخصص غدد و متابولیسم کودکان و نوجوانان';

const cities = ['تهران', 'مشهد', 'اصفهان', 'شیراز', 'تبریز', 'کرج', 'قم', 'اهواز', 'کرمانشاه', 'رشت'];

const doctors = Array.from({ length: 5000 }, (_, index) => ({
  value: index,
  label: index === 3 ? LONG : `دکتر شماره ${fa(index + 1)}`,
  sub: cities[index % cities.length],
}));

const few = doctors.slice(0, 5);

export default function Controls() {
  const nothing = () => {};
  const [chips, setChips] = useState<Record<string, boolean>>({ همه: true });
  const [tab, setTab] = useState<'day' | 'week' | 'month'>('week');
  const [city, setCity] = useState<string>('تهران');
  const [doctor, setDoctor] = useState<number | null>(null);
  const [text, setText] = useState('');
  const [on, setOn] = useState(true);

  const chip = (label: string, n?: number) => (
    <Chip
      key={label}
      label={label}
      n={n}
      on={chips[label]}
      onPress={() => setChips({ ...chips, [label]: !chips[label] })}
    />
  );

  return (
    <>
      <Card>
        <CardHeader title="Button" />
        {kinds.map((kind) => (
          <Row key={kind}>
            <Button grow kind={kind} title="ثبت ویزیت" icon="check" onPress={nothing} />
            <Button grow kind={kind} title="در حال ثبت" busy onPress={nothing} />
            <Button kind={kind} title="غیرفعال" small disabled onPress={nothing} />
          </Row>
        ))}
        <Button kind="primary" title={LONG} icon="account" onPress={nothing} />
      </Card>

      <Card>
        <CardHeader title="Chip, Chips" />
        <Chips>
          {chip('همه', 128)}
          {chip('پزشک', 0)}
          {chip('داروخانه', 42)}
          {chip('مرکز درمانی')}
          {chip('بیمارستان')}
          {chip('درمانگاه')}
        </Chips>
        <Row wrap>
          {chip(LONG, 3)}
          <Chip ltr on label="A+" onPress={nothing} />
          <Chip ltr label="KOL" onPress={nothing} />
        </Row>
      </Card>

      <Card>
        <CardHeader title="Segmented" />
        <Segmented
          value={tab}
          onChange={setTab}
          options={[
            { id: 'day', label: 'امروز', n: 0 },
            { id: 'week', label: 'هفته', n: 12 },
            { id: 'month', label: 'ماه گذشته و این ماه' },
          ]}
        />
        <Segmented value={city} onChange={setCity} options={cities.map((id) => ({ id, label: id }))} />
        <Segmented
          value={city}
          onChange={setCity}
          options={['درخواست‌ها', 'رویدادها', 'پیش‌نویس‌ها', 'گزارش‌شده', 'محدودیت'].map((id) => ({
            id,
            label: id,
          }))}
        />
      </Card>

      <Card>
        <CardHeader title="Field" />
        <Field label="نام" placeholder="نام و نام خانوادگی" value={text} onChangeText={setText} />
        <Field label="شماره همراه" defaultValue="۰۹۱۲" hint="با صفر بنویسید." keyboardType="number-pad" />
        <Field label="مبلغ" defaultValue="۱۲ هزار" error="عدد بنویسید." hint="به تومان" />
        <Field label="کد" defaultValue="ZX-204" editable={false} error="این کد پیدا نشد." />
        <Field label="یادداشت" multiline defaultValue={`${LONG}\n${LONG}`} />
      </Card>

      <Card>
        <CardHeader title="Select" />
        <Select label="پزشک" value={doctor} options={doctors} onChange={setDoctor} allowEmpty="هیچ‌کدام" />
        <Select label="با حد ۲۰" value={doctor} options={doctors} onChange={setDoctor} max={20} />
        <Select label="کوتاه" value={3} options={few} onChange={nothing} warn />
        <Select value={null} options={few} onChange={nothing} error="پزشک را انتخاب کنید." />
        <Chips>
          <Select chip label="پزشک" value={doctor} options={doctors} onChange={setDoctor} allowEmpty="همه" />
          <Select chip label="شهر" value={null} options={few} onChange={nothing} />
        </Chips>
      </Card>

      <Card>
        <CardHeader title="TextLink" />
        <TextLink label="همه (۱۲) ←" onPress={() => {}} />
        <TextLink ltr label="۰۲۱-۸۸۷۷۶۶۵۵" onPress={() => {}} />
        <TextLink bold label={LONG} onPress={() => {}} />
      </Card>

      <Card>
        <CardHeader title="Toggle" />
        <Toggle label="یادآور پایان روز" value={on} onChange={setOn} />
        <Toggle label={LONG} hint="هر روز ساعت ۱۷، اگر ویزیتی ثبت نشده باشد" value={!on} onChange={setOn} />
      </Card>
    </>
  );
}

import { useState } from 'react';
import { IconButton, Pager } from '@/core/controls';
import { Bullets, ClampText, type DataColumn, DataTable, Dot, Mini, StatTile, TickRow } from '@/core/data';
import { Disclosure, Fold, FoldCard, SectionFold } from '@/core/folding';
import { Card, CardHeader, Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';

interface Rep {
  id: number;
  name: string;
  city: string | null;
  visits: number;
  note: string;
}

const REPS: Rep[] = [
  { id: 1, name: 'نرگس شریفی', city: 'تهران', visits: 1284, note: 'پوشش خوب' },
  { id: 2, name: 'سید محمدحسین علوی‌نژاد طباطبایی اصفهانی', city: null, visits: 0, note: '' },
  { id: 3, name: 'امیر کاظمی', city: 'شیراز', visits: 312, note: 'سه پزشک گرید A در این ماه ویزیت نشده‌اند' },
];

const COLS: DataColumn<Rep>[] = [
  { label: 'نام', cell: (rep) => rep.name, flex: 2, phone: 'title' },
  {
    label: 'وضعیت',
    cell: (rep) => <Badge label={rep.visits ? 'فعال' : 'بی‌کار'} tone={rep.visits ? 'green' : 'red'} />,
    width: 90,
    phone: 'end',
  },
  { label: 'شهر', cell: (rep) => rep.city, phone: 'meta' },
  { label: 'کد', cell: (rep) => rep.id, num: true, phone: 'meta' },
  { label: 'ویزیت‌ها', cell: (rep) => rep.visits, num: true },
  { label: 'یادداشت', cell: (rep) => rep.note, flex: 2 },
];

const LONG_TEXT =
  'پزشک درباره عوارض دارو در بیماران مسن پرسید و خواست مطالعه تازه را ببیند. قرار شد نماینده مقاله را بیاورد و در ویزیت بعد درباره مقایسه با رقیب صحبت کند. منشی گفت روزهای زوج شلوغ است و بهتر است پیش از ساعت ده مراجعه شود؛ برای دیدار با رئیس بخش هم باید از پیش هماهنگ کرد.';

export default function DataSection() {
  const { c } = useTheme();
  const [page, setPage] = useState(2);
  const [pressed, setPressed] = useState('');
  const [ticked, setTicked] = useState(2);
  return (
    <>
      <Card>
        <CardHeader title="جدول" n={REPS.length} end={<T v="small">{pressed}</T>} />
        <DataTable
          rows={REPS}
          cols={COLS}
          rowKey={(rep) => rep.id}
          onRowPress={(rep) => setPressed(rep.name)}
        />
        <Pager page={page} pages={5} onPage={setPage} />
        <DataTable rows={[]} cols={COLS} rowKey={(rep) => rep.id} />
      </Card>
      <Card>
        {REPS.map(({ id, name, city, note }) => (
          <TickRow
            key={id}
            id={id}
            title={name}
            sub={city}
            meta={note}
            on={id === ticked}
            fixed={id === 1}
            onToggle={setTicked}
          />
        ))}
      </Card>
      <Row wrap style={{ alignItems: 'stretch' }}>
        <StatTile label="ویزیت" value={12840} sub="در ۳۰ روز گذشته" />
        <StatTile label="عقب‌مانده از برنامه در همه لاین‌ها و همه شهرهای منطقه" value={0} color={c.red} />
        <StatTile label="رتبه" value="—" sub="" />
      </Row>
      <Card>
        <Fold title="بخش بسته" n={0}>
          <T>محتوا</T>
        </Fold>
        <Fold title="بخش باز" n={12} open end={<Badge label="تازه" tone="blue" />}>
          <T>محتوا</T>
        </Fold>
        <Fold title="جزئیاتی که کمتر کسی می‌خواهد" subtle>
          <T>محتوا</T>
        </Fold>
        <Disclosure summary="به مرکز دیگری رفت" color={c.amber}>
          <T v="small">علت: تعطیلی مطب</T>
        </Disclosure>
      </Card>
      <FoldCard title="کارتی که فقط یک بخش دارد" n={2}>
        <T>محتوا</T>
      </FoldCard>
      <Card>
        <SectionFold title="سابقه" n={0} open>
          <Bullets items={['نخست', LONG_TEXT]} />
        </SectionFold>
        <SectionFold title="پیام‌های مصوب" n="۳ از ۵" end={<Badge label="ناقص" tone="amber" />}>
          <T>محتوا</T>
        </SectionFold>
        <SectionFold title="گام‌ها" open last>
          <Bullets numbered items={['مشتری را انتخاب کنید.', 'ورود را ثبت کنید.', LONG_TEXT]} />
        </SectionFold>
      </Card>
      <Card>
        <ClampText text="متن کوتاه" />
        <ClampText text={LONG_TEXT} />
        <ClampText muted text={LONG_TEXT} />
        <Row wrap>
          <Dot tone="ok" />
          <Dot tone="warn" />
          <Dot tone="bad" size={12} />
          <Dot color={c.violet} size={16} />
          <Mini label="برچسب" />
          <Mini label="v2.1" ltr />
        </Row>
        <Row>
          <IconButton icon="chevron-right" label="هفته قبل" onPress={() => {}} />
          <IconButton icon="chevron-left" label="هفته بعد" small onPress={() => {}} />
          <IconButton icon="delete-outline" label="حذف" disabled onPress={() => {}} />
          <IconButton icon="plus" label="افزودن" busy onPress={() => {}} />
        </Row>
      </Card>
    </>
  );
}

import { TextLink } from '@/core/controls';
import { fa, ltr, minutes } from '@/core/format';
import { KeyValue } from '@/core/kpi';
import { Card, CardHeader } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { T } from '@/core/text';
import type { Customer } from '@/customers/Customer';
import { pointOf, scheduleOf } from '@/customers/places';
import type { CustomerType } from '@/services/customers';
import { useOpenInMaps } from '@/services/map-apps';
import { useUser } from '@/services/session';
import { Phone } from '../Phone';

const DAYS: Record<string, string> = {
  saturday: 'شنبه',
  sunday: 'یکشنبه',
  monday: 'دوشنبه',
  tuesday: 'سه‌شنبه',
  wednesday: 'چهارشنبه',
  thursday: 'پنج‌شنبه',
  friday: 'جمعه',
};

const SOURCES: Record<string, string> = {
  exact: 'دقیق',
  pharmacy: 'از داروخانه مرتبط',
  city: 'تقریبی شهر',
  checkin: 'از ویزیت',
};

const NONE = '—';

/** What is known of the customer, line by line. */
export function Particulars({ d }: { d: Customer }) {
  const { c, center, pharmacy } = d;
  const isDoctor = c.ctype === 'doctor';
  const hours = scheduleOf(c);
  const rows = [
    { k: 'نوع', v: c.kind_fa ?? '' },
    isDoctor && { k: 'تخصص', v: c.specialty_fa || NONE },
    isDoctor && { k: 'نظام پزشکی', v: fa(c.mc_no) || NONE },
    isDoctor && { k: 'موبایل', v: <Phone n={c.mobile} /> },
    c.ctype === 'pharmacy' && { k: 'مسئول', v: c.owner || NONE },
    { k: 'کد', v: ltr(c.code || fa(c.id)) },
    { k: 'تلفن', v: <Phone n={c.phone} /> },
    { k: 'نشانی', v: fa([c.city, c.address].filter(Boolean).join(' | ')) || NONE },
    repsRow(d),
    { k: 'موقعیت', v: <Position d={d} /> },
    center && { k: 'مرکز درمانی', v: <CustomerLink ctype="center" of={center} /> },
    pharmacy && { k: 'داروخانه مرتبط', v: <CustomerLink ctype="pharmacy" of={pharmacy} /> },
    hours.length > 0 && {
      k: 'ساعات کاری',
      v: (
        <Lines
          texts={hours.map(([day, from, to]) => `${DAYS[day] ?? day} ${minutes(from)}–${minutes(to)}`)}
        />
      ),
    },
    c.note ? { k: 'یادداشت', v: c.note } : null,
  ].filter((row) => !!row);
  return (
    <Card>
      <CardHeader title="مشخصات" />
      {rows.map(({ k, v }, at) => (
        <KeyValue key={k} k={k} v={v} last={at === rows.length - 1} />
      ))}
    </Card>
  );
}

const Lines = ({ texts }: { texts: string[] }) =>
  texts.map((text) => (
    <T key={text} v="small">
      {text}
    </T>
  ));

/** Whose customer it is. */
function repsRow({ list_reps: reps, owner }: Customer) {
  if (reps.length < 2) return { k: 'مدرپ مسئول', v: owner?.name ?? reps[0]?.name ?? 'تعیین نشده' };
  return { k: 'مدرپ‌ها', v: <Reps reps={reps} /> };
}

function Reps({ reps }: { reps: Customer['list_reps'] }) {
  const { id: user } = useUser();
  return (
    <Lines
      texts={reps.map(({ id, name, area }) =>
        [`${name}${String(id) === String(user) ? ' (شما)' : ''}`, area].filter(Boolean).join(' | '),
      )}
    />
  );
}

function Position({ d: { c } }: { d: Customer }) {
  const openInMaps = useOpenInMaps();
  const point = pointOf(c);
  if (!point) return <T v="small">{NONE}</T>;
  const source = SOURCES[c.geo ?? ''] ?? c.geo ?? '';
  return <TextLink label={`نقشه (${source})`} onPress={() => openInMaps({ ...point, label: c.title })} />;
}

const CustomerLink = ({ ctype, of }: { ctype: CustomerType; of: { id: number; name: string } }) => (
  <TextLink
    label={of.name}
    onPress={() => openPage({ pathname: '/customer/[ctype]/[cid]', params: { ctype, cid: of.id } })}
  />
);

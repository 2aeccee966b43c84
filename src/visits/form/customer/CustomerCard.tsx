import { Ranks } from '@/core/badges';
import { useOffline } from '@/core/client';
import { useToday } from '@/core/clock';
import { ago, localStamp } from '@/core/format';
import { Card } from '@/core/layout';
import { Banner, ErrorView, Loading, Stale } from '@/core/status';
import { CustomerPicker, type PickedCustomer } from '@/services/customers';
import { useForm } from '../controller/FormContext';

const GENERIC =
  'اطلاعات این مشتری روی گوشی نیست؛ محصولات و پیام‌ها فهرست کلی خط شماست و محل کار و مکان ثبت‌شده در دسترس نیست.';
const kept = (at: number, today: string) =>
  `محصولات و پیام‌ها از نسخه ذخیره‌شده روی گوشی (${ago(localStamp(at), today)}).`;
const copyNote = (copy: string, isOffline: boolean) =>
  isOffline
    ? `بدون اینترنت: ${copy} ویزیت پس از ثبت در صف ارسال می‌ماند.`
    : `سرور هنوز پاسخ نداده است: ${copy}`;

/** Who is visited, and what is known of them by now. */
export function CustomerCard() {
  const { s, data, form, keptAt, keptGeneric, held, saving, dispatch } = useForm();
  const { customer } = s;
  const today = useToday();
  const isOffline = useOffline();
  const c = data?.c;
  const sub = c?.ctype === 'doctor' ? c.specialty_fa : c?.kind_fa;
  const value: PickedCustomer | null =
    customer && c ? { id: customer.id, label: c.title, sub: sub ?? customer.sub } : customer;
  const isAsked = customer !== null && !data;
  return (
    <Card>
      <Stale on={held && !saving}>
        <CustomerPicker
          placeholder="نام پزشک، داروخانه، بیمارستان یا مرکز…"
          value={value}
          onChange={(picked) => {
            if (!held) dispatch({ type: 'customer', customer: picked });
          }}
        />
      </Stale>
      {isAsked && form.isPending && <Loading />}
      {isAsked && form.isError && <ErrorView error={form.error} retry={form.refetch} />}
      {keptAt !== null && (
        <Banner icon="wifi-off">{copyNote(keptGeneric ? GENERIC : kept(keptAt, today), isOffline)}</Banner>
      )}
      {customer && form.data && !form.data.c && (
        <Banner tone="red" icon="account-question-outline">
          این مشتری پیدا نشد؛ دوباره جستجو کنید.
        </Banner>
      )}
      {c?.ctype === 'doctor' && <Ranks d={c} />}
      {data?.owner && (
        <Banner tone="amber" icon="account-switch-outline">
          {`این ${c?.kind_fa || 'مشتری'} در فهرست ${data.owner.name} است. ویزیت ثبت می‌شود و مدیر مطلع می‌شود.`}
        </Banner>
      )}
    </Card>
  );
}

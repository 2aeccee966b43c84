import { useState } from 'react';
import { ApiError } from '@/core/client';
import { Button, Field, Segmented, Toggle } from '@/core/controls';
import { Card, CardHeader } from '@/core/layout';
import type { ApiRead } from '@/core/reads';
import {
  Banner,
  Busy,
  Elapsed,
  Empty,
  ErrorView,
  FailureBanner,
  Loading,
  QueryView,
  Stale,
} from '@/core/status';
import { T } from '@/core/text';

const wait = () => new Promise<void>((done) => setTimeout(done, 1500));

const read: ApiRead<string[]> = {
  data: undefined,
  answeredAt: undefined,
  isError: false,
  error: null,
  isPending: false,
  isFetching: false,
  isRefetching: false,
  isPrevious: false,
  refetch: wait,
  refetchStale: wait,
};
const failure = { isError: true, error: new ApiError(500, 'خطای سرور؛ کمی بعد دوباره امتحان کنید.') };

const READS = {
  pending: { ...read, isPending: true },
  failed: { ...read, ...failure },
  data: { ...read, data: ['دکتر مریم رضایی'] },
  next: { ...read, data: ['دکتر مریم رضایی'], isPrevious: true },
  stale: { ...read, ...failure, data: ['دکتر مریم رضایی'] },
  empty: { ...read, data: [] },
};

export default function StatusSection() {
  const [stale, setStale] = useState(true);
  const [state, setState] = useState<keyof typeof READS>('stale');
  return (
    <>
      <Card>
        <CardHeader title="خواندن از سرور" />
        <QueryView
          q={READS[state]}
          empty={(names) => names.length === 0}
          loading="در حال خواندن نام‌ها…"
          controls={() => (
            <Segmented
              value={state}
              onChange={setState}
              options={[
                { id: 'pending', label: 'در راه' },
                { id: 'failed', label: 'ناموفق' },
                { id: 'data', label: 'رسیده' },
                { id: 'next', label: 'بعدی در راه' },
                { id: 'stale', label: 'کهنه' },
                { id: 'empty', label: 'خالی' },
              ]}
            />
          )}
        >
          {(names) => <Field label="یادداشت درباره" placeholder={names[0]} />}
        </QueryView>
      </Card>
      <Card>
        <CardHeader title="در انتظار" />
        <Loading />
        <Loading label="در حال بارگذاری فهرست مشتریان" />
        <Busy label="در حال بارگذاری «دوره برنامه»…" />
        <Elapsed />
        <Elapsed hint="معمولاً ۱۰ تا ۳۰ ثانیه" />
      </Card>
      <ErrorView
        error={new Error('سرور پاسخ نداد؛ اینترنت گوشی را ببینید و دوباره امتحان کنید.')}
        retry={wait}
      />
      <ErrorView error="متن خام" />
      <Card>
        <CardHeader title="خالی" />
        <Empty text="موردی نیست." />
        <Empty
          icon="account-search-outline"
          text="با این نام کسی در فهرست شما نیست؛ در همه مشتریان بگردید یا مشتری تازه‌ای پیشنهاد کنید."
          action={<Button title="همه مشتریان" small onPress={() => {}} />}
        />
      </Card>
      <Banner>بدون نشانه</Banner>
      <Banner icon="information-outline">نسخه تازه آماده است.</Banner>
      <Banner tone="amber" icon="wifi-off">
        بدون اینترنت؛ آنچه روی گوشی ذخیره شده است. سابقه و جزئیات با برگشتن اینترنت نشان داده می‌شود.
      </Banner>
      <Banner tone="green" icon="check">
        <T bold>محتوای دیگر</T>
      </Banner>
      <Card>
        <Toggle label="محتوای کهنه" value={stale} onChange={setStale} />
        <Stale on={stale}>
          <Field label="نام" value="دکتر مریم رضایی" />
          <Button title="فشردنی نیست" onPress={() => setStale(false)} />
        </Stale>
        {/* it scrolls into view by itself */}
        <FailureBanner text={stale ? undefined : 'ذخیره نشد؛ این نام را لاین دیگری دارد.'} />
      </Card>
    </>
  );
}

import { hm, jdate, localStamp, num } from '@/core/format';
import { Card } from '@/core/layout';
import { Banner, Empty, Loading } from '@/core/status';
import { T } from '@/core/text';
import type { KeptCustomers } from './useKeptCustomers';

interface KeptHeadProps {
  /** Null while the lists are read. */
  kept: KeptCustomers | null;
  /** Everybody's customers, not the rep's own. */
  isAll: boolean;
  targetOnly: boolean;
}

/** Stands over customers that come from the phone: how old they are, and how many. */
export function KeptHead({ kept, isAll, targetOnly }: KeptHeadProps) {
  if (!kept)
    return (
      <Card>
        <Loading />
      </Card>
    );
  const { at, total, isSearch } = kept;
  const stamp = localStamp(at);
  const list = isAll ? 'فهرست همه مشتریان' : 'فهرست مشتریان شما';
  const count = [`${num(total)} مورد`, isAll ? 'همه مشتریان' : 'مشتریان من', targetOnly && 'فهرست هدف'];
  return (
    <>
      <Banner tone="amber" icon="wifi-off">
        {at > 0
          ? `بدون اینترنت؛ ${list} از نسخه ذخیره‌شده روی گوشی (${jdate(stamp)} ساعت ${hm(stamp)}). ثبت ویزیت کار می‌کند و با برگشتن اینترنت فرستاده می‌شود.`
          : 'بدون اینترنت؛ فهرست مشتریان هنوز روی این گوشی ذخیره نشده است. یک بار با اینترنت برنامه را باز کنید.'}
      </Banner>
      {at > 0 && (
        <T v="small" muted>
          {count.filter(Boolean).join(' | ')}
        </T>
      )}
      {total === 0 && (
        <Empty
          icon="account-search-outline"
          text={
            at === 0
              ? 'فهرستی روی گوشی نیست.'
              : isAll && !isSearch
                ? 'نام مشتری را بنویسید یا شهر یا بیمارستان را انتخاب کنید.'
                : 'موردی پیدا نشد.'
          }
        />
      )}
    </>
  );
}

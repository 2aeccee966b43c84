import { fa } from '@/core/format';
import { T } from '@/core/text';
import { isQuotaNear } from './conversation';
import type { Quota } from './types';

/** Tells of the day's limit only when it is near. */
export function QuotaLine({ quota }: { quota: Quota }) {
  if (!isQuotaNear(quota)) return null;
  return (
    <T v="xs" muted center>
      {`امروز ${fa(quota.used)} از ${fa(quota.cap)} پاسخ روزانه پشتیبانی`}
    </T>
  );
}

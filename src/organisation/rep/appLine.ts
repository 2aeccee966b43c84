import { readAppHeader } from '@/core/client';
import { fa, hm, jdate } from '@/core/format';
import type { RepRecord } from './RepRecord';

/** Each number of "1.4.10" by itself: together they are no decimal. */
const versionText = (version: string) => version.split('.').map(fa).join('.');

/** Which build the rep's phone runs; null when the server doesn't know. */
export function appLine({ app_version, app_version_at: at }: RepRecord): string | null {
  const build = readAppHeader(app_version ?? '');
  if (!build) return null;
  const base = `${build.update ? 'به‌روزرسانی روی ' : ''}نصب ${fa(build.build)}`;
  const since = at ? `، از ${jdate(at)} ساعت ${hm(at)}` : '';
  return `اپ اندروید: نسخه ${versionText(build.version)} (${base})${since}`;
}

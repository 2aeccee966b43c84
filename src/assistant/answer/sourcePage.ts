import type { Href } from 'expo-router';
import { withoutHalfSpaces } from '@/core/client';
import { splitRef } from '@/services/customers';

type Pages = readonly (readonly [words: readonly string[], page: Href | 'customer'])[];

/** The first row with a word that the label holds decides. */
const REP: Pages = [
  [['پیگیری'], '/rep/followups'],
  [['برنامه', 'تقویم'], '/calendar'],
  [['درخواست'], '/requests'],
  [['فعالیت', 'NF'], '/activities'],
  [['پرونده', 'مشخصات مشتری', 'مشخصات پزشک'], 'customer'],
  [['ویزیت'], '/visits'],
  [['مشتری', 'پزشک', 'داروخانه'], 'customer'],
  [['شاخص', 'عملکرد', 'آمار'], '/rep'],
];
const OTHERS: Pages = [
  [['صف تأیید', 'تأیید'], '/admin/approvals'],
  [['انطباق'], '/admin/compliance'],
  [['MI', 'بازار'], '/admin/mi'],
  [['برنامه', 'تقویم', 'پایبندی'], '/admin/calendar'],
  [['پیشنهاد'], '/admin/suggestions'],
  [['ویزیت'], '/visits'],
  [['فعالیت', 'NF'], '/activities'],
  [['درخواست'], '/requests'],
  [['شاخص', 'عملکرد', 'تیم', 'مدرپ', 'آمار'], '/admin/reps'],
];

/** The page where the user finds what a source label names, or null. */
export function sourcePage(label: string, isRep: boolean, customer: string): Href | null {
  const text = withoutHalfSpaces(label);
  const [, page = null] =
    (isRep ? REP : OTHERS).find(([words]) => words.some((word) => text.includes(word))) ?? [];
  if (page !== 'customer') return page;
  const params = splitRef(customer);
  return params ? { pathname: '/customer/[ctype]/[cid]', params } : '/rep/customers';
}

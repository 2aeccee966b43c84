import type { Page } from '@playwright/test';
import { addDays, isoDay, jdate } from '@/core/format';
import { button, expect, sheet, signIn, test } from './fixtures';

/** The nth product's grade, or its KOL mark. */
const grade = (page: Page, name: string, nth = 0) => sheet(page).getByLabel(name, { exact: true }).nth(nth);
const save = (page: Page) => sheet(page).getByRole('button', { name: 'ثبت' }).tap();

test('a round from its opening to its end: every grade arrives as it was tapped last', async ({
  page,
  server,
}) => {
  const { company } = server;
  const gradesOf = (id: number) =>
    company.customers.find((one) => one.type === 'doctor' && one.id === id)?.grades ?? {};
  await signIn(page, 'manager');
  await page.goto('/admin/grading');
  await button(page, 'دوره جدید').tap();
  await sheet(page).getByLabel('عنوان').fill('گریدینگ قلب');
  await sheet(page)
    .getByLabel('شروع')
    .fill(jdate(addDays(isoDay(), -1)));
  await sheet(page)
    .getByLabel('پایان')
    .fill(jdate(addDays(isoDay(), 5)));
  // whoever doesn't hear of it would open it once more
  server.fault({ path: '/admin/grading', method: 'GET', answer: 'silent' });
  await button(page, 'ثبت دوره').tap();
  await expect(page.getByText('دوره «گریدینگ قلب» ثبت شد.')).toBeVisible();
  server.clearFaults();

  await signIn(page, 'rep');
  await page.goto('/grading');
  const listed = async () =>
    (await button(page, /این دور/).allInnerTexts()).map((text) => text.split('\n')[0]);
  await expect(button(page, /کیوان راد/)).toBeVisible();
  const before = await listed();
  // slow to answer: the next doctor is opened meanwhile, and stays open
  server.fault({ path: '/grading', method: 'POST', delay: 1500, times: 1 });
  await button(page, /کیوان راد/).tap();
  await grade(page, 'C').tap();
  await grade(page, 'KOL').tap();
  await save(page);
  await sheet(page).getByRole('button', { name: 'بستن' }).tap();
  await button(page, /مهتاب رفیعی/).tap();
  await grade(page, 'B').tap();
  await expect(page.getByText('گرید دکتر کیوان راد ثبت شد.')).toBeVisible();
  await expect(sheet(page)).toContainText('مهتاب رفیعی');
  await expect(grade(page, 'B')).toBeChecked();
  await save(page);
  await expect(page.getByText('گرید دکتر مهتاب رفیعی ثبت شد.')).toBeVisible();
  // the doctor who comes next stays under the thumb
  await expect(button(page, /مهتاب رفیعی.*گرید شد/)).toBeVisible();
  expect(await listed()).toEqual(before);
  expect(gradesOf(10)).toMatchObject({
    کاردیوزل: { grade: 'C', kol: true },
    پرسیلا: { grade: 'A', kol: false },
  });
  expect(gradesOf(2)).toMatchObject({ کاردیوزل: { grade: 'B', kol: false } });

  // corrected at once: what isn't touched is what was just saved
  await button(page, /کیوان راد.*گرید شد/).tap();
  await expect(grade(page, 'C')).toBeChecked();
  await expect(grade(page, 'KOL')).toBeChecked();
  await grade(page, 'B+', 2).tap();
  await save(page);
  await expect
    .poll(() => gradesOf(10))
    .toMatchObject({
      کاردیوزل: { grade: 'C', kol: true },
      لیپیناب: { grade: 'B+' },
    });

  // a doctor of another rep, from the customer's page; grades for other lines stay out of it
  await page.goto('/customer/doctor/5');
  await button(page, 'گریدینگ').tap();
  await expect(sheet(page)).toContainText('بابک دولتشاهی');
  await grade(page, 'A+').tap();
  await save(page);
  await expect.poll(() => gradesOf(5)).toMatchObject({ کاردیوزل: { grade: 'A+' }, نوروویس: { grade: 'B+' } });

  await signIn(page, 'manager');
  await page.goto('/admin/grading');
  await button(page, 'بستن دوره').first().tap();
  await sheet(page).getByRole('button', { name: 'بستن دوره' }).tap();
  await expect(page.getByText('دوره «گریدینگ قلب» بسته شد.')).toBeVisible();

  await signIn(page, 'rep');
  await page.goto('/grading');
  await button(page, /کیوان راد/).tap();
  await expect(sheet(page).getByText('هنوز چیزی تغییر نکرده است.')).toBeVisible();
  await grade(page, 'A').tap();
  await save(page);
  await expect(button(page, /کیوان راد.*منتظر تأیید مدیر/)).toBeVisible();
  expect(gradesOf(10)).toMatchObject({ کاردیوزل: { grade: 'C' } });
  expect(company.records.at(-1)).toMatchObject({ grading: [{ product: 'کاردیوزل', grade: 'A', kol: true }] });
});

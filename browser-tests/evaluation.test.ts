import type { Page } from '@playwright/test';
import type { DevServer } from '../dev-server/server';
import { button, expect, signIn, test } from './fixtures';
import { scoreAll, waitingDouble } from './waitingDouble';

const dialog = (page: Page) => page.getByRole('dialog');

async function submit(page: Page) {
  await button(page, 'ثبت نهایی').tap();
  await dialog(page).getByRole('button', { name: 'ثبت نهایی' }).tap();
  await expect(dialog(page)).toBeHidden(); // it slides away
}

/** An admin saves all forms anew, with a single level. */
function publishForms({ company }: DevServer, level: string) {
  for (const { versions } of company.evalForms) {
    const last = versions.at(-1);
    const spec = last && { ...last.spec, levels: [[0, level] satisfies [number, string]] };
    if (last && spec) versions.push({ ...last, version: last.version + 1, spec });
  }
}

test('a manager evaluates a double visit in two sittings; the rep reads it and has a follow-up', async ({
  page,
  browser,
  server,
}) => {
  const id = waitingDouble(server);
  await signIn(page, 'manager');
  await page.goto(`/visit/${id}?eval=1`);
  await page.getByLabel('هدف ویزیت').fill('گرفتن تعهد');
  await page.getByRole('radio', { name: '۵: عالی' }).first().tap();
  await expect(page.getByText('۱ از ۱۱ معیار')).toBeVisible();
  await button(page, 'پیش‌نویس').tap();
  await expect(page.getByText('پیش‌نویس ارزیابی ذخیره شد.')).toBeVisible();

  await page.goto(`/visit/${id}`);
  await expect(page.getByText('۱ از ۱۱ معیار امتیاز گرفته است')).toBeVisible();
  await button(page, 'ادامه ارزیابی').tap();
  await expect(page.getByLabel('هدف ویزیت')).toHaveValue('گرفتن تعهد');
  await scoreAll(page);
  await page.getByLabel('اقدام توافق‌شده').fill('تمرین پاسخ به اعتراض قیمت');
  await button(page, 'ثبت نهایی').tap();
  await expect(dialog(page)).toContainText('امتیاز ۸۰ از ۱۰۰ (خوب)');
  await dialog(page).getByRole('button', { name: 'ثبت نهایی' }).tap();
  await expect(page.getByText('ارزیابی ثبت شد و دابل ویزیت تأیید شد.')).toBeVisible();
  await expect(page.getByLabel('هدف ویزیت')).toBeHidden();

  const rep = await browser.newPage();
  await signIn(rep, 'rep');
  await rep.goto(`/visit/${id}`);
  await button(rep, 'خواندم و تأیید می‌کنم').tap();
  await expect(rep.getByText('تأیید شما ثبت شد.')).toBeVisible();
  await rep.goto('/rep/followups');
  await expect(rep.getByText('تمرین پاسخ به اعتراض قیمت')).toBeVisible();
});

test('a companion who was not there says so, and is asked for nothing more', async ({ page, server }) => {
  const id = waitingDouble(server);
  await signIn(page, 'manager');
  await page.goto(`/visit/${id}?eval=1`);
  await page.getByLabel('هدف ویزیت').fill('گرفتن تعهد');
  await button(page, 'حضور نداشتم').tap();
  await dialog(page).getByRole('button', { name: 'رد دابل ویزیت' }).tap();
  await expect(page.getByText('همراه حضور نداشت')).toBeVisible();
  await expect(page.getByLabel('هدف ویزیت')).toBeHidden();
  await button(page, 'صفحه اصلی').tap();
  await expect(page).toHaveURL('/admin');
});

test('neither a lost answer nor a closed form loses what a companion has put into it', async ({
  page,
  server,
}) => {
  const id = waitingDouble(server);
  await signIn(page, 'manager');
  await page.goto(`/visit/${id}?eval=1`);
  await scoreAll(page);

  // a day that can't be read isn't left out
  await page.getByLabel('اقدام توافق‌شده').fill('تمرین');
  await page.getByLabel('سررسید پیگیری').fill('۱۴۰۵/۱۳/۰۳');
  await button(page, 'پیش‌نویس').tap();
  await expect(page.getByText('سررسید پیگیری تاریخ درستی نیست')).toBeVisible();
  await page.getByLabel('سررسید پیگیری').fill('');

  // the form is published anew before the last question, and while that is open: the server scores by the newest
  const changed = page.getByText('فرم ارزیابی در این میان عوض شده است');
  publishForms(server, 'متوسط');
  await button(page, 'ثبت نهایی').tap();
  await expect(changed).toBeVisible();
  await button(page, 'ثبت نهایی').tap();
  await expect(dialog(page)).toContainText('(متوسط)');
  publishForms(server, 'نیازمند بهبود');
  await dialog(page).getByRole('button', { name: 'ثبت نهایی' }).tap();
  await expect(page.getByText('نیازمند بهبود')).toBeVisible();
  expect(server.arrived(`/visits/${id}/evaluation`)).toEqual([]);
  await expect(dialog(page)).toBeHidden();

  // closed, the form still holds the answers: leaving asks, and who stays sees it again
  await button(page, 'بستن').tap();
  await button(page, 'صفحه اصلی').tap();
  await expect(dialog(page)).toContainText('کنار گذاشتن ارزیابی');
  await dialog(page).getByRole('button', { name: 'انصراف' }).tap();
  await expect(page.getByText('۱۱ از ۱۱ معیار · ذخیره نشده')).toBeVisible();

  // the draft reaches the server, and nothing can be read after that
  server.fault({ path: `/visits/${id}/evaluation`, delay: 700, times: 1 });
  await button(page, 'پیش‌نویس').tap();
  await expect.poll(() => server.arrived(`/visits/${id}/evaluation`).length).toBe(1);
  server.fault({ method: 'GET', answer: 503 });
  await expect(page.getByText('ذخیره نشده')).toBeHidden();
  await button(page, 'صفحه اصلی').tap();
  await expect(page).toHaveURL('/admin');
  server.clearFaults();
  await page.goto(`/visit/${id}?eval=1`);
  await expect(page.getByText('۱۱ از ۱۱ معیار')).toBeVisible();

  // the answer is lost: the second try finds that the first one has arrived
  server.fault({ path: `/visits/${id}/evaluation`, answer: 'lost', times: 1 });
  await submit(page);
  await expect(page.getByText('به سرور دسترسی نیست')).toBeVisible();
  await button(page, 'ثبت نهایی').tap();
  await expect(page.getByLabel('نقاط قوت')).toBeHidden();
  await expect(page.getByText('تأییدشده')).toBeVisible();
  expect(server.company.evaluations.filter(({ visit_id }) => visit_id === id)).toMatchObject([
    { status: 'final', total: 80 },
  ]);
});

test('a manager checks what a rule decided, takes it back, and takes that back too', async ({
  page,
  server,
}) => {
  const { decisions, people } = server.company;
  const sample = decisions.find(
    ({ rep_id, sample: isSample, checked_at }) =>
      isSample && !checked_at && people.find(({ id }) => id === String(rep_id))?.managerId === '102',
  );
  await signIn(page, 'manager');
  await page.goto(`/visit/${sample?.ref_id}`);
  await expect(page.getByText('نمونه برای بررسی')).toBeVisible();
  await button(page, 'بررسی شد').tap();
  await expect(page.getByText(/^نمونه بررسی شد، /)).toBeVisible();
  await expect(button(page, 'بررسی شد')).toBeHidden();

  await button(page, 'برگرداندن').tap();
  await page.getByPlaceholder('توضیح برای مدرپ (اختیاری)').fill('  از محل دور بود  ');
  await button(page, 'ثبت برگرداندن').tap();
  await dialog(page).getByRole('button', { name: 'برگرداندن' }).tap();
  await expect(page.getByText('توضیح: از محل دور بود')).toBeVisible();
  await expect(page.getByText('نامعتبر', { exact: true })).toBeVisible();
  await button(page, 'بازگردانی').tap();
  await expect(page.getByText('توضیح: از محل دور بود')).toBeHidden();
  await expect(button(page, 'برگرداندن')).toBeVisible();
});

import type { DevServer } from '../dev-server/server';
import { button, expect, signIn, test } from './fixtures';

/** The newest visit that is like this. */
function visitOf({ company }: DevServer, like: Record<string, unknown>) {
  const found = company.visits.findLast((visit) =>
    Object.entries(like).every(([key, value]) => visit[key as keyof typeof visit] === value),
  );
  if (!found) throw new Error('no such visit');
  return found;
}

const idOf = ({ company }: DevServer, username: string) =>
  Number(company.people.find((one) => one.username === username)?.id);

test('a rep saves a visit, watches the analysis of its report, and takes over all but one follow-up', async ({
  page,
  server,
}) => {
  await signIn(page, 'rep');
  await page.goto('/rep/new?customer=doctor:1');
  await page.getByLabel('متن گزارش').fill('گزارش کامل ویزیت امروز.');
  await button(page, 'ثبت ویزیت').last().tap();
  await page.getByText('گزارش این ویزیت در حال تحلیل است').waitFor();
  await page.getByRole('switch', { name: 'ارسال مقاله مقایسه‌ای (تا ۳ روز دیگر)' }).tap({ timeout: 30_000 });
  const { id } = server.company.visits.at(-1) ?? {};
  server.fault({ path: `/visits/${id}/analysis/confirm`, answer: 500, times: 1 });
  await button(page, 'تأیید').tap();
  await page.getByText('خطایی در سرور رخ داد').waitFor();
  await button(page, 'تأیید').tap();
  await page.getByText('تحلیل تأیید و در ویزیت ثبت شد.').waitFor();
  await expect(page.getByText(/^ثبت‌شده از تحلیل: محصولات/)).toBeVisible();
  await expect(page.getByText('بردن نمونه علمی')).toBeVisible();
  await expect(page.getByText('ارسال مقاله مقایسه‌ای')).toBeHidden();
  await button(page, 'انجام شد').tap();
  await expect(button(page, 'انجام شد')).toBeHidden();
  await expect(page.getByText('انجام شد', { exact: true })).toBeVisible();
});

test('a correction leaves what the analysis writes meanwhile, says why, and shows in the history', async ({
  page,
  server,
}) => {
  const visit = visitOf(server, { rep_id: idOf(server, 'rep'), ctype: 'doctor', cid: 9, absent: false });
  Object.assign(visit, { transcript: 'گزارش کامل', summary: '' });
  const comesAt = (since: number) => Object.assign(visit.analysis ?? {}, { status: 'running', since });
  comesAt(Date.now() + 3_600_000);
  await signIn(page, 'rep');
  await page.goto(`/visit/${visit.id}`);
  await button(page, 'ویرایش').tap();
  const sheet = page.getByRole('dialog');
  await expect(sheet.getByLabel('خلاصه')).toHaveValue('');
  comesAt(Date.now() - 60_000);
  await expect(page.getByText('آماده مرور')).toBeAttached();

  await sheet.getByLabel('ساعت ورود').fill('25');
  await sheet.getByText('ساعت و دقیقه ورود را درست بنویسید.').waitFor();
  await expect(button(page, 'ذخیره تغییرات')).toBeDisabled();
  await sheet.getByLabel('ساعت ورود').fill('۸۴۰');
  server.fault({
    path: `/visits/${visit.id}`,
    method: 'PATCH',
    answer: 422,
    body: { error: 'ویزیت به روز گذشته می‌رود؛ علت ثبت با تأخیر را بنویسید.', code: 'reason_late' },
    times: 1,
  });
  await button(page, 'ذخیره تغییرات').tap();
  await sheet.getByText('علت ثبت با تأخیر را بنویسید').waitFor();
  await expect(button(page, 'ذخیره تغییرات')).toBeDisabled();
  await sheet.getByLabel('علت').fill('ساعت را اشتباه زده بودم.');
  server.fault({ path: `/visits/${visit.id}`, method: 'PATCH', answer: 'lost', times: 1 });
  await button(page, 'ذخیره تغییرات').tap();
  await expect(sheet).toBeHidden();
  await expect(page.getByText(/زمان ورود: .*۰۸:۴۰/)).toBeVisible();
  expect(visit.summary).toContain('پزشک نتیجه درمان را خوب دانست');
  expect(visit.transcript).toBe('گزارش کامل');
});

test('a withdrawn visit is gone, and the app is back where the rep came from', async ({ page, server }) => {
  const visit = visitOf(server, { ctype: 'pharmacy', cid: 1, rep_id: idOf(server, 'rep') });
  await signIn(page, 'rep');
  await page.goto('/visits');
  await page.getByRole('link').filter({ hasText: 'داروخانه دکتر نوری' }).first().tap();
  await button(page, 'حذف').tap();
  await button(page, 'حذف ویزیت').tap();
  await page.getByText('ویزیت حذف شد.').waitFor();
  await expect(page).toHaveURL(/\/visits$/);

  await page.goto(`/visit/${visit.id}`);
  await page.getByText('این ویزیت پیدا نشد یا حذف شده است.').waitFor();
  await expect(button(page, 'تلاش دوباره')).toBeHidden();
});

test('a companion confirms one double visit and is led to the form by another', async ({ page, server }) => {
  const manager = idOf(server, 'manager');
  const plain = visitOf(server, { double_with: manager, ctype: 'center' });
  const judged = visitOf(server, { double_with: manager, ctype: 'doctor', cid: 1 });
  await signIn(page, 'manager');
  await page.goto(`/visit/${plain.id}`);
  await button(page, 'تأیید حضور').tap();
  await page.getByText('حضور شما تأیید شد.').waitFor();
  await expect(button(page, 'تأیید حضور')).toBeHidden();

  // the company gets its form while the page is open
  const forms = server.company.evalForms.splice(0);
  await page.goto(`/visit/${judged.id}`);
  await button(page, 'تأیید حضور').waitFor();
  server.company.evalForms.push(...forms);
  await button(page, 'تأیید حضور').tap();
  await page.getByText('این دابل ویزیت با فرم ارزیابی تأیید می‌شود.').waitFor();
  await page.getByRole('heading', { name: 'ارزیابی دابل ویزیت' }).waitFor();
  await expect(button(page, 'ثبت نهایی')).toBeDisabled();
});

test('a rep reads an evaluation and answers it once, though the server’s answer is lost', async ({
  page,
  server,
}) => {
  const visit = visitOf(server, { double_status: 'confirmed', rep_id: idOf(server, 'rep') });
  await signIn(page, 'rep');
  await page.goto(`/visit/${visit.id}`);
  const answer = page.getByPlaceholder('پاسخ یا توضیح شما (اختیاری)');
  await answer.fill('متشکرم.');
  server.fault({ path: '/evaluations', method: 'POST', answer: 'lost', times: 1 });
  await button(page, 'خواندم و تأیید می‌کنم').tap();
  await expect(page.getByText(/^شما در .* ارزیابی را خواندید و تأیید کردید\.$/)).toBeVisible();
  await expect(page.getByText('«متشکرم.»')).toBeVisible();
  await expect(answer).toBeHidden();
});

test('a rep moves the pin of a visit to the right door', async ({ page, server }) => {
  const visit = visitOf(server, { ctype: 'doctor', cid: 2, distance: null });
  await signIn(page, 'rep');
  await page.goto(`/visit/${visit.id}`);
  const look = button(page, 'دیدن روی نقشه و ثبت');
  const place = async (point: string) => {
    await look.tap();
    await page.getByPlaceholder('مختصات یا لینک گوگل‌مپ (اختیاری)').fill(point);
    await button(page, 'برو').tap();
  };
  await place('35.9, 51.9');
  await button(page, 'بستن').tap();
  await place('35.7413, 51.3755');
  await button(page, 'ثبت این موقعیت').tap();
  await expect(look).toBeHidden();
  const { places } = server.company.customers.find(({ type, id }) => type === 'doctor' && id === 2) ?? {};
  expect(places?.[0]?.located).toBe(true);
  expect(places?.[0]?.lat).toBeCloseTo(35.7413, 4);
});

test('a manager hands a finding on to the medical unit', async ({ page, server }) => {
  const visit = visitOf(server, { rep_id: idOf(server, 'rep'), compliance_status: 'flag' });
  await signIn(page, 'manager');
  await page.goto(`/visit/${visit.id}`);
  await button(page, 'ارجاع به واحد پزشکی / PV').tap();
  await button(page, 'ثبت ارجاع').tap();
  await page.getByText('ارجاع به واحد پزشکی ثبت شد.').waitFor();
  await expect(button(page, 'ارجاع به واحد پزشکی / PV')).toBeHidden();
  expect(visit.compliance_status).toBe('escalated');
});

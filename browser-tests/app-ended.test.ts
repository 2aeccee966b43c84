import type { Page } from '@playwright/test';
import type { DevServer } from '../dev-server/server';
import { button, expect, onPhone, putAway, sheet, signIn, test, yes } from './fixtures';
import { evaluate, waitingDouble } from './waitingDouble';

interface Left {
  what: string;
  who: string;
  begin: (page: Page, server: DevServer) => Promise<void>;
  /** Comes back to the same work. */
  again: (page: Page, server: DevServer) => Promise<void>;
}

const NOTE = 'یادداشت (برای همه لاین‌ها)';

/** Of a type that asks more. */
const launchIn = ({ company }: DevServer) => company.visits.find(({ type_code }) => type_code === 'launch');

/** Corrects such a visit, one of its own fields too, and doesn't save it. */
async function correct(page: Page, server: DevServer, summary: string) {
  await page.goto(`/visit/${launchIn(server)?.id}`);
  await button(page, 'ویرایش').tap();
  await sheet(page).getByLabel('خلاصه').fill(summary);
  await sheet(page).getByLabel('شمار بیماران مناسب در ماه').fill('۸');
}

const posted = (server: DevServer) =>
  server.arrived('/admin/broadcast').filter(({ method }) => method === 'POST').length;

const LEFT: Left[] = [
  {
    what: 'a correction of a visit, own fields included',
    who: 'rep',
    begin: (page, server) => correct(page, server, 'خلاصه تازه'),
    async again(page, server) {
      await button(page, 'ویرایش').tap();
      await expect(sheet(page).getByLabel('خلاصه')).toHaveValue('خلاصه تازه');
      await expect(sheet(page).getByLabel('شمار بیماران مناسب در ماه')).toHaveValue('۸');
      await button(page, 'ذخیره تغییرات').tap();
      await expect(page.getByRole('dialog')).toBeHidden();
      expect(launchIn(server)).toMatchObject({
        summary: 'خلاصه تازه',
        values: { f1: true, f2: 8 },
      });
    },
  },
  {
    what: 'a correction that another phone has made as well, which is told,',
    who: 'rep',
    begin: (page, server) => correct(page, server, 'خلاصه کهنه'),
    async again(page, server) {
      const visit = launchIn(server);
      if (visit)
        Object.assign(visit, { summary: 'خلاصه تازه گوشی دیگر', values: { ...visit.values, f2: 12 } });
      await page.reload();
      await button(page, 'ویرایش').tap();
      await expect(sheet(page).getByLabel('خلاصه')).toHaveValue('خلاصه کهنه');
      await button(page, 'ذخیره تغییرات').tap();
      await page.getByText(/خلاصه: .*تازه گوشی دیگر/).waitFor();
      expect(visit?.summary).toBe('خلاصه تازه گوشی دیگر');
      await button(page, 'ذخیره تغییرات').tap();
      await page.getByText(/شمار بیماران مناسب در ماه: ۱۲/).waitFor();
      expect(visit?.values).toMatchObject({ f2: 12 });
    },
  },
  {
    what: 'a correction that was sent without an answer and then typed on, and is no other phone’s,',
    who: 'rep',
    async begin(page, server) {
      await correct(page, server, 'خلاصه تازه');
      server.fault({ method: 'PATCH', delay: 700, answer: 'lost' });
      await button(page, 'ذخیره تغییرات').tap();
      await expect
        .poll(() =>
          server.arrived(`/visits/${launchIn(server)?.id}`).some(({ method }) => method === 'PATCH'),
        )
        .toBe(true);
      server.fault({ method: 'GET', answer: 503 });
      await expect(button(page, 'ذخیره تغییرات')).toBeEnabled();
      await sheet(page).getByLabel('خلاصه').fill('خلاصه تازه‌تر');
      await sheet(page).getByLabel('شمار بیماران مناسب در ماه').fill('۹');
    },
    async again(page, server) {
      expect(launchIn(server)).toMatchObject({ summary: 'خلاصه تازه', values: { f2: 8 } });
      server.clearFaults();
      await page.reload();
      await button(page, 'ویرایش').tap();
      await expect(sheet(page).getByLabel('خلاصه')).toHaveValue('خلاصه تازه‌تر');
      await button(page, 'ذخیره تغییرات').tap();
      await expect(page.getByRole('dialog')).toBeHidden();
      expect(launchIn(server)).toMatchObject({ summary: 'خلاصه تازه‌تر', values: { f2: 9 } });
    },
  },
  {
    what: 'a changed analysis',
    who: 'rep',
    async begin(page, { company }) {
      const visit = company.visits.find(({ analysis, summary, cid }) => analysis && summary && cid === 5);
      await page.goto(`/rep/analysis?visit=${visit?.id}`);
      await button(page, /^پیگیری‌ها/).tap();
      await page.getByPlaceholder('اقدام').first().fill('بردن مقاله');
    },
    async again(page) {
      await button(page, /^پیگیری‌ها/).tap();
      await expect(page.getByPlaceholder('اقدام').first()).toHaveValue('بردن مقاله');
      await button(page, 'تأیید و ثبت').tap();
      await page.getByText('تحلیل تأیید و در ویزیت ثبت شد.').waitFor();
    },
  },
  {
    what: 'an evaluation that was typed on while a draft went out',
    who: 'manager',
    async begin(page, server) {
      await evaluate(page, server);
      const visit = waitingDouble(server);
      server.fault({ method: 'GET', path: `/visits/${visit}`, delay: 1500, times: 1 });
      await button(page, 'پیش‌نویس').tap();
      await page.getByLabel('هدف ویزیت').fill('گرفتن تعهد برای سه بیمار');
      await putAway(page);
      await expect.poll(() => server.arrived(`/visits/${visit}/evaluation`).length).toBe(1);
    },
    async again(page) {
      await expect(page.getByLabel('هدف ویزیت')).toHaveValue('گرفتن تعهد برای سه بیمار');
      await button(page, 'پیش‌نویس').tap();
      await page.getByText('پیش‌نویس ارزیابی ذخیره شد.').waitFor();
    },
  },
  {
    what: 'an evaluation that was saved without an answer, and needs no second save,',
    who: 'manager',
    async begin(page, server) {
      await evaluate(page, server);
      server.fault({ path: `/visits/${waitingDouble(server)}/evaluation`, answer: 'lost' });
      await button(page, 'پیش‌نویس').tap();
      await expect.poll(() => server.company.evaluations.at(-1)?.goal).toBe('گرفتن تعهد');
      await expect(button(page, 'پیش‌نویس')).toBeEnabled();
    },
    async again(page) {
      await expect(page.getByLabel('هدف ویزیت')).toHaveValue('گرفتن تعهد');
      await expect.poll(() => onPhone(page, 'left-work-v1')).toBe('not written yet');
      await expect(page.getByText(/ذخیره نشده/)).toBeHidden();
    },
  },
  {
    what: 'a record type',
    who: 'builder',
    async begin(page) {
      await page.goto('/admin/type/symposium');
      await page.getByLabel('نام نوع').fill('همایش تازه');
    },
    async again(page, { company }) {
      await expect(page.getByLabel('نام نوع')).toHaveValue('همایش تازه');
      await button(page, 'ذخیره پیش‌نویس').tap();
      await button(page, /^انتشار نسخه/).waitFor();
      expect(company.definitions.drafts.find(({ code }) => code === 'symposium')?.spec.name).toBe(
        'همایش تازه',
      );
    },
  },
  {
    what: 'an evaluation form, with what a colleague has saved since,',
    who: 'admin',
    async begin(page) {
      await page.goto('/admin/eval-form/doctor');
      await page.getByLabel('عنوان').fill('فرم تازه‌تر');
    },
    async again(page, { company }) {
      const { versions = [] } = company.evalForms.find(({ code }) => code === 'doctor') ?? {};
      const levels: [number, string][] = [
        [70, 'خوب'],
        [0, 'ضعیف'],
      ];
      const last = versions.at(-1);
      if (last) versions.push({ ...last, version: last.version + 1, spec: { ...last.spec, levels } });
      await expect(page.getByLabel('عنوان')).toHaveValue('فرم تازه‌تر');
      await button(page, 'ذخیره نسخه تازه').tap();
      await expect.poll(() => versions.at(-1)).toMatchObject({ title: 'فرم تازه‌تر', spec: { levels } });
    },
  },
  {
    what: 'the AI’s rules, with a colleague’s,',
    who: 'admin',
    async begin(page) {
      await page.goto('/admin/ai-rules');
      await page.getByLabel('قواعد تکمیلی شرکت').fill('قاعده من');
    },
    async again(page, { company }) {
      company.aiRules.rules.push('قاعده همکار');
      await expect(page.getByLabel('قواعد تکمیلی شرکت')).toHaveValue('قاعده من');
      await button(page, 'ذخیره قواعد').tap();
      await expect.poll(() => company.aiRules.rules).toEqual(['قاعده همکار', 'قاعده من']);
    },
  },
  {
    what: 'a message that was on its way, and goes out once,',
    who: 'manager',
    async begin(page, server) {
      await page.goto('/admin/broadcast');
      await page.getByRole('tab', { name: /^همه تیم/ }).tap();
      await page.getByLabel('متن پیام').fill('جلسه فردا ساعت ۱۰ است.');
      server.fault({ path: '/admin/broadcast', method: 'POST', delay: 700 });
      await button(page, /^ارسال به همه تیم/).tap();
      await yes(page, 'ارسال به همه');
      await expect.poll(() => posted(server)).toBe(1);
    },
    async again(page, server) {
      await expect
        .poll(() => server.company.notifications.some(({ body }) => body === 'جلسه فردا ساعت ۱۰ است.'))
        .toBe(true);
      await expect(page.getByLabel('متن پیام')).toHaveValue('جلسه فردا ساعت ۱۰ است.');
      await button(page, /^ارسال به همه تیم/).tap();
      await yes(page, 'ارسال به همه');
      await page.getByText(/^ثبت شده است/).waitFor();
      expect(posted(server)).toBe(1);
    },
  },
  {
    what: 'a new customer',
    who: 'manager',
    async begin(page) {
      await page.goto('/admin/customers');
      await button(page, 'مشتری تازه').tap();
      await sheet(page).getByLabel('نام', { exact: true }).fill('نسترن بهاری');
    },
    async again(page, { company }) {
      await button(page, 'مشتری تازه').tap();
      await expect(sheet(page).getByLabel('نام', { exact: true })).toHaveValue('نسترن بهاری');
      await button(page, 'تعریف مشتری').tap();
      await expect(page).toHaveURL(/customer\/doctor/);
      expect(company.customers.at(-1)?.name).toBe('نسترن بهاری');
    },
  },
  {
    what: 'a customer’s edit, with what a colleague has written since, which is told,',
    who: 'manager',
    async begin(page) {
      await page.goto('/customer/doctor/5');
      await button(page, 'ویرایش').tap();
      await page.getByLabel(NOTE).fill('فقط عصرها');
    },
    async again(page, { company }) {
      const doctor = company.customers.find(({ type, id }) => type === 'doctor' && id === 5);
      if (doctor) doctor.note = 'فقط صبح‌ها';
      await button(page, 'ویرایش').tap();
      await expect(page.getByLabel(NOTE)).toHaveValue('فقط عصرها');
      await button(page, 'ذخیره').tap();
      await page.getByText(/یادداشت: فقط صبح‌ها/).waitFor();
      expect(doctor?.note).toBe('فقط صبح‌ها');
      await button(page, 'ذخیره').tap();
      await expect(page.getByRole('dialog')).toBeHidden();
      expect(doctor?.note).toBe('فقط عصرها');
    },
  },
];

for (const { what, who, begin, again } of LEFT)
  test(`${what} is there again after Android has ended the app`, async ({ page, server }) => {
    await signIn(page, who);
    await begin(page, server);
    await putAway(page);
    await expect.poll(() => onPhone(page, 'left-work-v1')).toContain('"entries":[{');
    await page.reload();
    await again(page, server);
    expect(await onPhone(page, 'left-work-v1')).toBe('not written yet');
  });

test('a message that has gone out is gone from its form too, however slow its page is', async ({
  page,
  server,
}) => {
  const message = page.getByLabel('متن پیام');
  await signIn(page, 'manager');
  await page.goto('/admin/broadcast');
  await page.getByRole('tab', { name: /^همه تیم/ }).tap();
  await message.fill('جلسه فردا');
  server.fault({ method: 'GET', path: '/admin/broadcast', answer: 'silent' });
  await button(page, /^ارسال به همه تیم/).tap();
  await yes(page, 'ارسال به همه');
  await expect(message).toHaveValue('', { timeout: 4000 });
});

test('a message outlives a second end too, while its page comes behind another app', async ({
  page,
  server,
}) => {
  const message = page.getByLabel('متن پیام');
  await signIn(page, 'manager');
  await page.goto('/admin/broadcast');
  await message.fill('جلسه فردا');
  await putAway(page);
  await expect.poll(() => onPhone(page, 'left-work-v1')).toContain('"entries":[{');
  server.fault({ method: 'GET', path: '/admin/broadcast', delay: 1000, times: 1 });
  await page.reload();
  await putAway(page);
  await message.waitFor();
  await page.waitForTimeout(500);
  await page.reload();
  await expect(message).toHaveValue('جلسه فردا');
});

import { fa, isoDay, isoToDate, localStamp } from '@/core/format';
import { publish } from '../dev-server/company/records/recordTypes';
import { button, comeBack, expect, onPhone, personBy, signIn, test } from './fixtures';
import { chooseLaunch, open, PIXEL, pickPhoto, report, save, stored } from './onVisitForm';

test.use({ permissions: ['geolocation', 'microphone', 'camera'] });

test('a rep speaks, photographs and writes a report, corrects what the AI read, and saves it', async ({
  page,
  server,
}) => {
  const before = server.company.visits.length;
  await signIn(page, 'rep');
  await page.goto('/customer/doctor/3');
  await button(page, 'ثبت ویزیت').tap();
  await page.getByText(/حضور شما ساعت .* ثبت شد/).waitFor();

  await button(page, 'ضبط پیام صوتی').tap();
  await page.getByText('● در حال ضبط ۰:۰۱').waitFor();
  await expect(button(page, 'ویزیت جدید')).toBeDisabled();
  await button(page, 'پایان ضبط').tap();
  await button(page, 'پخش').waitFor();
  await page.getByText(/^تحلیل انجام شد/).waitFor();
  await expect(page.getByPlaceholder(/^متن این پیام/)).toHaveValue(/راضی بود/);

  await button(page, /^خلاصه/).tap();
  await page.getByLabel('خلاصه').fill('از هفته آینده شروع می‌کند.');
  await pickPhoto(page, 'بروشور.png');
  await page.getByLabel('بروشور.png').waitFor();
  // the photo is read as it is, without the text that follows
  await expect.poll(() => server.arrived('/extract').length).toBe(2);
  await report(page).fill('دوباره درباره لیپیناب صحبت شد.');
  await button(page, 'تحلیل گزارش').tap();
  await page.getByText(/پیشنهاد تازه هوش مصنوعی: پزشک پس از توضیح دوم/).waitFor();
  await save(page);
  await expect(page).toHaveURL(/\/visit\/\d+$/);

  const visits = stored(server, before);
  expect(visits).toMatchObject([
    { ctype: 'doctor', cid: 3, vtype: 'in_person', summary: 'از هفته آینده شروع می‌کند.', review: null },
  ]);
  expect(visits[0]?.attachments).toHaveLength(2);
  // as the form said, not counted back from the end
  expect(visits[0]?.checkin).toBe(visits[0]?.fix_at?.slice(0, 16));
});

test('a visit far from the place is saved once the rep has said why', async ({ page, server }) => {
  const before = server.company.visits.length;
  await page.context().setGeolocation({ latitude: 35.7, longitude: 51.4, accuracy: 15 });
  await signIn(page, 'rep');
  await open(page, 'doctor:3');
  await page.getByText(/بیش از ۳۰۰ متر/).waitFor();
  await report(page).fill('در بیمارستان دیدمشان.');
  await save(page);
  const question = page.getByRole('dialog');
  await question.getByText('علت فاصله').waitFor();
  await page.keyboard.press('Escape');
  await expect(question).toBeHidden();
  await expect(report(page)).toHaveValue('در بیمارستان دیدمشان.');
  expect(stored(server, before)).toEqual([]);

  await save(page);
  await question.getByPlaceholder('علت').fill('در بیمارستان بودند');
  await button(page, 'ثبت').tap();
  await expect(page).toHaveURL(/\/visit\/\d+$/);
  expect(stored(server, before)).toMatchObject([{ review: 'pending', reason: 'در بیمارستان بودند' }]);
});

test('visits of every kind arrive as they were made', async ({ page, server }) => {
  const before = server.company.visits.length;
  await signIn(page, 'rep');
  const saved = async (title = 'ثبت ویزیت') => {
    await button(page, title).tap();
    await expect(page).toHaveURL(/\/visit\/\d+$/);
  };
  // the plan has the manager coming along
  await open(page, 'doctor:1');
  await page.getByText(/دابل با بهرام صادقی/).waitFor();
  await report(page).fill('با مدیر رفتیم.');
  await saved();

  await open(page, 'doctor:2');
  await report(page).fill('منشی گفت به سفر رفته‌اند.');
  await button(page, /پزشک حضور نداشت/).tap();
  await button(page, 'بله، بدون گزارش').tap();
  await saved('ثبت عدم حضور');

  await open(page, 'doctor:5');
  await button(page, 'تلفنی').tap();
  await report(page).fill('تلفنی صحبت شد.');
  await saved();

  await open(page, 'pharmacy:2');
  await report(page).fill('موجودی کم بود.');
  // saved while it is still being made small
  await pickPhoto(page, 'قفسه.png');
  await saved();

  const manager = Number(server.company.people.find(({ username }) => username === 'manager')?.id);
  expect(stored(server, before)).toMatchObject([
    { cid: 1, type_code: 'double', double_with: manager, transcript: 'با مدیر رفتیم.' },
    { cid: 2, absent: true, transcript: '' },
    { cid: 5, vtype: 'phone', lat: null },
    { ctype: 'pharmacy', cid: 2, vtype: 'in_person', attachments: [{}] },
  ]);
});

test('a refused photo stops the save, and a type that was retired meanwhile gives way to the usual one', async ({
  page,
  server,
}) => {
  const before = server.company.visits.length;
  await signIn(page, 'rep');
  await open(page, 'doctor:3');
  await chooseLaunch(page);
  await report(page).fill('بروشور را گرفتند.');
  server.fault({ path: '/uploads', answer: 413, body: { error: 'این فایل بزرگ‌تر از اندازه است.' } });
  await pickPhoto(page, 'استند.png');
  await page
    .getByText(/این فایل بزرگ‌تر از اندازه است/)
    .first()
    .waitFor();
  await save(page);
  await page.getByText(/^فایل «استند.png» فرستاده نشده است/).waitFor();
  expect([server.arrived('/uploads').length, server.arrived('/records').length]).toEqual([1, 0]);

  server.clearFaults();
  await button(page, /دوباره/).tap();
  await page.getByText(/این فایل بزرگ‌تر از اندازه است/).waitFor({ state: 'hidden' });
  server.retireType('launch');
  await save(page);
  await expect(button(page, 'ویزیت معرفی محصول')).toBeHidden();
  await save(page);
  await expect(page).toHaveURL(/\/visit\/\d+$/);
  expect(stored(server, before)).toMatchObject([{ cid: 3, type_code: 'visit', attachments: [{}] }]);
});

test('a photo in a field of the visit’s type, on its way when the app was closed, arrives with the visit', async ({
  page,
  server,
}) => {
  const before = server.company.visits.length;
  await signIn(page, 'rep');
  await open(page, 'doctor:3');
  await chooseLaunch(page);
  await report(page).fill('بروشور را گرفتند.');
  server.fault({ path: '/uploads', delay: 60_000 });
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'انتخاب عکس').tap();
  await (await chooser).setFiles({ name: 'استند.png', mimeType: 'image/png', buffer: PIXEL });
  await expect.poll(() => server.arrived('/uploads').length).toBe(1);
  server.clearFaults();
  await page.reload();
  await page.getByRole('button', { name: /^حذف/ }).first().waitFor();
  await save(page);
  await expect(page).toHaveURL(/\/visit\/\d+$/);
  expect(stored(server, before)).toMatchObject([{ cid: 3, type_code: 'launch', values: { f3: [{}] } }]);
});

test('an opening from another screen never destroys the visit on the form', async ({ page, server }) => {
  await signIn(page, 'rep');
  await open(page, 'doctor:3');
  await report(page).fill('صبر'); // the AI takes a minute
  await button(page, 'تحلیل گزارش').tap();
  const visit = async (name: string) => {
    await page.getByRole('tab', { name: 'مشتریان' }).tap();
    await page.getByRole('link').filter({ hasText: name }).getByRole('button', { name: 'ویزیت' }).tap();
  };
  await visit('مهتاب رفیعی');
  await page.getByText(/^ویزیت «دکتر پیمان آذرنیا» هنوز ثبت نشده است/).waitFor();
  await button(page, 'ادامه همین ویزیت').tap();
  await expect(report(page)).toHaveValue('صبر');
  await visit('مهتاب رفیعی');
  await button(page, 'رها کردن و ویزیت تازه').tap();
  await button(page, /^مشتری: دکتر مهتاب رفیعی/).waitFor();
  await expect(report(page)).toHaveValue('');

  // the next report needn't wait for the one that was given up
  await report(page).fill('قرار شد مقاله بفرستم.');
  await button(page, 'تحلیل گزارش').tap();
  await page.getByText(/^تحلیل انجام شد/).waitFor();
  await button(page, 'ویزیت جدید').tap();
  await button(page, /داروخانه ونک/).tap();
  await expect(report(page)).toHaveValue('');
  await button(page, 'پیش‌نویس‌ها (۱)').tap();
  await button(page, 'ادامه').last().tap();
  await expect(report(page)).toHaveValue('قرار شد مقاله بفرستم.');
  expect(server.arrived('/extract')).toHaveLength(2);
});

test.describe('on a phone that still has a summer time', () => {
  // as Tehran's would be: an hour ahead of the company's clocks
  test.use({ timezoneId: 'Asia/Kabul' });

  for (const [name, hours] of [
    ['with the clock as the network sets it', 0],
    ['turned back by hand', -1],
  ] as const)
    test(`a visit has its hour, ${name}`, async ({ page, server }) => {
      const before = server.company.visits.length;
      await page.clock.install({ time: Date.now() + hours * 3_600_000 });
      await signIn(page, 'rep');
      await open(page, 'doctor:3');
      const checkin = localStamp(Date.now());
      const [hour = '', minute = ''] = checkin.slice(11).split(':');
      await page.getByText(new RegExp(`حضور شما ساعت ${fa(hour)}:.* ثبت شد`)).waitFor();
      await button(page, /تغییر$/).tap();
      await page.getByLabel('ساعت ورود').fill(hour);
      await page.getByLabel('دقیقه', { exact: true }).fill(minute);
      await report(page).fill('نمونه دادم.');
      await save(page);
      await expect(page).toHaveURL(/\/visit\/\d+$/);
      expect(stored(server, before)).toMatchObject([{ checkin, review: null }]);
    });
});

for (const [name, minutes] of [
  ['behind, as the positions tell it too', -10],
  ['ahead of the satellites', 10],
] as const)
  test(`who begins a visit without a connection was there at the right time, by a clock ${name}`, async ({
    page,
    server,
  }) => {
    // around midnight the phone would live in another day, of which it has no plan
    test.skip(isoDay() !== isoDay(Date.now() + minutes * 60_000));
    const before = server.company.visits.length;
    await signIn(page, 'rep');
    await page.goto('/rep');
    const kept = `visit-draft-answers-${personBy(server, 'rep').id}`;
    await expect.poll(() => onPhone(page, kept, '')).toContain('"vf:');
    server.fault({ answer: 'cut' });
    await page.clock.install({ time: Date.now() + minutes * 60_000 });
    if (minutes < 0)
      await page.addInitScript(() => {
        const watch = navigator.geolocation.watchPosition.bind(navigator.geolocation);
        navigator.geolocation.watchPosition = (tell, ...more) =>
          watch(({ coords }) => tell({ coords, timestamp: Date.now() } as GeolocationPosition), ...more);
      });
    await open(page, 'doctor:3');
    await page.getByText(/حضور شما ساعت .* ثبت شد/).waitFor();
    await report(page).fill('نمونه دادم.');
    server.clearFaults();
    await comeBack(page);
    await expect(page.getByText(/^بدون اینترنت/)).toHaveCount(0);
    await save(page);
    await expect(page).toHaveURL(/\/visit\/\d+$/);
    const [visit] = stored(server, before);
    const age = Date.now() - isoToDate(visit?.fix_at ?? '').getTime();
    expect(age / 60_000).toBeLessThan(5);
  });

test('on a line that carries nothing «شروع ویزیت» opens the form with what the phone has of the customer', async ({
  page,
  server,
}) => {
  await page.clock.install();
  await signIn(page, 'rep');
  await page.goto('/rep');
  // the phone makes itself ready for the day
  const kept = `visit-draft-answers-${personBy(server, 'rep').id}`;
  await expect.poll(async () => (await onPhone(page, kept, '')).split('"vf:').length).toBeGreaterThan(4);
  await page.reload();
  await button(page, 'شروع ویزیت').waitFor();
  server.fault({ answer: 'silent' });
  await button(page, 'شروع ویزیت').tap();
  await button(page, /^مشتری: /).waitFor();
  await page.clock.runFor(2500);
  // who waits for the server does so for 8 s at least
  await expect(report(page)).toBeVisible({ timeout: 5000 });
  await report(page).fill('نمونه دادم.');
  await expect(button(page, 'تحلیل گزارش')).toBeEnabled();
  // the line is only slow
  await expect(page.getByText('بدون اینترنت')).toHaveCount(0);
});

test('a field that the visit’s type has had since its last version appears when the server asks for it', async ({
  page,
  server,
}) => {
  const before = server.company.visits.length;
  await signIn(page, 'rep');
  await open(page, 'doctor:3');
  await chooseLaunch(page);
  await report(page).fill('بروشور را گرفتند.');
  const field = { key: 'f9', kind: 'text', label: 'نام بروشور', required: true } as const;
  publish(server.company.definitions, 'launch', (type) => ({
    ...type,
    spec: { ...type.spec, fields: [...type.spec.fields, field] },
  }));
  const refusal = { error: '«نام بروشور» را پر کنید.', code: 'field', field: 'f9' };
  server.fault({ path: '/records', answer: 422, body: refusal, times: 1 });
  await save(page);
  await page.getByLabel(/نام بروشور/).fill('وکسترال ۹');
  await save(page);
  await expect(page).toHaveURL(/\/visit\/\d+$/);
  expect(stored(server, before)).toMatchObject([{ type_code: 'launch', values: { f9: 'وکسترال ۹' } }]);
});

test('a double tap on a customer does nothing on the form that comes up under it', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 780 });
  await signIn(page, 'rep');
  await page.goto('/rep/new');
  const row = button(page, /داروخانه ونک/);
  await row.tap();
  await report(page).waitFor();
  await button(page, 'انصراف از این ویزیت').tap();
  // the form is there at once now, with its recording button under the thumb
  const { x = 0, y = 0, height = 0 } = (await row.boundingBox()) ?? {};
  await row.tap({ position: { x: 270, y: height / 2 } });
  await page.touchscreen.tap(x + 270, y + height / 2);
  await report(page).waitFor();
  await expect(button(page, 'ضبط پیام صوتی')).toBeEnabled();
});

import { readFileSync } from 'node:fs';
import { NOTHING_WAITS, queued, stored } from '../browser-tests/onVisitForm';
import { expect, openAs, test } from './fixtures';
import { FILE_BYTES } from './phone/Device';

const KEPT = /روی گوشی؛ با ویزیت فرستاده می‌شود$/;

test('a visit made offline arrives once and whole, though Android ends the app behind the camera, then twice more', async ({
  phone,
  server,
}) => {
  const before = server.company.visits.length;
  await openAs(phone, 'rep');
  await expect.poll(() => server.arrived('/rep/offline').length).toBe(1);
  await phone.rest();
  phone.isOnline = false;
  phone.openLink('zelvan:///rep/new?customer=doctor:10');
  await phone.type('متن گزارش', 'بدون اینترنت');
  await phone.tap('ضبط پیام صوتی');
  await phone.tap('پایان ضبط');
  await phone.see(KEPT);
  await phone.tap('پیوست');
  await phone.tap('دوربین');
  await expect.poll(() => phone.app.isAway).toBe(true);
  phone.killApp();

  phone.startApp();
  await phone.tap('ثبت ویزیت', 'tab');
  await phone.see(/^photo.* روی گوشی/);
  await phone.tap('ثبت ویزیت');
  await phone.see(queued);
  phone.killApp();

  phone.isOnline = true;
  server.fault({ path: '/records', answer: 'lost', times: 1 });
  phone.startApp();
  await expect.poll(() => stored(server, before).length).toBe(1);
  phone.killApp();

  phone.startApp('zelvan:///rep/drafts');
  await phone.see(NOTHING_WAITS);
  const visits = stored(server, before);
  expect(visits).toMatchObject([{ cid: 10, transcript: 'بدون اینترنت' }]);
  const files = visits[0]?.attachments.map(({ id }) => server.company.files.get(id)?.bytes.length);
  expect(files).toEqual([FILE_BYTES, FILE_BYTES]);
});

test('a recording ends when the app is put away, and outlives its end there', async ({ phone }) => {
  await openAs(phone, 'rep');
  await phone.see(/^سلام/);
  phone.openLink('zelvan:///rep/new?customer=doctor:10');
  await phone.tap('ضبط پیام صوتی');
  await phone.see(/^● در حال ضبط/);
  phone.app.putAway();
  await phone.rest();
  phone.killApp();
  phone.startApp();
  await phone.tap('ثبت ویزیت', 'tab');
  await phone.see('پیام ۱');
});

test('a recording that begins on the home waits until Android has asked about the position', async ({
  phone,
  server,
}) => {
  phone.unasked.add('location');
  await openAs(phone, 'rep');
  // the form could begin at once
  await expect.poll(() => server.arrived('/rep/offline').length).toBe(1);
  await phone.rest();
  await phone.tap('ضبط گزارش');
  await expect.poll(() => phone.app.isAway).toBe(true);
  phone.app.comeBack();
  await phone.see(/^● در حال ضبط/);
  await phone.rest();
  expect(phone.shows(/^● در حال ضبط/)).toBe(true);
});

test("Android's back button closes a sheet, asks about unsaved changes, goes back, and leaves the app", async ({
  phone,
}) => {
  await openAs(phone, 'rep');
  await phone.see(/^سلام/);
  phone.openLink('zelvan:///record/new?type=symposium');
  await phone.type('عنوان *', 'نشست لیپید');
  await phone.tap(/^ساعت شروع/);
  await phone.see('۰۸:۰۰');
  phone.pressBack();
  await phone.see('تاریخ');
  phone.pressBack();
  await phone.tap('کنار گذاشتن');
  await phone.see(/^سلام/);
  phone.pressBack();
  expect(phone.app.isAway).toBe(true);
});

test('a form stays when its manager may no longer work as a rep, and back leads from it to his home', async ({
  phone,
  server,
}) => {
  phone.secrets.set('zelvan.mode', 'rep');
  await openAs(phone, 'field');
  // else a worker is refused before the tap
  await expect.poll(() => server.arrived('/rep/offline').length).toBe(1);
  await phone.rest();
  phone.openLink('zelvan:///record/new?type=symposium');
  await phone.type('عنوان *', 'نشست لیپید');
  server.fieldWork('field', false);
  await phone.tap(/^مکان برگزاری/);
  await phone.tap('انصراف');
  await phone.rest();
  phone.pressBack();
  await phone.see('تاریخ');
  phone.pressBack();
  await phone.tap('کنار گذاشتن');
  await phone.see('داشبورد تیم');
  phone.pressBack();
  expect(phone.app.isAway).toBe(true);
});

test('a typed report stands through a look at the home and at another page, and back leads to it again', async ({
  phone,
  server,
}) => {
  const report = 'پزشک نمونه خواست';
  await openAs(phone, 'rep', 'zelvan:///rep/new?customer=doctor:10');
  await phone.type('متن گزارش', report);
  phone.openLink('zelvan:///');
  await phone.see(/^سلام/);
  await phone.tap('ثبت ویزیت', 'tab');
  phone.openLink('zelvan:///chat');
  await phone.type('مثلاً: امروز اول به کدام پزشک سر بزنم؟', 'این ماه چند ویزیت داشتم؟');
  await phone.tap('ارسال');
  await phone.tap('شاخص‌های ماه', 'link');
  await phone.see(/^سلام/);
  phone.pressBack();
  await phone.see('شاخص‌های ماه');
  phone.pressBack();
  const before = server.company.visits.length;
  // the page slides in
  await phone.rest();
  await phone.tap('ثبت ویزیت');
  await expect.poll(() => server.company.visits.length, { message: phone.read() }).toBe(before + 1);
  expect(server.company.visits.at(-1)).toMatchObject({ cid: 10, transcript: report });
});

test('a report is downloaded whole and handed to another app', async ({ phone }) => {
  await openAs(phone, 'rep', 'zelvan:///reports');
  await phone.tap('دریافت فایل');
  await expect.poll(() => phone.shared).toHaveLength(1);
  // an Excel file is a zip
  expect(String(readFileSync(new URL(phone.shared[0] ?? '')))).toMatch(/^PK/);
});

test('a form that is being saved takes neither letters nor the taps of a screen reader', async ({
  phone,
  server,
}) => {
  const { people, visits } = server.company;
  const rep = people.find(({ username }) => username === 'rep')?.id;
  const { id } = visits.findLast(({ rep_id, cid }) => String(rep_id) === rep && cid === 9) ?? {};
  await openAs(phone, 'rep', `zelvan:///visit/${id}`);
  await phone.tap('ویرایش');
  await phone.type('ساعت ورود', '۸۴۰');
  expect([phone.isKeyboardOpen, phone.readsOut('ساعت ورود')]).toEqual([true, true]);
  server.fault({ path: `/visits/${id}`, method: 'PATCH', delay: 1000, answer: 500, times: 1 });
  await phone.tap('ذخیره تغییرات');
  await expect.poll(() => phone.isKeyboardOpen).toBe(false);
  expect(phone.readsOut('ساعت ورود')).toBe(false);
  // after the failure all of it can be used again
  await phone.type('ساعت ورود', '۹۱۰');
  expect(phone.readsOut('ساعت ورود')).toBe(true);
});

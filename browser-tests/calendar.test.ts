import type { Page } from '@playwright/test';
import { addDays, fa, g2j, isoDay, JMONTHS, jdate, partsOf, weekStart } from '@/core/format';
import type { DevServer } from '../dev-server/server';
import { button, comeBack, expect, signIn, test } from './fixtures';

const today = isoDay();
const tomorrow = addDays(today, 1);

const item = (page: Page, name: string) => page.getByRole('group', { name, exact: true });
const dialog = (page: Page) => page.getByRole('dialog').last();
const menu = /جابه‌جایی/;

async function openDay(page: Page, username: string, day = today) {
  await signIn(page, username);
  await page.goto(username === 'rep' ? `/rep/calendar?d=${day}` : `/calendar?d=${day}`);
  await expect(page.getByRole('heading', { name: jdate(day, true) })).toBeVisible();
}

async function choose(page: Page, field: string, option: string | RegExp) {
  await button(dialog(page), RegExp(`^${field}`)).tap();
  await button(dialog(page), option).tap();
}

async function pickCustomer(page: Page, name: string) {
  await button(dialog(page), /^مشتری/).tap();
  await dialog(page)
    .getByPlaceholder(/نام پزشک/)
    .fill(name);
  await button(dialog(page), RegExp(name)).first().tap();
}

/** The rep's plan of a day, as the server has it. */
const planned = ({ company }: DevServer, day: string, username = 'rep') => {
  const id = company.people.find((one) => one.username === username)?.id;
  return company.plans.filter(({ rep_id, date }) => String(rep_id) === id && date === day);
};

test('a rep adds a double visit, doctors of a hospital, and leave without a connection', async ({
  page,
  server,
}) => {
  await openDay(page, 'rep', tomorrow);
  const before = planned(server, tomorrow).length;
  const add = button(page, 'افزودن به برنامه');
  await add.first().tap();
  await dialog(page).getByRole('radio', { name: 'دابل ویزیت' }).tap();
  await pickCustomer(page, 'رفیعی');
  await expect(button(dialog(page), /همراه دابل ویزیت: بهرام صادقی/)).toBeVisible();
  await button(dialog(page), 'ثبت در برنامه').tap();
  await expect(item(page, 'دکتر مهتاب رفیعی').getByText('همراه: بهرام صادقی')).toBeVisible();

  await add.first().tap();
  await dialog(page).getByRole('radio', { name: 'ویزیت', exact: true }).tap();
  await pickCustomer(page, 'هزار تخت');
  const doctors = dialog(page).getByRole('checkbox');
  for (const at of [0, 1, 2]) await doctors.nth(at).tap();
  await button(dialog(page), 'افزودن ۳ پزشک به برنامه').tap();
  await expect(page.getByText(/^۳ مورد به برنامه/)).toBeVisible();
  expect(planned(server, tomorrow).slice(before)).toMatchObject([
    { kind: 'double', ctype: 'doctor', cid: 2, companion_id: 102 },
    ...Array(3).fill({ kind: 'visit', ctype: 'doctor', companion_id: null, time: null }),
  ]);

  server.fault({ answer: 'cut' });
  await add.first().tap();
  const note = dialog(page).getByLabel('یادداشت');
  await note.fill('مقاله تازه را ببرم.');
  await dialog(page).getByRole('radio', { name: 'مرخصی' }).tap();
  await button(dialog(page), 'ثبت در برنامه').tap();
  await expect(page.getByText(/^۱ مورد در صف ارسال/)).toBeVisible();
  server.clearFaults();
  await expect(async () => {
    await comeBack(page);
    await expect(item(page, 'مرخصی')).toBeVisible({ timeout: 1000 });
  }).toPass();
  await add.first().tap();
  await dialog(page).getByRole('radio', { name: 'ویزیت', exact: true }).tap();
  await expect(note).toHaveValue('');
});

test('a week that has begun changes with a reason only', async ({ page, server }) => {
  await openDay(page, 'rep');
  await button(item(page, 'دکتر مهتاب رفیعی'), menu).tap();
  await button(dialog(page), 'ثبت لغو').tap();
  await expect(dialog(page).getByText(/این هفته شروع شده است/)).toBeVisible();
  await button(dialog(page), 'بستن').tap();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(button(item(page, 'دکتر مهتاب رفیعی'), menu)).toBeVisible();
  expect(planned(server, today)).toContainEqual(expect.objectContaining({ cid: 2, state: 'planned' }));

  await button(item(page, 'دکتر کیوان راد'), menu).tap();
  await choose(page, 'روز', jdate(tomorrow, true));
  await button(dialog(page), 'ثبت جابه‌جایی').tap();
  await dialog(page).getByPlaceholder('علت').fill('مطب تعطیل است.');
  server.fault({ path: '/plans', answer: 500, times: 1 });
  await button(dialog(page), 'ثبت').tap();
  await expect(page.getByText(/^خطایی در سرور/)).toBeVisible();

  // what was chosen and typed is still there
  await button(item(page, 'دکتر کیوان راد'), menu).tap();
  await button(dialog(page), 'ثبت جابه‌جایی').tap();
  await expect(dialog(page).getByPlaceholder('علت')).toHaveValue('مطب تعطیل است.');
  await button(dialog(page), 'ثبت').tap();
  await expect(item(page, 'دکتر کیوان راد')).toBeHidden();
  expect(planned(server, tomorrow)).toContainEqual(
    expect.objectContaining({ cid: 10, change_reason: 'مطب تعطیل است.', lock_change: 2 }),
  );
});

test('nobody begins a visit that is being cancelled, and a refusal that comes late says which one stays', async ({
  page,
}) => {
  await signIn(page, 'rep');
  await page.goto('/rep');
  const start = button(page, 'شروع ویزیت').filter({ visible: true });
  await expect(start).toBeEnabled();
  let letThrough = () => {};
  const isLetThrough = new Promise<void>((done) => {
    letThrough = done;
  });
  await page.route('**/plans/*/cancel', async (route) => {
    await isLetThrough;
    await route.continue();
  });

  await page.getByRole('tab', { name: 'تقویم', exact: true }).tap();
  const visit = item(page, 'دکتر شهرام نيك‌پور');
  await button(visit, menu).tap();
  await button(dialog(page), 'ثبت لغو').tap();
  await expect(button(visit, 'شروع ویزیت')).toBeDisabled();
  await page.getByRole('tab', { name: 'امروز', exact: true }).tap();
  await expect(start).toBeDisabled();
  letThrough();
  await expect(page.getByText(/^«دکتر شهرام نيك‌پور» همان‌طور که بود در برنامه می‌ماند/)).toBeVisible();
  await expect(start).toBeEnabled();
});

test('a question that is left open keeps nobody from beginning the visit', async ({ page, server }) => {
  await signIn(page, 'rep');
  await page.goto('/rep');
  const start = button(page, 'شروع ویزیت').filter({ visible: true });
  await start.waitFor();
  const calendar = page.getByRole('tab', { name: 'تقویم', exact: true });
  await calendar.tap();
  await button(item(page, 'دکتر شهرام نيك‌پور'), menu).tap();
  await button(dialog(page), 'ثبت لغو').tap();
  const reason = dialog(page).getByPlaceholder('علت');
  await reason.waitFor();
  // to the home, as a reminder leads there
  await page.goBack();
  await expect(start).toBeEnabled();
  await calendar.tap();
  await reason.fill('پزشک در سفر است.');
  await button(dialog(page), 'ثبت').tap();
  await expect.poll(() => planned(server, today).some(({ state }) => state === 'cancelled')).toBe(true);
});

test('a rep orders the day, and fills another one from the proposals for a city', async ({
  page,
  server,
}) => {
  await openDay(page, 'rep');
  await button(page, 'ترتیب روز').tap();
  // the first try fails, and the order is still there
  server.fault({ path: '/plans/order', answer: 500, times: 1 });
  await button(dialog(page), 'پایین‌تر').first().tap();
  const save = button(dialog(page), 'ثبت ترتیب');
  await save.tap();
  await expect.poll(() => server.arrived('/plans/order').length).toBe(1);
  await save.tap();
  await expect(page.getByText('به ترتیب شما')).toBeVisible();
  const names = await page.getByRole('group').evaluateAll((all) => all.map((one) => one.ariaLabel));
  expect(names.slice(0, 2)).toEqual(['دکتر شهرام نيك‌پور', 'گزارش هفته']);

  const day = addDays(today, 10);
  await page.goto(`/rep/calendar?d=${day}`);
  await button(page, 'برنامه پیشنهادی روز').tap();
  await button(dialog(page), /شهر نامشخص/).tap();
  const doctors = dialog(page).getByRole('checkbox', { checked: true });
  await doctors.first().tap();
  const wanted = await doctors.count();
  await button(dialog(page), `افزودن ${fa(wanted)} ویزیت به برنامه`).tap();
  await expect(page.getByText(/ویزیت به برنامه .* اضافه شد/)).toBeVisible();
  expect(planned(server, day)).toHaveLength(wanted);
  await button(page, 'برنامه پیشنهادی روز').tap();
  await button(dialog(page), /شهر نامشخص/).tap();
  // all but the one that was left out are in the plan
  await expect(dialog(page).getByRole('checkbox')).toHaveCount(1);
});

test('a missed visit is planned again with its type, and work is ticked once nothing is missing', async ({
  page,
  server,
}) => {
  await openDay(page, 'rep', addDays(today, -1));
  await button(page, 'برنامه‌ریزی دوباره').first().tap();
  await choose(page, 'روز', jdate(tomorrow, true));
  await button(dialog(page), 'افزودن به برنامه این روز').tap();
  await expect(page.getByText(/^به برنامه .* اضافه شد/)).toBeVisible();
  expect(planned(server, tomorrow).at(-1)).toMatchObject({ cid: 7, type: 'launch', time: '12:00' });

  // nobody has looked at the day that it goes to: the server still tells whether it arrived
  await button(page, 'برنامه‌ریزی دوباره').last().tap();
  await choose(page, 'روز', jdate(addDays(today, 10), true));
  server.fault({ path: '/plans', method: 'POST', answer: 'lost', times: 1 });
  await button(dialog(page), 'افزودن به برنامه این روز').tap();
  await expect(page.getByText('ثبت شده است؛ فقط پاسخ سرور نرسیده بود.')).toBeVisible();

  await page.goto(`/rep/calendar?d=${today}`);
  await button(item(page, 'گزارش هفته'), 'انجام شد').tap();
  await expect(item(page, 'گزارش هفته').getByText('انجام‌شده')).toBeVisible();
  await button(item(page, 'قفسه داروخانه ونک'), 'انجام شد').tap();
  await expect(page).toHaveURL(/\/record\/\d+/);
});

test('whatever is lost or slow, a change is made once', async ({ page, server }) => {
  const day = String(server.company.plans.findLast(({ isAuto }) => isAuto)?.date);
  await openDay(page, 'rep', day);
  const states = () => planned(server, day).map(({ state }) => state);
  const plans = planned(server, day);
  const cancel = async (name: string) => {
    await button(item(page, name), menu).tap();
    await button(dialog(page), /لغو/).last().tap();
  };
  const nameOf = (at: number) => page.getByRole('group').nth(at).getAttribute('aria-label');
  const [first, second] = [await nameOf(0), await nameOf(1)].map(String) as [string, string];

  server.fault({ path: '/plans', answer: 'lost', times: 1 });
  await button(page, 'افزودن به برنامه').first().tap();
  await pickCustomer(page, 'رفیعی');
  await button(dialog(page), 'ثبت در برنامه').tap();
  await expect(item(page, 'دکتر مهتاب رفیعی')).toHaveCount(1);
  await expect(page.getByRole('dialog')).toBeHidden();
  expect(planned(server, day)).toHaveLength(plans.length + 1);

  // whoever is on his way into the day isn't proposed for it as well
  const propose = button(page, 'برنامه پیشنهادی روز');
  server.fault({ path: '/plans', method: 'POST', delay: 1500, times: 1 });
  await button(page, 'افزودن به برنامه').nth(1).tap();
  await expect(propose).toBeDisabled();
  await expect(propose).toBeEnabled();

  // the calendar is slow to tell what became of the first, and the answer about the second is lost
  server.fault({ path: '/calendar', delay: 1500, times: 1 });
  await cancel(first);
  await expect(item(page, first).getByLabel('در حال تغییر')).toBeVisible();
  await expect(button(item(page, first), menu)).toBeHidden();
  await expect(item(page, first).getByText('لغوشده')).toBeVisible();
  server.fault({ path: '/plans', answer: 'lost', times: 1 });
  await cancel(second);
  await expect(item(page, second).getByText('لغوشده')).toBeVisible();
  expect(states().filter((state) => state === 'cancelled')).toHaveLength(2);
});

test('what couldn’t be added is still in its day’s form for who has gone on to the next', async ({
  page,
  server,
}) => {
  const day = addDays(weekStart(today), 7);
  const open = async (one: string) => {
    await button(page, RegExp(` ${fa(g2j(...partsOf(one))[2])}$`)).tap();
    await expect(page.getByRole('heading', { name: jdate(one, true) })).toBeVisible();
  };
  await openDay(page, 'rep', day);
  const add = button(page, 'افزودن به برنامه').first();
  await add.tap();
  const kind = (name: string) => dialog(page).getByRole('radio', { name, exact: true });
  await kind('دابل ویزیت').tap();
  await pickCustomer(page, 'هزار تخت');
  const note = dialog(page).getByLabel('یادداشت');
  await note.fill('مقاله تازه را ببرم.');
  server.fault({ path: '/plans', method: 'POST', delay: 1500, answer: 500, times: 1 });
  await button(dialog(page), 'ثبت در برنامه').tap();
  await button(dialog(page), 'بستن').tap();
  await open(addDays(day, 1));
  await expect(page.getByText(/^خطایی در سرور رخ داد/)).toBeVisible();
  const has = async (text: string, chosen: string) => {
    await add.tap();
    await expect(note).toHaveValue(text);
    await expect(kind(chosen)).toBeChecked();
    await kind('ویزیت').tap();
    await button(dialog(page), 'بستن').tap();
  };
  await has('', 'دابل ویزیت');
  await open(day);
  await has('مقاله تازه را ببرم.', 'دابل ویزیت');
  // he has given it up
  await open(addDays(day, 1));
  await open(day);
  await has('', 'ویزیت');

  // nor does it take the place of what he has begun there since
  await add.tap();
  await pickCustomer(page, 'هزار تخت');
  await note.fill('نمونه ببرم.');
  server.fault({ path: '/plans', method: 'POST', delay: 4000, answer: 500, times: 1 });
  await button(dialog(page), 'ثبت در برنامه').tap();
  await button(dialog(page), 'بستن').tap();
  await open(addDays(day, 1));
  await open(day);
  await add.tap();
  await kind('جلسه').tap();
  await note.fill('گزارش فصل');
  await button(dialog(page), 'بستن').tap();
  await expect(page.getByText(/^خطایی در سرور رخ داد/)).toBeVisible();
  await has('گزارش فصل', 'جلسه');
  // it waits until that is done
  await has('نمونه ببرم.', 'ویزیت');
});

test('a manager changes the plan that shows, and the rep keeps the appointment', async ({
  page,
  server,
  browser,
  baseURL,
}) => {
  const day = addDays(today, 10);
  const phone = await browser.newPage({ baseURL, hasTouch: true, timezoneId: 'Asia/Tehran' });
  await openDay(phone, 'rep', tomorrow);

  await openDay(page, 'manager', tomorrow);
  await expect(item(page, 'دکتر منوچهر کاظمی')).toBeVisible();
  await button(item(page, 'دکتر منوچهر کاظمی'), menu).tap();
  await choose(page, 'ساعت قرار', '۱۰:۳۰');
  await button(dialog(page), 'ثبت جابه‌جایی').tap();
  const reason = dialog(page).getByPlaceholder('علت');
  const isSaved = item(page, 'دکتر منوچهر کاظمی').getByText('۱۰:۳۰');
  await expect(reason.or(isSaved)).toBeVisible();
  if (await reason.isVisible()) {
    await reason.fill('قرار گذاشتم.');
    await button(dialog(page), 'ثبت').tap();
  }
  await expect(isSaved).toBeVisible();

  // another rep's plan is on its way: until it is there, only moving about works
  server.fault({ path: '/calendar', delay: 1500, times: 1 });
  await button(page, /سارا احمدی/).tap();
  await button(dialog(page), /الهام نوروزی/).tap();
  await expect(page.getByRole('dialog')).toBeHidden();
  await page
    .getByRole('button', { name: 'افزودن به برنامه', includeHidden: true })
    .first()
    .tap({ force: true });
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByText('تقویم الهام نوروزی')).toBeVisible();
  await button(page, 'افزودن به برنامه').last().tap();
  await expect.poll(() => planned(server, tomorrow, 'rep3').at(-1)?.made_by).toBe('102');

  // the rep's phone still shows the visit without a time
  await button(item(phone, 'دکتر منوچهر کاظمی'), menu).tap();
  await choose(phone, 'روز', jdate(day, true));
  await button(dialog(phone), 'ثبت جابه‌جایی').tap();
  const why = dialog(phone).getByPlaceholder('علت');
  const isGone = phone.getByText(/منتقل شد/);
  await expect(why.or(isGone)).toBeVisible();
  if (await why.isVisible()) {
    await why.fill('سفر');
    await button(dialog(phone), 'ثبت').tap();
  }
  await expect(isGone).toBeVisible();
  expect(planned(server, day)).toMatchObject([{ cid: 7, time: '10:30' }]);
  await phone.close();

  // somebody else's double visit, to which the rep goes along
  await page.goto(`/calendar?d=${today}`);
  await expect(page.getByText('دابل ویزیت امیرحسین قاسمی؛ سارا احمدی همراه است')).toBeVisible();
});

test('a slow or old calendar misleads nobody', async ({ page, server }) => {
  await page.clock.install();
  const day = String(server.company.plans.findLast(({ isAuto }) => isAuto)?.date);
  await openDay(page, 'rep', day);
  const first = page.getByRole('group').first();
  await expect(button(first, menu)).toBeVisible();

  // a colleague has just taken the same visit out of the plan: a second "cancel" would put it back
  const plan = planned(server, day)[0];
  if (plan) plan.state = 'cancelled';
  await page.clock.fastForward(20_000);
  await button(first, menu).tap();
  await button(dialog(page), /لغو/).last().tap();
  await expect(page.getByText('پیش از این لغو شده بود.')).toBeVisible();
  await expect(first.getByText('لغوشده')).toBeVisible();
  expect(plan?.state).toBe('cancelled');

  // each tap counts, although no month has come yet
  await page.getByRole('tab', { name: 'ماه' }).tap();
  server.fault({ path: '/calendar', delay: 500 });
  for (const _ of [1, 2, 3]) await button(page, 'ماه بعد').tap();
  const [year, month] = g2j(...partsOf(day));
  const name = `${JMONTHS[(month + 2) % 12]} ${fa(month > 9 ? year + 1 : year)}`;
  await expect(page.getByRole('heading', { name, exact: true })).toBeVisible();
});

test('an open tab shows the new day in the morning', async ({ page, server }) => {
  server.hideTime();
  await page.clock.install();
  await openDay(page, 'rep', today);
  const token = await page.evaluate(() => localStorage.getItem('secure:kivos.token'));
  const answer = await page.request.get(`/api/v1/calendar?d=${tomorrow}`, {
    headers: { authorization: `Bearer ${token}` },
  });
  server.fault({ path: '/calendar', answer: 200, body: await answer.json() });
  await page.clock.fastForward(24 * 3_600_000);
  await comeBack(page);
  await expect(page.getByRole('heading', { name: jdate(tomorrow, true) })).toBeVisible();
  await expect(page.getByText('امروز', { exact: true }).first()).toBeVisible();
});

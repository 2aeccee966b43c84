import type { Page } from '@playwright/test';
import { button, expect, signIn, test } from './fixtures';

const dialog = (page: Page, name: string) => page.getByRole('dialog', { name });
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

async function openType(page: Page, who: string, code: string) {
  await signIn(page, who);
  await page.goto(`/admin/type/${code}`);
  await expect(tab(page, 'فرم')).toBeVisible();
}

/** Chooses in the list that a select opens. */
async function choose(page: Page, select: RegExp, option: string) {
  await button(page, select).last().tap();
  await page.getByRole('dialog').last().getByRole('button', { name: option, exact: true }).tap();
}

test('a builder makes a type, tries it, publishes it, and a rep records it', async ({
  page,
  browser,
  server,
}) => {
  await signIn(page, 'builder');
  await page.goto('/admin/types');
  await button(page, 'نوع تازه').tap();
  const sheet = dialog(page, 'نوع تازه');
  const make = sheet.getByRole('button', { name: 'ساختن پیش‌نویس' });
  await expect(make).toBeDisabled();
  await sheet.getByRole('radio', { name: /^دوره آموزشی/ }).tap();
  await sheet.getByLabel('نام نوع تازه').fill(' بازدید داروخانه ');
  await make.tap();

  const add = async (kind: string, label: string) => {
    await button(page, 'افزودن فیلد').tap();
    const field = dialog(page, 'فیلد تازه');
    await field.getByRole('radio', { name: kind, exact: true }).tap();
    await field.getByLabel('نام فیلد').fill(label);
    return field;
  };
  const list = await add('انتخاب از فهرست', 'شهر');
  await expect(list.getByRole('button', { name: 'افزودن', exact: true })).toBeDisabled();
  await choose(page, /^فهرست گزینه‌ها/, 'شهر‌ها');
  await list.getByRole('button', { name: 'افزودن', exact: true }).tap();
  const amount = await add('مبلغ', 'هزینه');
  await amount.getByLabel('کمترین مبلغ (تومان)').fill('۱۰۰');
  await amount.getByLabel('بیشترین مبلغ (تومان)').fill('۵۰');
  await expect(amount.getByText('کمترین از بیشترین بزرگ‌تر است.')).toBeVisible();
  await amount.getByLabel('بیشترین مبلغ (تومان)').fill('۵٬۰۰۰');
  await amount.getByRole('button', { name: 'افزودن', exact: true }).tap();

  // it depends on both
  const why = await add('متن کوتاه', 'چرا این‌قدر؟');
  const shown = why.getByRole('group', { name: 'نمایش اگر…' });
  await shown.getByRole('button', { name: 'افزودن شرط' }).tap();
  await choose(page, /^فیلد: /, 'شهر');
  await choose(page, /^مقدار: /, 'شیراز');
  await shown.getByRole('button', { name: 'افزودن شرط' }).tap();
  await choose(page, /^فیلد: /, 'هزینه');
  await choose(page, /^مقایسه: /, 'بیشتر از');
  await shown.getByLabel('مبلغ (تومان)').fill('۱۰۰۰');
  await expect(
    shown.getByText(/«شهر» برابر است با «شیراز» و «هزینه» بیشتر از ۱٬۰۰۰ تومان باشد/),
  ).toBeVisible();
  await why.getByRole('button', { name: 'افزودن', exact: true }).tap();

  // the last one comes first
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await drag(page, 'چرا این‌قدر؟', 'شهر');
  await expect(button(page, /^ویرایش «/)).toHaveText([/چرا این‌قدر؟/, /شهر/, /هزینه/]);

  await tab(page, 'پیش‌نمایش').tap();
  await expect(page.getByLabel('چرا این‌قدر؟')).toBeHidden();
  await choose(page, /^شهر: /, 'شیراز');
  await page.getByLabel('هزینه').fill('2000');
  await expect(page.getByLabel('چرا این‌قدر؟')).toBeVisible();

  await button(page, 'ذخیره پیش‌نویس').tap();
  await expect(page.getByText('پیش‌نویس ذخیره شد.')).toBeVisible();
  await button(page, 'انتشار نسخه ۱').tap();
  const publish = dialog(page, 'انتشار نسخه ۱');
  await expect(publish.getByText('• فیلد «شهر»')).toBeVisible();
  await publish.getByRole('button', { name: 'انتشار نسخه ۱' }).tap();
  await expect(page.getByText('نسخه ۱ به کار می‌رود؛ هر تغییر نخست پیش‌نویس می‌شود.')).toBeVisible();
  const made = server.company.definitions.published.at(-1);
  expect(made).toMatchObject({ name: 'بازدید داروخانه', version: 1 });

  const rep = await browser.newPage();
  await signIn(rep, 'rep');
  await rep.goto(`/record/new?type=${made?.code}`);
  await rep.getByLabel('موضوع دوره').fill('داروخانه نوری');
  await expect(rep.getByLabel('هزینه')).toBeVisible();
  await expect(rep.getByLabel('چرا این‌قدر؟')).toBeHidden();
  await choose(rep, /^شهر: /, 'شیراز');
  await rep.getByLabel('هزینه').fill('2000');
  await rep.getByLabel('چرا این‌قدر؟').fill('دو غرفه گرفتیم');
  await button(rep, /^ثبت/).last().tap();
  await expect(rep.getByText('«بازدید داروخانه» ثبت شد.')).toBeVisible();
  expect(server.company.records.at(-1)?.body.values).toEqual({
    f1: 'shiraz',
    f2: 20_000,
    f3: 'دو غرفه گرفتیم',
  });
});

/** With a finger: the page must not scroll under it. */
async function drag(page: Page, label: string, to: string) {
  const handle = page.getByRole('slider', { name: `جابه‌جا کردن «${label}»` });
  await handle.scrollIntoViewIfNeeded();
  const from = await handle.boundingBox();
  const target = await button(page, `ویرایش «${to}»`).boundingBox();
  if (!from || !target) throw new Error('there is nothing to drag');
  const touch = await page.context().newCDPSession(page);
  const x = from.x + from.width / 2;
  const y = from.y + from.height / 2;
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', at?: number) =>
    touch.send('Input.dispatchTouchEvent', { type, touchPoints: at === undefined ? [] : [{ x, y: at }] });
  await send('touchStart', y);
  for (const share of [0.2, 0.5, 0.8, 1]) await send('touchMove', y + (target.y - y) * share);
  await send('touchEnd');
  // this browser takes the next tap for the end of the drag
  await page.getByRole('heading', { name: /^فیلد‌های فرم/ }).tap();
}

test('of two people who change one type the second is told, whatever was read anew meanwhile', async ({
  page,
  browser,
  server,
}) => {
  await openType(page, 'builder', 'symposium');
  await page.getByLabel('شرح (اختیاری)').fill('برای متخصصان');

  const other = await browser.newPage();
  await openType(other, 'admin', 'symposium');
  await other.getByLabel('نام نوع').fill('نشست تخصصی');
  await button(other, 'ذخیره پیش‌نویس').tap();
  await expect(other.getByText('پیش‌نویس ذخیره شد.')).toBeVisible();

  // both read the type anew: a target is stored at once, and the connection comes back
  await tab(page, 'شمارش و قواعد').tap();
  await page.getByLabel('Derma').fill('x۳');
  await button(page, 'ذخیره').nth(1).tap();
  await expect(page.getByText(/^هدف .*Derma.* ۳ شد\.$/)).toBeVisible();
  await page.context().setOffline(true);
  await page.context().setOffline(false);
  await expect(page.getByLabel('شرح (اختیاری)')).toHaveValue('برای متخصصان');

  await button(page, 'ذخیره پیش‌نویس').tap();
  await expect(page.getByText(/تغییر‌های خود را دوباره اعمال کنید/)).toBeVisible();
  await expect(page.getByLabel('نام نوع')).toHaveValue('نشست تخصصی');
  await page.getByLabel('شرح (اختیاری)').fill('برای متخصصان');
  await button(page, 'ذخیره پیش‌نویس').tap();
  await expect(page.getByText(/تغییر‌های خود را دوباره اعمال کنید/)).toBeHidden();
  await expect(page.getByText('پیش‌نویس ذخیره شده')).toBeVisible();
  expect(server.company.definitions.drafts.find(({ code }) => code === 'symposium')?.spec).toMatchObject({
    name: 'نشست تخصصی',
    description: 'برای متخصصان',
  });

  // an unchanged page follows by itself
  await expect(other.getByText('پیش‌نویس ذخیره شده')).toBeVisible();
  await tab(other, 'شمارش و قواعد').tap();
  await button(other, 'ذخیره').first().tap();
  await expect(other.getByLabel('شرح (اختیاری)')).toHaveValue('برای متخصصان');
});

test('lost answers lose nothing and double nothing', async ({ page, server }) => {
  const { definitions } = server.company;
  await signIn(page, 'builder');
  await page.goto('/admin/types');
  await button(page, 'نوع تازه').tap();
  const sheet = dialog(page, 'نوع تازه');
  await sheet.getByRole('radio', { name: /^پشتیبانی/ }).tap();
  await sheet.getByLabel('نام نوع تازه').fill('درخواست بروشور');
  server.fault({ path: '/admin/types', method: 'POST', answer: 'lost', times: 1 });
  await sheet.getByRole('button', { name: 'ساختن پیش‌نویس' }).tap();
  await expect(page.getByLabel('نام نوع')).toHaveValue('درخواست بروشور');
  const made = () => definitions.drafts.filter(({ spec }) => spec.name === 'درخواست بروشور');
  expect(made()).toHaveLength(1);
  const code = made()[0]?.code;

  // stored, but its answer is lost and so is everything else for a moment
  await page.getByLabel('شرح (اختیاری)').fill('بروشور و کاتالوگ');
  server.fault({ path: `/admin/types/${code}`, method: 'PUT', answer: 'lost', times: 1 });
  server.fault({ path: `/admin/types/${code}`, method: 'GET', answer: 503, times: 3 });
  await button(page, 'ذخیره پیش‌نویس').tap();
  await expect(page.getByText('ذخیره نشد')).toBeVisible();
  await expect(page.getByLabel('شرح (اختیاری)')).toHaveValue('بروشور و کاتالوگ');
  server.clearFaults();
  await button(page, 'ذخیره پیش‌نویس').tap();
  await expect(page.getByText('پیش‌نویس ذخیره شده')).toBeVisible();
  await expect(page.getByText(/دوباره اعمال کنید/)).toBeHidden();

  // saved, but the saved type can't be read: the old one doesn't come back in its place
  await page.getByLabel('نام نوع').fill('بروشور');
  server.fault({ path: `/admin/types/${code}`, method: 'GET', answer: 500 });
  await button(page, 'ذخیره پیش‌نویس').tap();
  await expect(button(page, 'تلاش دوباره')).toBeVisible();
  await expect(page.getByLabel('نام نوع')).toBeHidden();
  server.clearFaults();
  await button(page, 'تلاش دوباره').tap();
  await expect(page.getByLabel('نام نوع')).toHaveValue('بروشور');

  server.fault({ path: `/admin/types/${code}/publish`, answer: 'lost', times: 1 });
  await button(page, 'انتشار نسخه ۱').tap();
  await dialog(page, 'انتشار نسخه ۱').getByRole('button', { name: 'انتشار نسخه ۱' }).tap();
  await expect(page.getByText('نسخه ۱ به کار می‌رود؛ هر تغییر نخست پیش‌نویس می‌شود.')).toBeVisible();
  await expect(page.getByText(/دوباره اعمال کنید/)).toBeHidden();
  expect(definitions.published.filter((type) => type.code === code)).toHaveLength(1);
});

test('a field that steps name can always be removed', async ({ page, server }) => {
  const saved = (code: string) => server.company.definitions.drafts.find((type) => type.code === code)?.spec;

  // one that an AI step fills is taken off the step
  await openType(page, 'builder', 'audit');
  await button(page, 'ویرایش «نام مسئول قفسه»').tap();
  await button(page, 'حذف این فیلد').tap();
  const question = dialog(page, 'حذف فیلد');
  await expect(
    question.getByText(/«فیلد‌هایی که پر می‌کند» در گام «گام هوش مصنوعی» آن را به کار می‌برد/),
  ).toBeVisible();
  await question.getByRole('button', { name: 'حذف' }).tap();
  await expect(button(page, 'ذخیره پیش‌نویس')).toBeDisabled();
  await tab(page, 'مراحل').tap();
  await button(page, 'f6').tap();
  await button(page, 'ذخیره پیش‌نویس').tap();
  await expect(page.getByText('پیش‌نویس ذخیره شده')).toBeVisible();
  expect(saved('audit')?.steps.at(-1)?.settings).toMatchObject({ fills: ['f5'] });

  // the approval of an event that is ticked off now forgets it by itself
  await page.goto('/admin/type/symposium');
  await tab(page, 'مراحل').tap();
  await page.getByRole('radio', { name: 'با تیک «انجام شد»' }).tap();
  await expect(page.getByText(/با این روش خاموش شدند/)).toBeVisible();
  await tab(page, 'فرم').tap();
  await button(page, 'ویرایش «هزینه پذیرایی»').tap();
  await page.getByRole('switch', { name: 'بازنشسته' }).tap();
  await button(page, 'اعمال').tap();
  await button(page, 'ذخیره پیش‌نویس').tap();
  await expect(page.getByText('پیش‌نویس ذخیره شده')).toBeVisible();
  expect(saved('symposium')?.steps.find(({ step }) => step === 'approval_before')).toMatchObject({
    on: false,
    settings: { budget_field: null },
  });
});

test('a type is retired and restored, its draft discarded, and nothing goes unasked', async ({
  page,
  server,
}) => {
  await openType(page, 'builder', 'sample');
  const name = page.getByLabel('نام نوع');
  await name.fill('نمونه');
  await button(page, 'بازنشسته کردن').tap();
  await expect(page.getByText(/نخست «ذخیره پیش‌نویس» را بزنید/)).toBeVisible();
  await page.getByRole('link', { name: /back$/ }).tap();
  await dialog(page, 'کنار گذاشتن تغییرات').getByRole('button', { name: 'انصراف' }).tap();
  await name.fill('درخواست نمونه دارو');

  await button(page, 'بازنشسته کردن').tap();
  await dialog(page, 'بازنشسته کردن این نوع').getByRole('button', { name: 'بازنشسته کردن' }).tap();
  await expect(page.getByText(/برای انتشار پیش‌نویس، نخست آن را برگردانید/)).toBeVisible();
  await expect(button(page, 'انتشار نسخه ۲')).toBeDisabled();
  await button(page, 'برگرداندن').tap();
  await expect(button(page, 'انتشار نسخه ۲')).toBeEnabled();

  await button(page, 'کنار گذاشتن پیش‌نویس').tap();
  await dialog(page, 'کنار گذاشتن پیش‌نویس').getByRole('button', { name: 'کنار گذاشتن' }).tap();
  await expect(page.getByText('نسخه ۱ به کار می‌رود؛ هر تغییر نخست پیش‌نویس می‌شود.')).toBeVisible();

  // a type that was never published goes with its draft, also when nobody hears of it
  await page.goto('/admin/types');
  await page.getByRole('link', { name: 'بازدید از کارخانه' }).tap();
  server.fault({ path: '/admin/types/tour/draft', answer: 'lost', times: 1 });
  await button(page, 'کنار گذاشتن پیش‌نویس').tap();
  await dialog(page, 'کنار گذاشتن پیش‌نویس').getByRole('button', { name: 'کنار گذاشتن' }).tap();
  await expect(page).toHaveURL('/admin/types');
  await expect(page.getByRole('link', { name: 'بازدید از کارخانه' })).toHaveCount(0);
});

test('an admin and a manager find locked what is not theirs', async ({ page, browser }) => {
  await openType(page, 'admin', 'symposium');
  await tab(page, 'مراحل').tap();
  await expect(page.getByText(/گام «انجام شد» را فقط سازنده نوع روشن یا خاموش می‌کند/)).toHaveCount(1);
  await expect(page.getByText('آنچه این تأیید می‌سنجد را سازنده نوع تنظیم می‌کند.')).toBeVisible();
  await expect(button(page, 'افزودن گام هوش مصنوعی')).toHaveCount(0);
  // the approval reads it, and an admin couldn't take it off there
  await tab(page, 'فرم').tap();
  await button(page, 'ویرایش «هزینه پذیرایی»').tap();
  await expect(dialog(page, 'ویرایش فیلد').getByLabel('نام فیلد')).toBeEditable();
  await expect(button(page, 'حذف این فیلد')).toHaveCount(0);

  const manager = await browser.newPage();
  await openType(manager, 'manager', 'sample');
  await expect(manager.getByText(/آنچه اینجا می‌بینید نسخه‌ای است که اکنون به کار می‌رود/)).toBeVisible();
  await expect(manager.getByLabel('نام نوع')).not.toBeEditable();
  await expect(button(manager, /^(افزودن فیلد|ذخیره|انتشار|بازنشسته کردن)/)).toHaveCount(0);
  await tab(manager, 'مراحل').tap();
  await expect(manager.getByRole('switch')).toHaveCount(0);
});

import type { Page } from '@playwright/test';
import { button, expect, signIn, test } from './fixtures';

const dialog = (page: Page) => page.getByRole('dialog');

async function openForms(page: Page, who: string) {
  await signIn(page, who);
  await page.goto('/admin/eval-forms');
  await expect(page.getByText('فرم ارزیابی ویزیت (همراهی سرپرست)')).toBeVisible();
}

test('an admin makes a form for a line that has none, tries it out and saves it', async ({
  page,
  server,
}) => {
  await openForms(page, 'admin');
  await button(page, 'فرم تازه').tap();
  const create = button(page, 'ساخت فرم');
  await expect(create).toBeEnabled();

  // a line that has a form leads to that one, after a question about what was typed
  await button(page, /^لاین/).tap();
  await dialog(page).getByRole('button', { name: /CNS/ }).tap();
  await expect(page.getByText('برای این لاین و نوع مشتری فرم «فرم ویزیت متخصصان اعصاب» هست.')).toBeVisible();
  await expect(create).toBeDisabled();
  await button(page, 'ویرایش همان فرم').tap();
  await dialog(page).getByRole('button', { name: 'انصراف' }).tap();

  await page.getByRole('tab', { name: 'بیمارستان و مرکز' }).tap();
  await page.getByLabel('عنوان').fill('فرم بازدید بیمارستان');
  await button(page, 'حذف بعد').first().tap();
  await expect(page.getByText('جمع وزن‌ها باید ۱۰۰ باشد (اکنون ۸۰).')).toBeVisible();
  await button(page, 'تقسیم مساوی وزن‌ها').tap();
  await expect(page.getByLabel('وزن').last()).toHaveValue('۳۳٫۳۴');
  await page.getByLabel('معیار ۱').first().fill('شناخت بخش‌ها');

  await page.getByRole('tab', { name: /^پیش‌نمایش/ }).tap();
  await expect(page.getByRole('radiogroup')).toHaveCount(9);
  for (const criterion of await page.getByRole('radiogroup').all())
    await criterion.getByRole('radio', { name: '۵: عالی' }).tap();
  await expect(page.getByText('۱۰۰ / ۱۰۰')).toBeVisible();
  await create.tap();
  await expect(page.getByText('فرم ساخته شد.')).toBeVisible();
  await expect(page.getByText('فرم بازدید بیمارستان')).toBeVisible();
  const made = server.company.evalForms.at(-1);
  expect(made).toMatchObject({ ctype: 'center', line: 'CNS' });
  const keys = made?.versions[0]?.spec.dims.flatMap(({ key, criteria }) => [
    key,
    ...criteria.map((c) => c.key),
  ]);
  expect(new Set(keys).size).toBe(12);
});

test('an admin saves a new version, hides scores and retires a form; a manager sees it all and changes nothing', async ({
  page,
  browser,
  server,
}) => {
  await openForms(page, 'admin');
  const edit = button(page, 'ویرایش (نسخه تازه)').first();
  await edit.tap();
  await page.getByLabel('وزن').first().fill('۲۵٫۵');
  await expect(page.getByText('جمع وزن‌ها باید ۱۰۰ باشد (اکنون ۱۰۵٫۵).')).toBeVisible();
  await page.getByLabel('وزن').last().fill('9,5');
  await button(page, 'افزودن معیار').first().tap();
  await page.getByLabel('معیار ۳').first().fill('مرور آخرین گزارش');
  // what a colleague has changed meanwhile goes along
  const levels: [number, string][] = [
    [70, 'خوب'],
    [0, 'ضعیف'],
  ];
  const versions = server.company.evalForms.find(({ versions: { length } }) => length === 3)?.versions;
  const last = versions?.at(-1);
  if (last)
    versions?.push({
      ...last,
      id: last.id + 1000,
      version: last.version + 1,
      spec: { ...last.spec, levels },
    });
  await button(page, 'ذخیره نسخه تازه').tap();
  await expect(page.getByText('نسخه ۶ فرم ذخیره شد.')).toBeVisible();
  expect(versions?.at(-1)).toMatchObject({ version: 6, spec: { levels } });

  await button(page, 'نسخه‌ها (۵)').tap();
  await button(page, /نسخه فعلی/).tap();
  for (const change of [
    'وزن «آمادگی پیش از ویزیت» از ۲۰ به ۲۵٫۵ رسید.',
    'معیار «مرور آخرین گزارش» به «آمادگی پیش از ویزیت» اضافه شد.',
    'وزن «پیگیری» از ۱۵ به ۹٫۵ رسید.',
  ])
    await expect(dialog(page).getByText(change)).toBeVisible();
  await dialog(page).getByRole('button', { name: 'بستن' }).tap();

  // the last tap counts, also when the first answer takes longer
  server.fault({ path: '/admin/settings/coaching', delay: 1000, times: 1 });
  const sees = page.getByRole('switch', { name: 'مدرپ امتیاز ارزیابی خود را ببیند' });
  for (const on of [false, true, false]) {
    await sees.tap();
    await expect(sees).toBeChecked({ checked: on });
  }
  await expect(page.getByText('امتیاز‌ها از مدرپ‌ها پنهان شد.')).toBeVisible();
  await button(page, 'کنار گذاشتن').first().tap();
  await dialog(page).getByRole('button', { name: 'کنار گذاشتن' }).tap();
  await expect(page.getByText('فرم کنار گذاشته شد.')).toBeVisible();
  await expect(page.getByText('فرم ویزیت متخصصان اعصاب')).toBeHidden();
  expect(server.company.settings.repSeesScores).toBe(false);

  const manager = await browser.newPage();
  await openForms(manager, 'manager');
  await expect(manager.getByText('خاموش', { exact: true })).toBeVisible();
  await expect(button(manager, /ویرایش|کنار گذاشتن|فرم تازه/)).toHaveCount(0);
  await button(manager, 'پیش‌نمایش').first().tap();
  await expect(manager.getByText('مرور آخرین گزارش')).toBeVisible();
  await expect(manager.getByText(/نسخه ۶ \|\s+پیش‌نمایش/)).toBeVisible();
  await button(manager, 'بستن').tap();
  await expect(manager).toHaveURL('/admin/eval-forms');
});

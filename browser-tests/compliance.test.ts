import { expect, signIn, test } from './fixtures';

test('an old adverse event stands first, is referred, and the counts follow', async ({ page, server }) => {
  const flagged = () => server.company.visits.filter(({ compliance_status }) => compliance_status === 'flag');
  const before = flagged().length;
  await signIn(page, 'manager');
  await page.goto('/admin/compliance');
  const first = page.getByRole('link', { name: /دکتر/ }).first();
  await expect(first).toContainText('بیش از ۲۴ ساعت گذشته؛ گزارش به PV/QA فوری است');
  // what came later isn't urgent yet
  await expect(page.getByRole('link', { name: /دکتر/ }).last()).not.toContainText('فوری');
  await page.getByRole('button', { name: 'ارجاع به واحد پزشکی / PV' }).first().tap();
  await page.getByRole('button', { name: 'ثبت ارجاع' }).tap();
  await page.getByRole('tab', { name: 'ارجاع به واحد پزشکی ۲' }).waitFor();
  expect(flagged()).toHaveLength(before - 1);
});

import type { Page } from '@playwright/test';
import type { DevServer } from '../dev-server/server';
import { expect } from './fixtures';

/** A double visit with `manager` that waits: one that can be evaluated, and has no draft. */
export function waitingDouble({ company }: DevServer): number {
  const found = company.visits.find(
    ({ id, double_status, double_with, ctype }) =>
      double_status === 'pending' &&
      double_with === 102 &&
      ctype === 'doctor' &&
      !company.evaluations.some(({ visit_id }) => visit_id === id),
  );
  if (!found) throw new Error('no double visit waits');
  return found.id;
}

/** Gives every criterion of the form 4 of 5 points. */
export async function scoreAll(page: Page) {
  await expect(page.getByRole('radiogroup')).toHaveCount(11);
  for (const criterion of await page.getByRole('radiogroup').all())
    await criterion.getByRole('radio', { name: '۴: خوب' }).tap();
}

/** Opens its evaluation, and begins with the goal. */
export const evaluate = async (page: Page, server: DevServer) => {
  await page.goto(`/visit/${waitingDouble(server)}?eval=1`);
  await page.getByLabel('هدف ویزیت').fill('گرفتن تعهد');
};

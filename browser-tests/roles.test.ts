import { expect, test, typeSignIn } from './fixtures';

const areas = [
  { who: 'rep', address: '/rep', tabs: ['امروز', 'مشتریان', 'ثبت ویزیت', 'تقویم', 'بیشتر'] },
  { who: 'manager', address: '/admin', tabs: ['تیم', 'صف تأیید', 'برنامه تیم', 'مشتریان', 'بیشتر'] },
  { who: 'field', address: '/admin', tabs: ['تیم', 'صف تأیید', 'برنامه تیم', 'مشتریان', 'بیشتر'] },
  { who: 'admin', address: '/admin', tabs: ['تیم', 'صف تأیید', 'برنامه تیم', 'مشتریان', 'بیشتر'] },
];

for (const { who, address, tabs } of areas)
  test(`${who} signs in and lands in the right area`, async ({ page }) => {
    await typeSignIn(page, who);
    await expect(page).toHaveURL(address);
    // the tabs of the bar have addresses, those within a page haven't
    const bar = page.locator('a[role=tab]');
    await expect(bar).toHaveCount(tabs.length);
    // from right to left, each tab begins before the one that follows it
    let edge = Number.POSITIVE_INFINITY;
    for (const [at, name] of tabs.entries()) {
      await expect(bar.nth(at)).toContainText(name);
      const box = await bar.nth(at).boundingBox();
      expect(box?.x).toBeLessThan(edge);
      edge = box?.x ?? edge;
    }
  });

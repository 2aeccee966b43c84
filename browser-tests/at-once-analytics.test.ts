import { button, expect, sheet } from './fixtures';
import { atOnce } from './twoAtOnce';

atOnce([
  {
    what: 'weights of the ranking that a colleague has set are told first',
    who: ['admin', 'admin'],
    begin: async (page) => {
      await page.goto('/bi?period=last');
      await button(page, 'تنظیم وزن‌ها').tap();
      await page.getByLabel('وزن ویزیت در برابر هدف').fill('۰');
      await page.getByLabel('وزن پوشش پزشکان هدف').fill('55.25');
    },
    meanwhile: (other) =>
      other('PUT', '/admin/bi/weights', {
        weights: { visits: 10, coverage: 45.25, messages: 14.75, double: 10, rx: 12.5, market: 7.5 },
      }),
    end: async (page, server) => {
      await button(page, 'ذخیره وزن‌ها').tap();
      // where they can be compared with the user's own
      await expect(sheet(page).getByText(/ثبت کرده است: وزن‌ها \(ویزیت در برابر هدف ۱۰،/)).toBeVisible();
      expect(server.arrived('/admin/bi/weights')).toHaveLength(1);
      await button(page, 'ذخیره وزن‌ها').tap();
      await page.getByText('وزن‌ها ذخیره شد.').waitFor();
    },
  },
]);

import type { Page } from '@playwright/test';
import type { OrgData } from '../src/organisation/lines/LinesData';
import type { RepPageData } from '../src/organisation/rep/RepPageData';
import { changeOf, formOf, type RepForm } from '../src/organisation/rep/repForm';
import { button, expect, personBy, sheet, yes } from './fixtures';
import { atOnce, type Colleague } from './twoAtOnce';

/** Saves another manager's changes of a rep, as his app would. */
async function changeRep(other: Colleague, id: string, typed: Partial<RepForm>) {
  const { r } = await other<RepPageData>('GET', `/admin/reps/${id}`);
  await other('PATCH', `/admin/reps/${id}`, changeOf(r, { ...formOf(r), ...typed }));
}

const openRep = async (page: Page, id: string) => {
  await page.goto(`/admin/rep/${id}`);
  await button(page, 'اهداف و تنظیمات').tap();
};

const message = /^در بیماران دیابتی/;

atOnce([
  {
    what: 'a dismissed rep stays dismissed, and in his new line, when another field is saved',
    who: ['manager', 'admin'],
    begin: async (page, server) => {
      await openRep(page, personBy(server, 'rep3').id);
      await page.getByLabel('استان').fill('قم');
    },
    meanwhile: (other, server) =>
      changeRep(other, personBy(server, 'rep3').id, { active: false, line: 'Derma', t_nf: '۹' }),
    end: async (page, server) => {
      await yes(page, 'ذخیره');
      await expect(page.getByText('تغییرات ذخیره شد.')).toBeVisible();
      const { region, active, line, targets } = personBy(server, 'rep3');
      expect([region, active, line?.name, targets.t_nf]).toEqual(['قم', false, 'Derma', 9]);
    },
  },
  {
    what: 'what both have changed of a rep is told first, and the second word counts',
    who: ['manager', 'admin'],
    begin: async (page, server) => {
      await openRep(page, personBy(server, 'rep3').id);
      await page.getByLabel('ظرفیت ماهانه ویزیت').fill('95');
    },
    meanwhile: (other, server) => changeRep(other, personBy(server, 'rep3').id, { t_visits: '۱۲۵' }),
    end: async (page, server) => {
      const { targets } = personBy(server, 'rep3');
      await yes(page, 'ذخیره');
      await expect(page.getByText(/ثبت کرده است: .*ظرفیت ماهانه ویزیت: ۱۲۵/)).toBeVisible();
      expect(targets.t_visits).toBe(125);
      await yes(page, 'ذخیره');
      await expect(page.getByText('تغییرات ذخیره شد.')).toBeVisible();
      expect(personBy(server, 'rep3').targets.t_visits).toBe(95);
    },
  },
  {
    what: 'a neglected doctor whom the rep has planned himself is planned once',
    who: ['manager', 'admin'],
    begin: async (page, server) => {
      await page.goto(`/admin/rep/${personBy(server, 'rep').id}`);
      await page.getByRole('tab', { name: /عقب‌افتاده/ }).tap();
      await button(page, 'افزودن به برنامه').first().tap();
    },
    meanwhile: async (other, server) => {
      const rep = personBy(server, 'rep').id;
      const { plan, next_day: date } = await other<RepPageData>('GET', `/admin/reps/${rep}`);
      await other('POST', '/plans', { date, kind: 'visit', customer: `doctor:${plan?.[0]?.id}`, rep });
    },
    end: async (page, { company }) => {
      const before = company.plans.length;
      await yes(page, 'افزودن به برنامه');
      await expect(page.getByText('در برنامه آن روز هست؛ دوباره اضافه نشد.')).toBeVisible();
      expect(company.plans).toHaveLength(before);
    },
  },
  {
    what: 'a line keeps its new name when its unit is changed',
    who: ['admin', 'admin'],
    begin: async (page) => {
      await page.goto('/admin/lines');
      await button(page, 'نام و واحد').nth(1).tap();
      await sheet(page).getByLabel('واحد').fill('مطب');
    },
    meanwhile: (other, { company }) =>
      other('PUT', '/admin/lines/2', { name: 'Neuro', unit: company.lines[1]?.unit ?? '' }),
    end: async (page, { company }) => {
      await yes(page, 'ذخیره');
      await expect(page.getByText('لاین «Neuro» ذخیره شد.')).toBeVisible();
      expect(company.lines[1]).toMatchObject({ name: 'Neuro', unit: 'مطب' });
    },
  },
  {
    what: 'a manager keeps the line that he was given when another is added',
    who: ['admin', 'admin'],
    begin: async (page) => {
      await page.goto('/admin/lines');
      await button(page, 'لاین‌ها').first().tap();
      await sheet(page).getByRole('button', { name: 'Derma' }).tap();
    },
    meanwhile: async (other) => {
      const { managers } = await other<OrgData>('GET', '/admin/org');
      const held = managers[0]?.lines?.map(({ id }) => id) ?? [];
      await other('PATCH', `/admin/managers/${managers[0]?.id}`, { lines: [...held, 4] });
    },
    end: async (page, { company }) => {
      const first = company.people.find(({ role }) => role === 'manager');
      const before = first?.leads.map(({ name }) => name) ?? [];
      await yes(page, 'ذخیره');
      await expect(page.getByRole('dialog')).toHaveCount(0);
      expect(first?.leads.map(({ name }) => name)).toEqual([...before, 'Derma']);
    },
  },
  {
    what: 'visits of one grade leave those of the others',
    who: ['manager', 'admin'],
    begin: async (page) => {
      await page.goto('/admin/line/1');
      await page.getByLabel('A', { exact: true }).fill('2.5');
    },
    meanwhile: (other) => other('PUT', '/admin/lines/1/settings', { visits: { KOL: 5, B: 1 } }),
    end: async (page, { company }) => {
      await button(page, 'ذخیره').nth(1).tap();
      await expect(page.getByText('عدد‌های لاین ذخیره شد.')).toBeVisible();
      expect(company.lines[0]?.visits).toEqual({ KOL: 5, A: 2.5, B: 1 });
    },
  },
  {
    what: 'typed visits stay in view when an admin locks them',
    who: ['manager', 'admin'],
    begin: async (page) => {
      await page.goto('/admin/line/1');
      await page.getByLabel('A', { exact: true }).fill('2.5');
    },
    meanwhile: (other) => other('PUT', '/admin/lines/1/settings', { visits_lock: true }),
    end: async (page) => {
      await button(page, 'ذخیره').nth(1).tap();
      await expect(page.getByText(/آنچه نوشته بودید ذخیره نشد/)).toBeVisible();
      await expect(page.getByLabel('A', { exact: true })).toHaveValue('۲٫۵');
      await button(page, 'کنار گذاشتن').tap();
      await expect(page.getByLabel('A', { exact: true })).toHaveValue('');
    },
  },
  {
    what: 'typed numbers stay when an admin takes the whole line away',
    who: ['manager', 'admin'],
    begin: async (page) => {
      await page.goto('/admin/line/1');
      await page.getByLabel('ظرفیت ماهانه ویزیت').fill('95');
      await page.getByLabel('A', { exact: true }).fill('2.5');
    },
    meanwhile: async (other) => {
      const { managers } = await other<OrgData>('GET', '/admin/org');
      const held = managers.find(({ username }) => username === 'manager');
      const lines = held?.lines?.flatMap(({ id }) => (id === 1 ? [] : id));
      await other('PATCH', `/admin/managers/${held?.id}`, { lines });
    },
    end: async (page) => {
      await button(page, 'ذخیره').first().tap();
      await expect(page.getByText(/^این لاین دیگر به شما سپرده نیست/)).toBeVisible();
      await expect(page.getByLabel('ظرفیت ماهانه ویزیت')).toHaveValue('۹۵');
      await expect(page.getByLabel('A', { exact: true })).toHaveValue('۲٫۵');
      await button(page, 'کنار گذاشتن').tap();
      await expect(page.getByLabel('ظرفیت ماهانه ویزیت')).toHaveCount(0);
    },
  },
  {
    what: 'a message keeps its new text when its category is changed',
    who: ['manager', 'admin'],
    begin: async (page) => {
      await page.goto('/admin/products');
      await page.getByText(message).waitFor();
      await button(page, 'ویرایش').nth(1).tap();
      await expect(sheet(page).getByLabel('متن')).toHaveValue(message);
      await button(page, /^دسته پیام/).tap();
      await sheet(page).getByRole('button').nth(2).tap();
    },
    meanwhile: (other, { company }) => {
      const { id, product, type, category } = company.productMessages.find(({ text }) =>
        message.test(text),
      ) as never;
      return other('POST', '/admin/messages', {
        id,
        product,
        type,
        category: category || null,
        text: 'تازه',
      });
    },
    end: async (page, { company }) => {
      await yes(page, 'ذخیره نسخه جدید');
      await expect(page.getByRole('dialog')).toHaveCount(0);
      const saved = company.productMessages.filter(({ text }) => text === 'تازه');
      expect(saved).toHaveLength(1);
      expect(saved[0]?.version).toBeGreaterThan(2);
    },
  },
]);

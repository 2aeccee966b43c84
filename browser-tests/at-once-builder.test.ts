import type { TypeDetail } from '@/builder/TypeDetail';
import type { DevServer } from '../dev-server/server';
import { button, expect, yes } from './fixtures';
import { type AtOnce, atOnce } from './twoAtOnce';

const draftOf = ({ company }: DevServer, code: string) =>
  company.definitions.drafts.find((type) => type.code === code);

/** A builder has been asked whether the draft of a type shall go, and says yes after a colleague has been there. */
const discarding = (code: string, row: Pick<AtOnce, 'what' | 'meanwhile' | 'end'>): AtOnce => ({
  ...row,
  who: ['builder', 'admin'],
  begin: async (page, server) => {
    await page.goto('/admin/types');
    await page.getByText(draftOf(server, code)?.name ?? '').tap();
    await button(page, 'کنار گذاشتن پیش‌نویس').tap();
  },
  end: async (page, server) => {
    await yes(page, 'کنار گذاشتن');
    await row.end(page, server);
  },
});

atOnce([
  {
    what: 'a target that a colleague has just set is told before another takes its place',
    who: ['builder', 'admin'],
    begin: async (page) => {
      await page.goto('/admin/type/symposium');
      await page.getByRole('tab', { name: 'شمارش و قواعد' }).tap();
      await page.getByLabel('Cardio').fill('۵');
    },
    meanwhile: (admin) => admin('PUT', '/admin/types/symposium/target', { line: 'Cardio', target: 8 }),
    end: async (page, { company }) => {
      const save = button(page, 'ذخیره').first();
      await save.tap();
      await expect(page.getByText(/ثبت کرده است: هدف .*Cardio.*: ۸/)).toBeVisible();
      expect(company.definitions.targets.symposium?.Cardio).toBe(8);
      await save.tap();
      await expect.poll(() => company.definitions.targets.symposium?.Cardio).toBe(5);
    },
  },
  discarding('sample', {
    what: 'a draft isn’t discarded with what a colleague has saved in it since',
    meanwhile: async (admin) => {
      const { draft, rev } = await admin<TypeDetail>('GET', '/admin/types/sample');
      await admin('PUT', '/admin/types/sample', { spec: { ...draft, name: 'نمونه تازه' }, rev });
    },
    end: async (page, server) => {
      await expect(
        page.getByText(/^همکار شما این پیش‌نویس را در این میان تغییر داده است/).last(),
      ).toBeVisible();
      await expect(page.getByLabel('نام نوع')).toHaveValue('نمونه تازه');
      expect(draftOf(server, 'sample')?.spec.name).toBe('نمونه تازه');
      // he has seen it now
      await button(page, 'کنار گذاشتن پیش‌نویس').tap();
      await yes(page, 'کنار گذاشتن');
      await expect.poll(() => draftOf(server, 'sample')).toBeUndefined();
    },
  }),
  discarding('sample', {
    what: 'a draft that a colleague was quicker to discard is gone for both',
    meanwhile: (admin) => admin('DELETE', '/admin/types/sample/draft'),
    end: async (page) => {
      await expect(page.getByText(/^همکار شما زودتر این پیش‌نویس را/)).toBeVisible();
      await expect(page.getByText('بدون تغییر')).toBeVisible();
    },
  }),
  discarding('tour', {
    what: 'who discards a type that a colleague has discarded is back in the list',
    meanwhile: (admin) => admin('DELETE', '/admin/types/tour/draft'),
    end: async (page) => {
      await expect(page.getByText('همکار شما زودتر این نوع را کنار گذاشته است.')).toBeVisible();
      await expect(page).toHaveURL(/\/admin\/types$/);
      await expect(page.getByText('بازدید از کارخانه')).toBeHidden();
    },
  }),
]);

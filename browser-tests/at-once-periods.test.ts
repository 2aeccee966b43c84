import type { Page } from '@playwright/test';
import { addDays, isoDay, localStampSeconds } from '@/core/format';
import type { PeriodSelection } from '@/periods/model';
import type { DevServer } from '../dev-server/server';
import { button, expect, personBy, sheet, yes } from './fixtures';
import { atOnce, type Colleague } from './twoAtOnce';

const PERIOD = 2;

function selection(server: DevServer) {
  const { id } = personBy(server, 'rep2');
  const one = server.company.selections.find(
    ({ rep_id, period_id }) => rep_id === id && period_id === PERIOD,
  );
  if (!one) throw new Error('rep2 has chosen nobody');
  return one;
}

/** It waits for the manager, beyond the capacity. */
function submitted(server: DevServer) {
  const one = selection(server);
  Object.assign(one, { status: 'submitted', submitted_at: localStampSeconds(Date.now() - 600_000) });
  return one;
}

/** The rep takes the choice back, puts another doctor into it and sends it again. */
async function sendOther(rep: Colleague, server: DevServer) {
  await rep('POST', `/period/${PERIOD}/withdraw`);
  const { doctors, suggestions } = await rep<PeriodSelection>('GET', `/period?pid=${PERIOD}`);
  await rep('POST', `/period/${PERIOD}/doctors`, {
    add: [suggestions[0]?.cid],
    remove: [],
    reason: '',
  });
  await rep('POST', `/period/${PERIOD}/doctors`, {
    add: [],
    remove: [doctors[0]?.cid],
    reason: '',
  });
  await rep('POST', `/period/${PERIOD}/submit`);
  expect(selection(server).status).toBe('submitted');
}

function radOf({ customers }: DevServer['company']) {
  const rad = customers.find(({ type, id }) => type === 'doctor' && id === 10);
  if (!rad) throw new Error('where is he?');
  return rad;
}

/** A round is open, and the rep has tapped a grade in it. */
async function gradeInRound(page: Page, { company }: DevServer) {
  const [start, end] = [addDays(isoDay(), -1), addDays(isoDay(), 5)];
  const round = { id: 99, title: 'زمستان', line: '', start, end, by: 'مدیر' };
  company.rounds.push({ ...round, closed_at: null, graded: new Set() });
  await page.goto('/grading');
  await button(page, /کیوان راد/).tap();
  await sheet(page).getByLabel('C', { exact: true }).first().tap();
}

const told = (page: Page) => page.getByText(/^این مورد در این میان تغییر کرده است/);

const save = async (page: Page) => {
  await button(page, 'ذخیره قواعد').tap();
  await yes(page, 'ذخیره');
};

atOnce([
  {
    what: 'doctors whom a manager has never seen aren’t approved on their page',
    who: ['manager', 'rep2'],
    begin: async (page, server) => {
      await page.goto(`/selection/${submitted(server).id}`);
      await button(page, 'تأیید').tap();
      await expect(sheet(page).getByText(/بیش از ظرفیت/)).toBeVisible();
    },
    meanwhile: sendOther,
    end: async (page, server) => {
      await yes(page, 'تأیید');
      await expect(told(page)).toBeVisible();
      expect(selection(server).status).toBe('submitted');
      await expect(page.getByRole('dialog')).toHaveCount(0);
      // he has them before him now
      await button(page, 'تأیید').tap();
      await yes(page, 'تأیید');
      await expect.poll(() => selection(server).status).toBe('approved');
    },
  },
  {
    what: 'the note that a manager types on their page stays when a colleague decides',
    who: ['manager', 'rep2'],
    begin: async (page, server) => {
      await page.goto(`/selection/${submitted(server).id}`);
      await button(page, 'برگشت برای اصلاح').tap();
      await page.getByPlaceholder('چه چیزی اصلاح شود؟ (الزامی)').fill('دو پزشک کم است');
    },
    meanwhile: async (_, server) => Object.assign(selection(server), { status: 'approved' }),
    end: async (page) => {
      await button(page, 'ثبت برگشت برای اصلاح').tap();
      await expect(page.getByText(/^این مورد دیگر منتظر تصمیم شما نیست/)).toBeVisible();
      await expect(page.getByText('دو پزشک کم است')).toBeVisible();
      await button(page, 'بستن').tap();
      await expect(page.getByText('بررسی و تصمیم')).toBeHidden();
    },
  },
  {
    what: 'nor are they sent back from the approvals queue',
    who: ['manager', 'rep2'],
    begin: async (page, server) => {
      for (const one of server.company.selections) if (one.status === 'submitted') one.status = 'draft';
      submitted(server);
      await page.goto('/admin/approvals');
      await page.getByRole('tab', { name: /^پزشکان دوره/ }).tap();
      await button(page, 'برگشت برای اصلاح').tap();
      await page.getByPlaceholder('چه چیزی اصلاح شود؟ (الزامی)').fill('کم است');
    },
    meanwhile: sendOther,
    end: async (page, server) => {
      await button(page, 'ثبت برگشت برای اصلاح').tap();
      await expect(told(page)).toBeVisible();
      expect(selection(server).status).toBe('submitted');
      await expect(page.getByPlaceholder('چه چیزی اصلاح شود؟ (الزامی)')).toHaveValue('کم است');
    },
  },
  {
    what: 'in a round that has ended meanwhile only what differs is asked for',
    who: ['rep', 'manager'],
    begin: gradeInRound,
    meanwhile: async (_, { company }) => {
      for (const round of company.rounds) round.closed_at = localStampSeconds(Date.now());
    },
    end: async (page, { company }) => {
      await yes(page, 'ثبت');
      await expect(page.getByText('درخواست تغییر گرید برای مدیر ارسال شد.')).toBeVisible();
      expect(company.records.at(-1)?.grading).toMatchObject([{ grade: 'C' }]);
      await expect(button(page, /کیوان راد.*منتظر تأیید مدیر/)).toBeVisible();
    },
  },
  {
    what: 'a grade that was given in an open round leaves what the manager has set beside it',
    who: ['rep', 'manager'],
    begin: gradeInRound,
    meanwhile: async (_, { company }) => {
      const { grades } = radOf(company);
      Object.assign(grades, { پرسیلا: { ...grades.پرسیلا, grade: 'B+', kol: true } });
    },
    end: async (page, { company }) => {
      await yes(page, 'ثبت');
      await expect(page.getByText('گرید دکتر کیوان راد ثبت شد.')).toBeVisible();
      expect(radOf(company).grades).toMatchObject({
        کاردیوزل: { grade: 'C', kol: false },
        پرسیلا: { grade: 'B+', kol: true },
      });
    },
  },
  {
    what: 'the grade rules keep what two people have changed',
    who: ['admin', 'builder'],
    begin: async (page) => {
      await page.goto('/admin/grade-rules');
      await page.getByLabel('A', { exact: true }).first().fill('5');
    },
    meanwhile: async (_, { company }) => {
      company.gradeRules = { ...company.gradeRules, overall: 'best' };
    },
    end: async (page, { company }) => {
      await save(page);
      await expect(page.getByText('قواعد گرید ذخیره شد.')).toBeVisible();
      expect(company.gradeRules).toMatchObject({ overall: 'best', per_month: { A: 5 } });
      await expect(page.getByRole('tab', { name: 'همه محصولات' })).toHaveAttribute('aria-selected', 'true');
      // the own number is no colleague's
      await page.getByLabel('A', { exact: true }).first().fill('6');
      await save(page);
      await expect.poll(() => company.gradeRules.per_month.A).toBe(6);
      // the page has read them again: from here on a colleague's number is news
      await expect(page.getByLabel('A', { exact: true }).first()).toBeEditable();
      company.gradeRules = { ...company.gradeRules, per_month: { ...company.gradeRules.per_month, A: 2 } };
      await page.getByLabel('A', { exact: true }).first().fill('7');
      await save(page);
      await expect(page.getByText(/همکار شما .* ویزیت در ماه .*A.*: ۲/)).toBeVisible();
      expect(company.gradeRules.per_month.A).toBe(2);
      await save(page);
      await expect.poll(() => company.gradeRules.per_month.A).toBe(7);
    },
  },
  {
    what: 'a period keeps what two people have changed, and the second hears of the same field',
    who: ['admin', 'builder'],
    begin: async (page) => {
      await page.goto('/admin/periods');
      await button(page, 'ویرایش').first().tap();
      await sheet(page).getByLabel('عنوان').fill('نام تازه');
    },
    meanwhile: async (_, { company }) => {
      for (const period of company.periods) Object.assign(period, { max_doctors: 177, title: 'نام همکار' });
    },
    end: async (page, { company }) => {
      const mine = () => company.periods.filter(({ title }) => title === 'نام تازه');
      await button(page, 'ذخیره تغییرات').tap();
      await expect(page.getByText(/همکار شما .* عنوان: نام همکار/)).toBeVisible();
      expect(mine()).toEqual([]);
      await button(page, 'ذخیره تغییرات').tap();
      await expect(page.getByText('تغییرات دوره ذخیره شد.')).toBeVisible();
      expect(mine()).toMatchObject([{ max_doctors: 177 }]);
    },
  },
]);

import type { Page } from '@playwright/test';
import type { AnalysesPage } from '@/review/AnalysisOffer';
import type { DevServer } from '../dev-server/server';
import { button, expect, sheet, yes } from './fixtures';
import { atOnce } from './twoAtOnce';
import { evaluate, scoreAll, waitingDouble } from './waitingDouble';

/** A visit of `rep` with a report of his own, which the AI has read. */
function visitIn({ company }: DevServer) {
  const found = company.visits.find(({ analysis, summary, cid }) => analysis && summary && cid === 5);
  if (!found) throw new Error('no visit waits');
  return found;
}

const correct = async (page: Page, server: DevServer) => {
  await page.goto(`/visit/${visitIn(server).id}`);
  await button(page, 'ویرایش').tap();
};

const changeAnalysis = async (page: Page, server: DevServer) => {
  await page.goto(`/rep/analysis?visit=${visitIn(server).id}`);
  await button(page, /^پیگیری‌ها/).tap();
  await page.getByPlaceholder('اقدام').first().fill('بردن مقاله');
};

const goalStays = async (page: Page) => {
  await button(page, 'پیش‌نویس').tap();
  await page.getByText(/^این دابل ویزیت دیگر منتظر ارزیابی شما نیست/).waitFor();
  await expect(page.getByLabel('هدف ویزیت')).toHaveValue('گرفتن تعهد');
  await expect(button(page, 'پیش‌نویس')).toBeDisabled();
  await button(page, 'بستن').tap();
  await yes(page, 'کنار گذاشتن');
  await expect(page.getByLabel('هدف ویزیت')).toBeHidden();
};

atOnce([
  {
    what: 'a correction leaves the products, messages and texts that another phone has corrected',
    who: ['rep', 'rep'],
    async begin(page, server) {
      await correct(page, server);
      await sheet(page).getByRole('button', { name: 'کاردیوزل', exact: true }).tap();
      await sheet(page).getByLabel('متن گزارش').fill('گزارش تازه');
    },
    meanwhile: (other, server) =>
      other('PATCH', `/visits/${visitIn(server).id}`, { products: ['پرسیلا'], summary: 'خلاصه گوشی دیگر' }),
    async end(page, server) {
      const visit = visitIn(server);
      await button(page, 'ذخیره تغییرات').tap();
      await expect(page.getByRole('dialog')).toBeHidden();
      expect(visit).toMatchObject({
        products: ['پرسیلا', 'کاردیوزل'],
        summary: 'خلاصه گوشی دیگر',
        transcript: 'گزارش تازه',
      });
    },
  },
  {
    what: 'a text that was corrected on two phones is told, and then the second one has the last word',
    who: ['rep', 'rep'],
    async begin(page, server) {
      await correct(page, server);
      await sheet(page).getByLabel('خلاصه').fill('خلاصه این گوشی');
    },
    meanwhile: (other, server) =>
      other('PATCH', `/visits/${visitIn(server).id}`, { summary: 'خلاصه گوشی دیگر' }),
    async end(page, server) {
      const visit = visitIn(server);
      await button(page, 'ذخیره تغییرات').tap();
      await page.getByText(/خلاصه: خلاصه گوشی دیگر\. اگر دوباره ذخیره کنید/).waitFor();
      expect(visit.summary).toBe('خلاصه گوشی دیگر');
      await button(page, 'ذخیره تغییرات').tap();
      await expect(page.getByRole('dialog')).toBeHidden();
      expect(visit.summary).toBe('خلاصه این گوشی');
    },
  },
  {
    what: 'a changed analysis is confirmed for the visit as another phone has corrected it',
    who: ['rep', 'rep'],
    begin: changeAnalysis,
    meanwhile: (other, server) =>
      other('PATCH', `/visits/${visitIn(server).id}`, { products: ['پرسیلا'], summary: 'خلاصه گوشی دیگر' }),
    async end(page, server) {
      const visit = visitIn(server);
      await button(page, 'تأیید و ثبت').tap();
      await page.getByText('تحلیل تأیید و در ویزیت ثبت شد.').waitFor();
      expect(visit).toMatchObject({ products: ['پرسیلا'], summary: 'خلاصه گوشی دیگر' });
      expect(server.company.followups.filter(({ visit_id }) => visit_id === visit.id)).toContainEqual(
        expect.objectContaining({ action: 'بردن مقاله' }),
      );
    },
  },
  {
    what: 'what was changed in an analysis isn’t recorded with a newer one, which nobody has read',
    who: ['rep', 'rep'],
    begin: changeAnalysis,
    meanwhile: async (_, server) =>
      Object.assign(visitIn(server).analysis ?? {}, { closes_at: '2099-01-01T10:00:00' }),
    async end(page, server) {
      await button(page, 'تأیید و ثبت').tap();
      await page.getByText(/^گزارش در این میان دوباره تحلیل شده است و این فرم/).waitFor();
      await expect(page.getByPlaceholder('اقدام').first()).toHaveValue('بردن مقاله');
      expect(visitIn(server).analysis?.status).toBe('ready');
    },
  },
  {
    what: 'a changed analysis that was confirmed without an answer is found to be',
    who: ['rep', 'rep'],
    begin: changeAnalysis,
    meanwhile: async (_, server) =>
      server.fault({ path: `/visits/${visitIn(server).id}/analysis/confirm`, answer: 'lost', times: 1 }),
    async end(page) {
      await button(page, 'تأیید و ثبت').tap();
      await page.getByText('ثبت شده است؛ فقط پاسخ سرور نرسیده بود.').waitFor();
      await button(page, 'تأیید همه (۳)').waitFor();
    },
  },
  {
    what: 'but not with what was changed since: that stays, and is told',
    who: ['rep', 'rep'],
    begin: changeAnalysis,
    meanwhile: async (_, server) =>
      server.fault({ path: `/visits/${visitIn(server).id}/analysis/confirm`, delay: 700, answer: 'lost' }),
    async end(page, server) {
      await button(page, 'تأیید و ثبت').tap();
      await expect.poll(() => server.arrived('/visits').some(({ method }) => method === 'POST')).toBe(true);
      server.fault({ method: 'GET', answer: 503 });
      await page.getByText(/شاید هم ثبت شده باشد/).waitFor();
      const followup = page.getByPlaceholder('اقدام').first();
      await followup.fill('بردن دو مقاله');
      server.clearFaults();
      await button(page, 'تأیید و ثبت').tap();
      await page.getByText(/^این تحلیل ثبت شده است .* این فرم دیگر ثبت نمی‌شود/).waitFor();
      await expect(followup).toHaveValue('بردن دو مقاله');
    },
  },
  {
    what: 'all analyses are confirmed past a changed card that another phone has confirmed',
    who: ['rep', 'rep'],
    async begin(page) {
      await page.goto('/rep/analyses');
      await page
        .getByRole('switch', { name: /^ارسال مقاله/ })
        .first()
        .tap();
      await button(page, 'تأیید همه (۴)').tap();
    },
    async meanwhile(other) {
      const { rows } = await other<AnalysesPage>('GET', '/rep/analyses');
      const card = rows.find(({ analysis }) => analysis.can_act);
      await other('POST', `/visits/${card?.id}/analysis/confirm`, {
        ...{ followups: [], event_requests: [], event_types: {} },
        ...{ request_rank: false, request_medical: false, apply_fixes: true },
      });
    },
    async end(page) {
      await yes(page, 'تأیید همه');
      await page
        .getByText('تحلیل ۱ ویزیت در این میان جای دیگری بررسی شده بود؛ تغییر‌های شما در آن ثبت نشد.')
        .waitFor();
      await page.getByText('تحلیل ۳ ویزیت تأیید و ثبت شد.').waitFor();
    },
  },
  {
    what: 'an evaluation isn’t made final over what its author has scored on another phone',
    who: ['manager', 'manager'],
    async begin(page, server) {
      await evaluate(page, server);
      await scoreAll(page);
    },
    meanwhile: (other, server) =>
      other('POST', `/visits/${waitingDouble(server)}/evaluation`, {
        ...{ scores: {}, notes: {}, goal: '', strengths: 'صبور است', coaching: '' },
        ...{ agreed_action: '', followup_due: null, final: false },
      }),
    async end(page, { company }) {
      await button(page, 'ثبت نهایی').tap();
      await page.getByText(/روی گوشی دیگری ادامه یافته است/).waitFor();
      await expect(page.getByLabel('نقاط قوت')).toHaveValue('صبور است');
      await button(page, 'ثبت نهایی').tap();
      await yes(page, 'ثبت نهایی');
      await expect
        .poll(() => company.evaluations.at(-1))
        .toMatchObject({ status: 'final', goal: 'گرفتن تعهد', strengths: 'صبور است' });
    },
  },
  {
    what: 'a draft leaves what its author has written on another phone since the last one',
    who: ['manager', 'manager'],
    async begin(page, server) {
      await evaluate(page, server);
      await button(page, 'پیش‌نویس').tap();
      await page.getByText('پیش‌نویس ارزیابی ذخیره شد.').waitFor();
      await page.getByLabel('نقاط قوت').fill('صبور است');
    },
    meanwhile: async (_, { company }) =>
      Object.assign(company.evaluations.at(-1) ?? {}, { goal: 'معرفی دارو' }),
    async end(page, { company }) {
      await button(page, 'پیش‌نویس').tap();
      await expect
        .poll(() => company.evaluations.at(-1))
        .toMatchObject({ goal: 'معرفی دارو', strengths: 'صبور است' });
      await expect(page.getByLabel('هدف ویزیت')).toHaveValue('معرفی دارو');
      await expect(page.getByText(/ذخیره نشده/)).toBeHidden();
    },
  },
  {
    what: 'an evaluation that is being typed stays when the rep withdraws the visit',
    who: ['manager', 'rep'],
    begin: evaluate,
    meanwhile: (other, server) => other('POST', `/visits/${waitingDouble(server)}/withdraw`, { note: '' }),
    end: (page) => goalStays(page),
  },
  {
    what: 'and when its form is retired',
    who: ['manager', 'admin'],
    begin: evaluate,
    meanwhile: async (_, { company }) => company.evalForms.splice(0),
    end: (page) => goalStays(page),
  },
  {
    what: 'so does a new version of a form that another admin has retired',
    who: ['admin', 'builder'],
    async begin(page) {
      await page.goto('/admin/eval-form/doctor');
      await page.getByLabel('عنوان').fill('فرم تازه‌تر');
    },
    meanwhile: async (_, { company }) => company.evalForms.splice(0),
    async end(page) {
      await button(page, 'ذخیره نسخه تازه').tap();
      await page.getByText(/^این فرم در این میان کنار گذاشته شده است/).waitFor();
      await expect(page.getByLabel('عنوان')).toHaveValue('فرم تازه‌تر');
    },
  },
]);

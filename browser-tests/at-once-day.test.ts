import type { Page } from '@playwright/test';
import { addDays, isoDay, jdate } from '@/core/format';
import type { CalendarData } from '@/day/CalendarData';
import type { DayMapData } from '@/day/map/DayMapData';
import { addPlan, type Plan } from '../dev-server/company/plans/plans';
import type { DevServer } from '../dev-server/server';
import { button, comeBack, expect, personBy, sheet, yes } from './fixtures';
import { atOnce, type Colleague } from './twoAtOnce';

/** In weeks that haven't begun, so that nobody asks for a reason. */
const day = addDays(isoDay(), 10);
const other = addDays(day, 1);

const DOCTOR = 'دکتر منوچهر کاظمی';

const ofRep = (server: DevServer, more: Partial<Plan> = {}) => ({
  rep_id: Number(personBy(server, 'rep').id),
  date: day,
  ctype: 'doctor' as const,
  cid: 7,
  ...more,
});

/** What stands in the rep's plan for that doctor. */
const planned = (server: DevServer) =>
  server.company.plans
    .filter(({ rep_id, cid, date }) => rep_id === ofRep(server).rep_id && cid === 7 && date >= day)
    .map(({ date, time, state }) => [date, time, state]);

const idOf = (server: DevServer) => server.company.plans.at(-1)?.id;

const item = (page: Page) => page.getByRole('group', { name: DOCTOR, exact: true });

/** The rep's sheet for a visit at half past ten. */
async function openItem(page: Page, server: DevServer) {
  addPlan(server.company.plans, ofRep(server, { time: '10:30' }));
  await page.goto(`/rep/calendar?d=${day}`);
  await button(item(page), /جابه‌جایی/).tap();
}

const choose = async (page: Page, field: string, option: string) => {
  await button(sheet(page), RegExp(`^${field}`)).tap();
  await yes(page, option);
};

const ALREADY = 'پیش از این به برنامه این روز اضافه شده بود.';

/** The manager puts a doctor into the rep's day. */
async function addDoctor(manager: Colleague, server: DevServer, id: number | undefined) {
  const { id: rep } = personBy(server, 'rep');
  await manager('POST', '/plans', { date: day, kind: 'visit', customer: `doctor:${id}`, rep });
}

/** How often the doctor stands there who was added last. */
const timesThere = ({ company: { plans } }: DevServer) =>
  plans.filter(({ date, cid, ctype }) => date === day && ctype === 'doctor' && cid === plans.at(-1)?.cid)
    .length;

/** What the rep tells the manager of the day. */
const note = (page: Page) => page.getByPlaceholder(/\(اختیاری\)$/);

/** The first doctor nearby who can still be added, and how he is called. */
const near = (page: Page) =>
  page
    .getByRole('group')
    .filter({ has: button(page, 'افزودن به برنامه') })
    .first();
let nearest = '';

atOnce([
  {
    what: 'a manager approves no month that its rep has emptied meanwhile',
    who: ['manager2', 'rep10'],
    async begin(page, server) {
      await page.goto(`/plan?rep=${personBy(server, 'rep10').id}`);
      await button(page, 'تأیید برنامه').tap();
      await expect(sheet(page).getByText(/ویزیت تأیید می‌شود/)).toBeVisible();
    },
    async meanwhile(rep, { company }) {
      const me = company.monthPlans.find(({ status }) => status === 'submitted')?.rep_id;
      const own = company.plans.filter(
        ({ rep_id, date, state }) => String(rep_id) === me && date === isoDay() && state === 'planned',
      );
      for (const { id } of own) await rep('POST', `/plans/${id}/cancel`, { reason: 'سفر' });
      expect(own.length).toBeGreaterThan(0);
    },
    async end(page, server) {
      const plan = server.company.monthPlans.find(({ status }) => status === 'submitted');
      await yes(page, 'تأیید برنامه');
      await expect(page.getByText(/در این میان تغییر کرده است، پس چیزی ثبت نشد/)).toBeVisible();
      expect(plan?.status).toBe('submitted');
      await expect(page.getByRole('dialog')).toHaveCount(0);
      await button(page, 'تأیید برنامه').tap();
      await yes(page, 'تأیید برنامه');
      await expect.poll(() => plan?.status).toBe('approved');
    },
  },
  {
    what: 'who has just changed a month himself sends it as it is, however slow the line is',
    who: ['rep5', 'manager'],
    async begin(page, server) {
      await page.goto('/plan');
      await button(page, / · [۱-۹][۰-۹]* ویزیت در برنامه$/)
        .last()
        .tap();
      await page
        .getByRole('button', { name: /^جابه‌جایی/ })
        .first()
        .tap();
      server.fault({ path: '/calendar', delay: 1500 });
      await button(sheet(page), /لغو/).tap();
      const made = page.getByText('از برنامه لغو شد.');
      const why = page.getByPlaceholder('علت');
      await made.or(why).first().waitFor();
      // from Saturday on, the week has begun
      if (await why.isVisible()) {
        await why.fill('سفر');
        await yes(page, 'ثبت');
      }
      await made.waitFor();
    },
    async meanwhile() {},
    async end(page, server) {
      await page.goBack();
      await button(page, 'ارسال برای تأیید').tap();
      await yes(page, 'ارسال');
      await expect(page.getByText(/نتیجه همین‌جا دیده می‌شود/)).toBeVisible();
      expect(server.arrived('/plans/month/submit')).toHaveLength(1);
    },
  },
  {
    what: 'a visit that both take out of the plan stays out',
    who: ['rep', 'manager'],
    begin: openItem,
    meanwhile: (manager, server) => manager('POST', `/plans/${idOf(server)}/cancel`, {}),
    async end(page, server) {
      await yes(page, 'لغو این برنامه');
      await expect(page.getByText('پیش از این لغو شده بود.')).toBeVisible();
      await expect(item(page).getByText('لغوشده')).toBeVisible();
      expect(planned(server)).toEqual([[day, '10:30', 'cancelled']]);
    },
  },
  {
    what: 'nor does “cancel” become “put back” under the thumb once the page knows',
    who: ['rep', 'manager'],
    async begin(page, server) {
      await page.clock.install();
      await openItem(page, server);
    },
    meanwhile: (manager, server) => manager('POST', `/plans/${idOf(server)}/cancel`, {}),
    async end(page, server) {
      await page.clock.fastForward(20_000);
      await comeBack(page);
      await expect(item(page).getByText('لغوشده')).toBeVisible();
      await yes(page, 'لغو این برنامه');
      await expect(page.getByText('پیش از این لغو شده بود.')).toBeVisible();
      expect(planned(server)).toEqual([[day, '10:30', 'cancelled']]);
    },
  },
  {
    what: 'a visit that a manager has moved isn’t cancelled on its old day',
    who: ['rep', 'manager'],
    begin: openItem,
    meanwhile: (manager, server) =>
      manager('POST', `/plans/${idOf(server)}/move`, { date: other, time: '13:00' }),
    async end(page, server) {
      await yes(page, 'لغو این برنامه');
      await expect(page.getByText(/دیگر در برنامه این روز نیست/)).toBeVisible();
      await expect(item(page)).toBeHidden();
      expect(planned(server)).toEqual([[other, '13:00', 'planned']]);
    },
  },
  {
    what: 'a rep who changes the day leaves the manager’s new time',
    who: ['rep', 'manager'],
    async begin(page, server) {
      await openItem(page, server);
      await choose(page, 'روز', jdate(other, true));
    },
    meanwhile: (manager, server) =>
      manager('POST', `/plans/${idOf(server)}/move`, { date: day, time: '13:00' }),
    async end(page, server) {
      await yes(page, 'ثبت جابه‌جایی');
      await expect(item(page)).toBeHidden();
      expect(planned(server)).toEqual([[other, '13:00', 'planned']]);
    },
  },
  {
    what: 'a rep who changes the time doesn’t take the visit back to its old day',
    who: ['rep', 'manager'],
    async begin(page, server) {
      await openItem(page, server);
      await choose(page, 'ساعت قرار', '۰۹:۰۰');
    },
    meanwhile: (manager, server) =>
      manager('POST', `/plans/${idOf(server)}/move`, { date: other, time: null }),
    async end(page, server) {
      await yes(page, 'ثبت جابه‌جایی');
      await expect(page.getByText(/دیگر در برنامه این روز نیست/)).toBeVisible();
      expect(planned(server)).toEqual([[other, '10:30', 'planned']]);
    },
  },
  {
    what: 'a suggested doctor whom both add stands in the day once',
    who: ['rep', 'manager'],
    async begin(page) {
      await page.goto(`/rep/calendar?d=${day}`);
      await expect(button(page, 'افزودن به برنامه').nth(1)).toBeVisible();
    },
    async meanwhile(manager, server) {
      const { id } = personBy(server, 'rep');
      const { sugg } = await manager<CalendarData>('GET', `/calendar?d=${day}&rep=${id}`);
      await addDoctor(manager, server, sugg?.[0]?.id);
    },
    async end(page, server) {
      await button(page, 'افزودن به برنامه').nth(1).tap();
      await expect(page.getByText(ALREADY)).toBeVisible();
      expect(timesThere(server)).toBe(1);
    },
  },
  {
    what: 'so does one who is added from the map',
    who: ['rep', 'manager'],
    async begin(page) {
      await page.context().clearPermissions();
      await page.goto(`/map?d=${day}`);
      await button(page, 'پزشکان نزدیک من').tap();
      nearest = (await near(page).getAttribute('aria-label')) ?? '';
    },
    async meanwhile(manager, server) {
      const { id } = personBy(server, 'rep');
      const { data } = await manager<DayMapData>('GET', `/map?d=${day}&rep=${id}`);
      await addDoctor(manager, server, data.doctors?.find((one) => one.name === nearest)?.id);
    },
    async end(page, server) {
      await button(near(page), 'افزودن به برنامه').tap();
      await expect(page.getByText(ALREADY)).toBeVisible();
      expect(timesThere(server)).toBe(1);
    },
  },
  {
    what: 'a note that was to go with a doctor stays in its form when a manager has added him',
    who: ['rep', 'manager'],
    async begin(page) {
      await page.goto(`/rep/calendar?d=${day}`);
      await button(page, 'افزودن به برنامه').first().tap();
      await button(sheet(page), /^مشتری/).tap();
      await sheet(page)
        .getByPlaceholder(/نام پزشک/)
        .fill(DOCTOR);
      await button(sheet(page), RegExp(DOCTOR)).first().tap();
      await sheet(page).getByLabel('یادداشت').fill('مقاله تازه را ببرم.');
    },
    meanwhile: (manager, server) => addDoctor(manager, server, 7),
    async end(page, server) {
      await yes(page, 'ثبت در برنامه');
      await expect(page.getByText(ALREADY)).toBeVisible();
      expect(timesThere(server)).toBe(1);
      // who wants him twice says so
      await yes(page, 'ثبت در برنامه');
      await expect.poll(() => server.company.plans.at(-1)?.note).toBe('مقاله تازه را ببرم.');
    },
  },
  {
    what: 'a note about a finished day stays when a manager adds a visit to it',
    who: ['rep', 'manager'],
    async begin(page, server) {
      for (const plan of server.company.plans)
        if (plan.rep_id === ofRep(server).rep_id && plan.date === isoDay()) plan.state = 'done';
      server.hideTime();
      await page.clock.install({ time: `${isoDay()}T10:00:00+03:30` });
      await page.goto('/rep');
      await note(page).fill('همه مطب‌ها باز بودند.');
    },
    async meanwhile(manager, server) {
      const { id: rep } = personBy(server, 'rep');
      await manager('POST', '/plans', { date: isoDay(), kind: 'visit', customer: 'doctor:7', rep });
    },
    async end(page) {
      await page.clock.fastForward(20_000);
      await comeBack(page);
      await expect(page.getByText(/ویزیت برنامه: ۴ از ۵/)).toBeVisible();
      await expect(note(page)).toHaveValue('همه مطب‌ها باز بودند.');
    },
  },
]);

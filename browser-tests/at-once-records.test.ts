import type { Locator, Page } from '@playwright/test';
import type { StoredRecord } from '../dev-server/company/records/records';
import { publish } from '../dev-server/company/records/recordTypes';
import type { DevServer } from '../dev-server/server';
import { button, comeBack, expect, personBy, sheet, test, yes } from './fixtures';
import { type AtOnce, atOnce } from './twoAtOnce';

test.use({ permissions: ['geolocation'] });

const CHANGED = /^این مورد در این میان تغییر کرده است، پس چیزی ثبت نشد/;
const OVER = /^این مورد در این میان تغییر کرده است و این فرم دیگر ثبت نمی‌شود/;

function recordOf({ company }: DevServer, title: string): StoredRecord {
  const found = company.records.find(({ body }) => body.title === title);
  if (!found) throw new Error(`no record is called ${title}`);
  return found;
}

const visitIn = (server: DevServer) => {
  const found = server.company.visits.find(
    ({ review, rep_id }) => review === 'pending' && String(rep_id) === personBy(server, 'rep').id,
  );
  if (!found) throw new Error('no visit waits');
  return found;
};

const requestIn = ({ company }: DevServer) =>
  company.records.find(({ body, decision }) => body.type === 'sample' && !decision) as StoredRecord;

/** The first approval is held back, the second counts for what is on the page by then. */
async function approveTwice(page: Page, isDecided: () => boolean) {
  await button(page, 'تأیید').first().tap();
  await expect(page.getByText(CHANGED)).toBeVisible();
  expect(isDecided()).toBe(false);
  await button(page, 'تأیید').first().tap();
  await expect.poll(isDecided).toBe(true);
}

const LIPID = 'نشست لیپید';
const HEART = 'نشست نارسایی قلب';
const PENDING = 'نشست پزشکان قلب تهران درباره درمان نگهدارنده پس از سکته و پیگیری بیماران پرخطر';
const SHELF = 'قفسه داروخانه ونک';

const openEvent = (title: string) => async (page: Page, server: DevServer) => {
  await page.goto(`/activity/${recordOf(server, title).id}`);
};

const decisions: AtOnce[] = [
  {
    what: 'a visit is approved as its manager saw it: on its page',
    who: ['manager', 'rep'],
    begin: async (page, server) => {
      await page.goto(`/visit/${visitIn(server).id}`);
      await button(page, 'تأیید').waitFor();
    },
    meanwhile: async (_, server) => {
      visitIn(server).duration = 120;
    },
    end: async (page, server) => {
      const visit = visitIn(server);
      await approveTwice(page, () => visit.review === 'approved');
    },
  },
  {
    what: 'a visit is approved at once though its analysis has written the report meanwhile',
    who: ['manager', 'rep'],
    begin: async (page, server) => {
      await page.goto(`/visit/${visitIn(server).id}`);
      await button(page, 'تأیید').waitFor();
    },
    meanwhile: async (_, server) => {
      Object.assign(visitIn(server), { transcript: 'راضی بود.', summary: 'راضی', products: ['پرسیلا'] });
    },
    end: async (page, server) => {
      const visit = visitIn(server);
      await button(page, 'تأیید').tap();
      await expect.poll(() => visit.review).toBe('approved');
    },
  },
  {
    what: 'a note stays to be taken along when a colleague has decided',
    who: ['manager', 'rep'],
    begin: async (page, server) => {
      await page.goto(`/visit/${visitIn(server).id}`);
      await button(page, 'رد').tap();
      await page.getByPlaceholder('علت رد (الزامی)').fill('علت را کامل بنویسید');
    },
    meanwhile: async (_, server) => {
      visitIn(server).review = 'approved';
    },
    end: async (page) => {
      await button(page, 'ثبت رد').tap();
      await expect(page.getByText(/^این مورد دیگر منتظر تصمیم شما نیست/)).toBeVisible();
      await expect(page.getByText('علت را کامل بنویسید')).toBeVisible();
      await button(page, 'بستن').tap();
      await expect(page.getByText('علت را کامل بنویسید')).toBeHidden();
    },
  },
  {
    what: 'a request is approved as its manager saw it: on its card',
    who: ['manager', 'rep'],
    begin: async (page) => {
      await page.goto('/admin/approvals');
      await page.getByRole('tab', { name: /^درخواست‌ها/ }).tap();
      await page.getByText('برای بیماران تازه مطب، تا آخر هفته').waitFor();
    },
    meanwhile: async (_, server) => {
      const { body } = requestIn(server);
      body.values = { ...body.values, text: 'برای همه بیماران بخش' };
    },
    end: async (page, server) => {
      const request = requestIn(server);
      await approveTwice(page, () => !!request.decision);
    },
  },
  {
    what: 'an event is approved with the people whom its manager saw invited',
    who: ['manager', 'rep'],
    begin: async (page, server) => {
      await openEvent(PENDING)(page, server);
      await page.getByText('۳ دعوت‌شده').waitFor();
    },
    meanwhile: async (rep, server) => {
      const { id, body } = recordOf(server, PENDING);
      const attendees = [...(body.attendees ?? []), { name: 'کاوه امینی', cat: 'invited' }];
      await rep('PATCH', `/records/${id}`, { attendees });
    },
    end: async (page, server) => {
      const event = recordOf(server, PENDING);
      await approveTwice(page, () => !!event.decision);
      expect(event.decision?.invited).toBe(4);
    },
  },
  {
    what: 'a request isn’t withdrawn once a manager has made an event of it',
    who: ['rep', 'manager'],
    begin: async (page, server) => {
      await openEvent(PENDING)(page, server);
      await button(page, 'پس گرفتن درخواست').tap();
    },
    meanwhile: (manager, server) =>
      manager('POST', '/admin/decide', {
        kind: 'activity',
        id: recordOf(server, PENDING).id,
        ok: true,
        note: '',
      }),
    end: async (page, server) => {
      await yes(page, 'پس گرفتن');
      await expect(page.getByText(CHANGED)).toBeVisible();
      await expect(button(page, 'لغو این برنامه')).toBeVisible();
      expect(recordOf(server, PENDING).cancelled_at).toBeFalsy();
    },
  },
];

/** The rep gives an event another time, and hasn't saved it. */
async function setTime(page: Page, server: DevServer) {
  await openEvent(HEART)(page, server);
  await button(page, 'تغییر').tap();
  await button(page, /^ساعت شروع/).tap();
  await yes(page, '۱۶:۰۰');
}

const setBy =
  (set: { time: string; at_customer: string | null }): AtOnce['meanwhile'] =>
  (manager, server) => {
    const { id, body } = recordOf(server, HEART);
    const none = { end_time: '', at_place_id: null, at_lat: null, at_lng: null };
    return manager('PUT', `/activities/${id}/set`, { date: body.day, ...none, ...set });
  };

const forms: AtOnce[] = [
  {
    what: 'what both have written into one record is told, and then the second one has the last word',
    who: ['rep', 'rep'],
    begin: async (page, server) => {
      await page.goto(`/record/${recordOf(server, SHELF).id}`);
      await button(page, 'ویرایش').tap();
      await page.getByLabel('عنوان').fill('قفسه این گوشی');
      await page.getByLabel('نام مسئول قفسه').fill('بهنام رازی');
    },
    meanwhile: (other, server) =>
      other('PATCH', `/records/${recordOf(server, SHELF).id}`, {
        title: 'قفسه گوشی دیگر',
        values: { f6: 'مینا صبوری' },
      }),
    end: async (page, server) => {
      const record = recordOf(server, 'قفسه گوشی دیگر');
      const written = () => [record.body.title, record.body.values?.f6];
      await button(page, 'ذخیره').tap();
      await page.getByText(/عنوان: قفسه گوشی دیگر، نام مسئول قفسه: مینا صبوری\./).waitFor();
      expect(written()).toEqual(['قفسه گوشی دیگر', 'مینا صبوری']);
      await button(page, 'ذخیره').tap();
      await expect.poll(written).toEqual(['قفسه این گوشی', 'بهنام رازی']);
    },
  },
  {
    what: 'a new time leaves the place as the manager has set it meanwhile',
    who: ['rep', 'manager'],
    begin: setTime,
    meanwhile: setBy({ time: '', at_customer: null }),
    end: async (page, server) => {
      await button(page, 'ثبت').tap();
      await expect(page.getByText('زمان و مکان رویداد ثبت شد.')).toBeVisible();
      const { body } = recordOf(server, HEART);
      expect([body.time, body.place]).toEqual(['16:00', undefined]);
    },
  },
  {
    what: 'of two who set the same time, the second is told of the first, and then has the last word',
    who: ['rep', 'manager'],
    begin: setTime,
    meanwhile: setBy({ time: '11:00', at_customer: 'center:1' }),
    end: async (page, server) => {
      const { body } = recordOf(server, HEART);
      await button(page, 'ثبت').tap();
      await expect(page.getByText(/ساعت: ۱۱:۰۰/)).toBeVisible();
      expect(body.time).toBe('11:00');
      await button(page, 'ثبت').tap();
      await expect.poll(() => body.time).toBe('16:00');
    },
  },
  {
    what: 'a correction of who came keeps whom another phone has added',
    who: ['rep', 'rep'],
    begin: async (page, server) => {
      await openEvent('نشست فشار خون')(page, server);
      await button(page, 'ویرایش گزارش').tap();
      await sheet(page).getByRole('tab', { name: 'نیامد' }).first().tap();
    },
    meanwhile: async (other, server) => {
      const { id, body } = recordOf(server, 'نشست فشار خون');
      const late = { name: 'کاوه امینی', cat: 'other', mark: 'came' };
      await other('PATCH', `/records/${id}`, { attendees: [...(body.attendees ?? []), late] });
    },
    end: async (page, server) => {
      await button(page, 'ذخیره گزارش').tap();
      await expect(sheet(page)).toBeHidden();
      const { attendees } = recordOf(server, 'نشست فشار خون').body;
      expect(attendees?.map(({ mark }) => mark)).toEqual(['absent', 'absent', 'came', 'came', 'came']);
    },
  },
  {
    what: 'whoever was taken off the list of those who came takes his corrected mark along',
    who: ['rep', 'rep'],
    begin: async (page, server) => {
      await openEvent('نشست فشار خون')(page, server);
      await button(page, 'ویرایش گزارش').tap();
      await sheet(page).getByRole('tab', { name: 'تا پایان ماند' }).last().tap();
    },
    meanwhile: async (other, server) => {
      const { id, body } = recordOf(server, 'نشست فشار خون');
      await other('PATCH', `/records/${id}`, { attendees: body.attendees?.slice(0, -1) });
    },
    end: async (page, server) => {
      await button(page, 'ذخیره گزارش').tap();
      await expect(sheet(page)).toBeHidden();
      expect(recordOf(server, 'نشست فشار خون').body.attendees).toHaveLength(3);
    },
  },
  {
    what: 'whoever was taken off the list meanwhile doesn’t come back with the report of the event',
    who: ['rep', 'rep'],
    begin: async (page, server) => {
      await openEvent(LIPID)(page, server);
      await button(page, 'برگزار شد').tap();
      const marks = sheet(page).getByRole('tab', { name: 'آمد', exact: true });
      for (const mark of await marks.all()) await mark.tap();
    },
    meanwhile: async (other, server) => {
      const { id, body } = recordOf(server, LIPID);
      await other('PATCH', `/records/${id}`, { attendees: body.attendees?.slice(0, 1) });
    },
    end: async (page, server) => {
      await button(sheet(page), 'برگزار شد').tap();
      await expect(page.getByText('برگزاری ثبت شد.')).toBeVisible();
      expect(recordOf(server, LIPID).body.attendees).toHaveLength(1);
    },
  },
  {
    what: 'two invite at once, and both guests are invited',
    who: ['rep', 'rep'],
    begin: async (page, server) => {
      await openEvent(PENDING)(page, server);
      await button(page, 'تغییر دعوت‌شدگان').tap();
      await page.getByLabel('یا با نام').fill('مینا صبوری');
      await button(page, 'افزودن').tap();
      await button(page, 'برداشتن سارا محبی').tap();
    },
    meanwhile: async (other, server) => {
      const { id, body } = recordOf(server, PENDING);
      const attendees = [...(body.attendees ?? []), { name: 'کاوه امینی', cat: 'invited' }];
      await other('PATCH', `/records/${id}`, { attendees });
    },
    end: async (page, server) => {
      await button(page, 'ذخیره').tap();
      await expect(sheet(page)).toBeHidden();
      const { attendees } = recordOf(server, PENDING).body;
      expect(attendees?.map(({ customer, name }) => customer ?? name)).toEqual([
        'doctor:3',
        'doctor:9',
        'کاوه امینی',
        'مینا صبوری',
      ]);
    },
  },
];

const typed: AtOnce[] = [
  {
    what: 'the report of an event stays to be taken along when a colleague cancels that',
    who: ['rep', 'manager'],
    begin: async (page, server) => {
      await openEvent(LIPID)(page, server);
      await button(page, 'برگزار شد').tap();
      await page.getByLabel(/^شمار دیگر حاضران/).fill('۱۲');
    },
    meanwhile: (manager, server) => manager('DELETE', `/activities/${recordOf(server, LIPID).id}`),
    end: async (page) => {
      for (const mark of await sheet(page).getByRole('tab', { name: 'آمد', exact: true }).all())
        await mark.tap();
      await button(sheet(page), 'برگزار شد').tap();
      await expect(sheet(page).getByText(OVER)).toBeVisible();
      await expect(page.getByLabel(/^شمار دیگر حاضران/)).toHaveValue('۱۲');
      await expect(button(sheet(page), 'برگزار شد')).toBeDisabled();
      await button(sheet(page), 'بستن').tap();
      await button(page, 'بستن فرم').tap();
      await yes(page, 'کنار گذاشتن');
      await expect(page.getByText(OVER)).toBeHidden();
    },
  },
  {
    what: 'what was missing for a piece of work stays to be taken along when a manager cancels that',
    who: ['rep', 'manager'],
    begin: async (page, server) => {
      await page.goto(`/record/${recordOf(server, SHELF).id}`);
      await page.getByLabel('شمار بسته‌ها *').fill('۱۲');
    },
    meanwhile: (manager, server) =>
      manager('POST', `/records/${recordOf(server, SHELF).id}/cancel`, { reason: 'تعطیل است' }),
    end: async (page, server) => {
      await button(page, 'انجام شد').tap();
      await expect(page.getByText(OVER)).toBeVisible();
      await expect(page.getByLabel('شمار بسته‌ها *')).toHaveValue('۱۲');
      await expect(button(page, 'انجام شد')).toBeHidden();
      // and also when the server no longer shows the record at all
      server.fault({ path: `/records/${recordOf(server, SHELF).id}`, answer: 404 });
      await button(page, 'بازگردانی به برنامه').tap();
      await expect(button(page, 'بازگردانی به برنامه')).toBeHidden();
      await expect(page.getByLabel('شمار بسته‌ها *')).toHaveValue('۱۲');
    },
  },
  {
    what: 'a form that was begun keeps what is asked there, though a new version of its type is out',
    who: ['rep', 'admin'],
    begin: async (page) => {
      await page.goto('/record/new?type=training');
      await page.getByLabel('موضوع دوره *').fill('دوره قلب');
      await page.goto('/record/new?type=audit');
      await page.getByLabel('کدام داروخانه').fill('داروخانه نوری');
      await page.getByLabel('نام مسئول قفسه').fill('بهنام رازی');
    },
    meanwhile: async (_, server) =>
      publish(server.company.definitions, 'audit', (type) => ({
        ...type,
        spec: {
          ...type.spec,
          fields: [
            ...type.spec.fields.filter(({ key }) => key !== 'f6'),
            { key: 'f7', kind: 'text', label: 'طبقه', default: 'همکف', required: true },
          ],
        },
      })),
    end: async (page, server) => {
      await comeBack(page);
      await expect.poll(() => server.arrived('/types').length).toBeGreaterThan(1);
      await expect(page.getByLabel('نام مسئول قفسه')).toHaveValue('بهنام رازی');
      // only when the server wants what this version lacks
      const refusal = { error: '«طبقه» را پر کنید.', code: 'field', field: 'f7' };
      server.fault({ path: '/records', method: 'POST', answer: 422, body: refusal, times: 1 });
      await button(page, 'ثبت در برنامه').tap();
      await expect(page.getByLabel('طبقه')).toHaveValue('همکف');
      await expect(page.getByLabel('کدام داروخانه')).toHaveValue('داروخانه نوری');
      await button(page, 'ثبت در برنامه').tap();
      await expect(page.getByText('«شمارش قفسه» ثبت شد.')).toBeVisible();
      const { version, values } = server.company.records.at(-1)?.body ?? {};
      expect([version, values]).toEqual([expect.any(Number), { f1: 'داروخانه نوری', f7: 'همکف' }]);
    },
  },
];

/** What is typed in a sheet over a page: how it is begun, and what is then still there. */
const sheets: [what: string, begin: AtOnce['begin'], typed: (page: Page) => Locator, save: string][] = [
  ['another time', setTime, (page) => button(sheet(page), /^ساعت شروع.*۱۶:۰۰/), 'ثبت'],
  [
    'an invitation',
    async (page, server) => {
      await openEvent(PENDING)(page, server);
      await button(page, 'تغییر دعوت‌شدگان').tap();
      await page.getByLabel('یا با نام').fill('مینا صبوری');
      await button(page, 'افزودن').tap();
    },
    (page) => button(sheet(page), 'برداشتن مینا صبوری'),
    'ذخیره',
  ],
  [
    'a correction of the report',
    async (page, server) => {
      await openEvent('نشست فشار خون')(page, server);
      await button(page, 'ویرایش گزارش').tap();
      await sheet(page).getByRole('tab', { name: 'نیامد' }).first().tap();
    },
    (page) =>
      sheet(page)
        .getByRole('group', { name: 'دکتر پیمان آذرنیا' })
        .getByRole('tab', { name: 'نیامد', selected: true }),
    'ذخیره گزارش',
  ],
  [
    'a correction of what was found at work',
    async (page, server) => {
      await page.goto(`/record/${recordOf(server, 'قفسه داروخانه نوری').id}`);
      await button(page, 'ویرایش گزارش').tap();
      await sheet(page).getByLabel('آنچه کم بود').fill('دو بسته شکسته');
    },
    (page) => sheet(page).getByText('دو بسته شکسته'),
    'ذخیره گزارش',
  ],
];

const GONE = 'این مورد پیدا نشد.';

const gone = sheets.map(
  ([what, begin, typed, save]): AtOnce => ({
    what: `${what} stays to be taken along when the server no longer shows its page`,
    who: ['rep', 'manager'],
    begin,
    meanwhile: async (_, server) => {
      for (const path of ['/activities', '/records']) {
        server.fault({ path, method: 'GET', answer: 404, body: { error: GONE } });
        server.fault({ path, answer: 404 });
      }
    },
    end: async (page) => {
      await button(sheet(page), save).tap();
      await expect(sheet(page).getByText(OVER)).toBeVisible();
      await expect(typed(page)).toBeVisible();
      await expect(button(sheet(page), save)).toBeDisabled();
      await button(sheet(page), 'بستن').tap();
      await yes(page, 'کنار گذاشتن');
      await expect(sheet(page)).toBeHidden();
      await expect(page.getByText(GONE, { exact: true })).toBeVisible();
    },
  }),
);

atOnce([...decisions, ...forms, ...typed, ...gone]);

import type { Page } from '@playwright/test';
import type { DevServer } from '../dev-server/server';
import { button, expect, sheet, yes } from './fixtures';
import { atOnce } from './twoAtOnce';

const doctorIn = ({ company }: DevServer) => {
  const found = company.customers.find(({ type, id }) => type === 'doctor' && id === 5);
  if (!found) throw new Error('no such doctor');
  return found;
};

function withPlaces({ company }: DevServer) {
  const found = company.customers.find(({ type, places }) => type === 'doctor' && places.length > 1);
  if (!found) throw new Error('all doctors have one place');
  return found;
}

const edit = async (page: Page) => {
  await page.goto('/customer/doctor/5');
  await button(page, 'ویرایش').tap();
};

/** A rep's request for a new customer. */
function askedIn({ company }: DevServer) {
  const found = company.records.find(({ body, decision }) => body.type === 'define' && !decision);
  if (!found) throw new Error('nobody asks');
  return found.id;
}

const writeNote = {
  rep_id: '',
  rank: '',
  freq: '',
  target: 0,
  note: 'فقط صبح‌ها',
  remove_rep: '',
  add_rep: '',
};
const moveOffice = async (page: Page) => {
  await page.goto('/customer/doctor/5');
  await button(page, 'اصلاح یا افزودن مکان').tap();
  await page.getByLabel('نشانی', { exact: true }).fill('تجریش، پلاک ۸');
};

const GONE = 'این مشتری پیدا نشد.';

/** The server takes the customer away; what is typed in a sheet over him stays until that is closed. */
const takeAway = async (_: unknown, server: DevServer) =>
  server.fault({ path: '/customers/doctor/5', answer: 404, body: { error: GONE } });

const sheetStays = (label: string, text: string, save: string) => async (page: Page) => {
  await button(page, save).tap();
  await sheet(page)
    .getByText(/این فرم دیگر ثبت نمی‌شود/)
    .waitFor();
  await expect(page.getByLabel(label, { exact: true })).toHaveValue(text);
  await expect(button(page, save)).toBeDisabled();
  await button(sheet(page), 'بستن').tap();
  await yes(page, 'کنار گذاشتن');
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByText(GONE, { exact: true })).toBeVisible();
};

const newPlace = {
  lat: null,
  lng: null,
  accuracy: null,
  picked: false,
  city: '',
  note: '',
  place_id: null,
  new_kind: 'clinic',
  new_tag: '',
  center_id: null,
};

const note = 'یادداشت (برای همه لاین‌ها)';

atOnce([
  {
    what: 'a change of the visits a month leaves the note that a colleague has written',
    who: ['manager', 'admin'],
    async begin(page) {
      await edit(page);
      await page
        .getByLabel(/^ویزیت در ماه/)
        .first()
        .fill('۶');
    },
    meanwhile: (other) => other('PATCH', '/customers/doctor/5', writeNote),
    async end(page, server) {
      await button(page, 'ذخیره').tap();
      await expect(page.getByRole('dialog')).toBeHidden();
      expect(doctorIn(server)).toMatchObject({ note: 'فقط صبح‌ها', perMonth: { Cardio: 6 } });
    },
  },
  {
    what: 'so does taking a rep off the list',
    who: ['manager', 'admin'],
    begin: edit,
    meanwhile: (other) => other('PATCH', '/customers/doctor/5', writeNote),
    async end(page, server) {
      const { length } = doctorIn(server).reps;
      await button(page, 'برداشتن').first().tap();
      await expect(page.getByRole('dialog')).toBeHidden();
      expect(doctorIn(server).note).toBe('فقط صبح‌ها');
      expect(doctorIn(server).reps).toHaveLength(length - 1);
    },
  },
  {
    what: 'a note that a colleague has just written is told before another takes its place',
    who: ['manager', 'admin'],
    async begin(page) {
      await edit(page);
      await page.getByLabel(note).fill('فقط عصرها');
    },
    meanwhile: (other) => other('PATCH', '/customers/doctor/5', writeNote),
    async end(page, server) {
      await button(page, 'ذخیره').tap();
      await page.getByText(/یادداشت: فقط صبح‌ها/).waitFor();
      expect(doctorIn(server).note).toBe('فقط صبح‌ها');
      await button(page, 'ذخیره').tap();
      await expect(page.getByRole('dialog')).toBeHidden();
      expect(doctorIn(server).note).toBe('فقط عصرها');
    },
  },
  {
    what: 'a grade that a colleague has just given is told before another takes its place',
    who: ['manager', 'admin'],
    async begin(page) {
      await edit(page);
      await button(page, 'اصلاح گرید').first().tap();
      await page.getByRole('group', { name: 'لیپیناب' }).getByRole('button', { name: 'KOL' }).tap();
    },
    meanwhile: (other) =>
      other('POST', '/customers/doctor/5/grades', {
        line: 'Cardio',
        items: [{ product: 'لیپیناب', grade: 'A+', kol: null }],
      }),
    async end(page, server) {
      await button(page, 'ثبت گرید').tap();
      await page.getByText(/لیپیناب: A\+/).waitFor();
      expect(doctorIn(server).grades.لیپیناب?.kol).toBe(false);
      await button(page, 'ثبت گرید').tap();
      await page.getByText('گرید‌ها ثبت شد').waitFor();
      expect(doctorIn(server).grades.لیپیناب?.kol).toBe(true);
    },
  },
  {
    what: 'the sheet of a customer whom another manager has defined stays, and says so',
    who: ['manager', 'admin'],
    async begin(page, server) {
      await page.goto(`/request/${askedIn(server)}`);
      await button(page, 'تعریف مشتری و تأیید درخواست').tap();
      await page.getByLabel('تخصص').fill('گوارش');
    },
    meanwhile: (other, server) =>
      other('POST', '/admin/decide', { kind: 'request', id: askedIn(server), ok: false, note: 'هست.' }),
    async end(page) {
      await button(page, 'تعریف و تأیید درخواست').tap();
      await page.getByText(/^این درخواست در این میان پاسخ گرفته است/).waitFor();
      await expect(sheet(page).getByLabel('تخصص')).toHaveValue('گوارش');
      await expect(button(page, 'تعریف و تأیید درخواست')).toBeDisabled();
    },
  },
  {
    what: 'a note stays to be taken along when the server no longer shows the customer',
    who: ['manager', 'admin'],
    async begin(page) {
      await edit(page);
      await page.getByLabel(note).fill('فقط عصرها');
    },
    meanwhile: takeAway,
    end: sheetStays(note, 'فقط عصرها', 'ذخیره'),
  },
  {
    what: 'and so does an address',
    who: ['manager', 'admin'],
    begin: moveOffice,
    meanwhile: takeAway,
    end: sheetStays('نشانی', 'تجریش، پلاک ۸', 'ثبت مکان جدید'),
  },
  {
    what: 'a place that a colleague has moved isn’t removed unseen',
    who: ['manager', 'admin'],
    async begin(page, server) {
      await page.goto(`/customer/doctor/${withPlaces(server).id}`);
      await button(page, 'برداشتن').first().tap();
    },
    meanwhile: async (_, server) => Object.assign(withPlaces(server).places[0] ?? {}, { address: 'ونک' }),
    async end(page, server) {
      const { places } = withPlaces(server);
      const count = places.length;
      await yes(page, 'برداشتن');
      await page.getByText(/در این میان تغییر کرده است، پس چیزی ثبت نشد/).waitFor();
      expect(withPlaces(server).places).toHaveLength(count);
    },
  },
  {
    what: 'an address that a colleague has just corrected isn’t replaced unseen',
    who: ['manager', 'admin'],
    begin: moveOffice,
    meanwhile: (other, server) =>
      other('POST', '/customers/doctor/5/place', {
        ...newPlace,
        new_kind: null,
        place_id: doctorIn(server).places[0]?.id,
        address: 'ونک، پلاک ۱۲',
      }),
    async end(page, server) {
      await button(page, 'ثبت مکان جدید').tap();
      await page.getByText(/نشانی: ونک، پلاک ۱۲/).waitFor();
      expect(doctorIn(server).places[0]?.address).toBe('ونک، پلاک ۱۲');
      await button(page, 'ثبت مکان جدید').tap();
      await expect(page.getByRole('dialog')).toBeHidden();
      expect(doctorIn(server).places[0]?.address).toBe('تجریش، پلاک ۸');
    },
  },
  {
    what: 'a new place of a colleague is not taken for the own correction, which never arrived',
    who: ['manager', 'admin'],
    begin: moveOffice,
    async meanwhile(other, server) {
      await other('POST', '/customers/doctor/5/place', { ...newPlace, address: 'کرج، بلوار طالقانی' });
      server.fault({ path: '/customers/doctor/5/place', answer: 503, times: 1 });
    },
    async end(page, server) {
      await button(page, 'ثبت مکان جدید').tap();
      await page.getByText('خطایی در سرور رخ داد').first().waitFor();
      await button(page, 'ثبت مکان جدید').tap();
      await expect(page.getByRole('dialog')).toBeHidden();
      expect(doctorIn(server).places[0]?.address).toBe('تجریش، پلاک ۸');
    },
  },
  {
    what: 'a correction that arrived without an answer is found beside it',
    who: ['manager', 'admin'],
    begin: moveOffice,
    async meanwhile(other, server) {
      await other('POST', '/customers/doctor/5/place', { ...newPlace, address: 'کرج، بلوار طالقانی' });
      server.fault({ path: '/customers/doctor/5/place', answer: 'lost', times: 1 });
    },
    async end(page, server) {
      await button(page, 'ثبت مکان جدید').tap();
      await page.getByText('ثبت شده است؛ فقط پاسخ سرور نرسیده بود.').waitFor();
      expect(server.arrived('/customers/doctor/5/place')).toHaveLength(2);
    },
  },
]);

/*
 * Fills the company's records with fixed examples whose days are counted from today, so they stay
 * past, present or future whenever the data is made. The inner `add` lays what a caller gives over
 * defaults, settles the form version and appends the record. Small fragments for approval,
 * attendees and costs are spread into those calls, and files are stored first because a report
 * holds their ids. A last loop gives other reps a few plain records.
 */
import { addDays, isoDay, satIndex } from '@/core/format';
import type { RecordPayload } from '@/records/form/types';
import type { Company } from '../company';
import { addFile } from '../files/files';
import { samplePicture, sampleVoice } from '../files/sampleFiles';
import { FIRST_PEOPLE } from '../people/people';
import { heldNow, nextRecordId, type StoredRecord, typeOfRecord } from './records';

/**
 * `body` may be partial because `add` merges it key by key into a default body, while the other
 * fields replace a default whole.
 */
type More = Omit<Partial<StoredRecord>, 'body'> & { body?: Partial<RecordPayload> };

/** Events, calendar items and requests that show something worth seeing, each with what makes it so. */
export function addKnownRecords(company: Company): void {
  const { people, records, files } = company;
  const idOf = (username: string) => people.find((one) => one.username === username)?.id ?? '';
  const rep = idOf('rep');
  const manager = idOf('manager');
  const today = isoDay();
  const on = (days: number, time: string) => `${addDays(today, days)}T${time}:00`;

  /** A record for a day, counted from today. It was made some days before, and never today. */
  function add(type: string, days: number, { body, ...more }: More = {}, owner = rep): StoredRecord {
    const id = nextRecordId(company);
    // The creation day is the earlier of two days before the record's day and yesterday: for day 3
    // it is min(1, -1) = -1, for day -6 it is -8. `more` comes last so that a caller can set its
    // own `created_at`; `body` was taken out of it, so it can't overwrite the merged body.
    const record: StoredRecord = {
      id,
      rep_id: owner,
      made_by: owner,
      created_at: on(Math.min(days - 2, -1), '09:20'),
      body: {
        type,
        version: 0,
        client_id: `rknown${id}`,
        day: addDays(today, days),
        values: {},
        ...body,
      },
      ...more,
    };
    // Only a version of 0 is filled in. A caller that names one, as the congress of 40 days ago
    // does with 1, keeps its older form.
    record.body.version ||= typeOfRecord(company, record).version;
    records.push(record);
    return record;
  }

  // Stores the file under the first rep, marks it as in use and returns just the id, which is what
  // the photo and voice fields of the report hold.
  const upload = (name: string, mime: string, kind: string, bytes: Buffer) => {
    const { id } = addFile(files, rep, { name, mime, kind }, bytes);
    const file = files.get(id);
    if (file) file.inUse = true;
    return id;
  };
  // To be spread beside `body`, not into it. For the symposia of today and before, the day given
  // is one before the event, which puts the approval between creation and event: created on -11,
  // approved on -10, planned for -9.
  const approved = (days: number, invited?: number) => ({
    decision: { ok: true, at: on(days, '12:10'), by: manager, note: '', invited },
  });
  // Customers are named by type and id, others by name alone. Today's lipid meeting takes this
  // list without its first entry, so it has two invited people while its approval says 3.
  const invitation = [
    { customer: 'doctor:3', cat: 'invited' as const },
    { customer: 'doctor:9', cat: 'invited' as const },
    { name: 'سارا محبی', cat: 'invited' as const },
  ];
  // The same three invited people with what became of them, and one who came uninvited; the 3 in
  // the approvals counts only the invited. The order matters, since the congress report takes the
  // fourth entry by its index.
  const came = [
    { customer: 'doctor:3', cat: 'invited' as const, mark: 'stayed' as const },
    { customer: 'doctor:9', cat: 'invited' as const, mark: 'absent' as const },
    { name: 'سارا محبی', cat: 'invited' as const, mark: 'came' as const },
    { customer: 'doctor:10', cat: 'other' as const, mark: 'came' as const },
  ];
  const reception = { f1: 45_000_000 };

  // held at their time
  add('nf', 3, { body: { title: 'ژورنال‌کلاب قلب', kind: 'journal', time: '17:00', end_time: '18:30' } });
  add('nf', 0, { body: { title: 'آموزش کارکنان داروخانه', kind: 'training' } });
  add('nf', -3, { body: { title: 'نظرسنجی بازار', kind: 'survey', time: '10:00' } });
  add('nf', -6, {
    body: {
      title: 'گراند راند بیمارستان مهر',
      kind: 'round',
      values: { result: 'دو رزیدنت مقاله خواستند.' },
    },
    holding: heldNow({ at: on(-6, '11:40') }),
  });
  // Created yesterday at 09:20, as min(0, -1) gives -1, so the cancellation at 10:00 comes forty
  // minutes later.
  add('nf', 2, {
    body: { title: 'وبینار پرسیلا', kind: 'webinar', time: '20:00' },
    cancelled_at: on(-1, '10:00'),
  });

  // held at their place: here, and far from here
  add('symposium', 0, {
    body: {
      title: 'نشست لیپید',
      place: { customer: 'pharmacy:2' },
      attendees: invitation.slice(1),
      values: reception,
    },
    ...approved(-1, 3),
  });
  add('symposium', 0, {
    body: { title: 'نشست نارسایی قلب', place: { customer: 'center:1' }, values: reception },
    ...approved(-1),
  });
  add('symposium', 5, {
    body: {
      title: 'نشست پزشکان قلب تهران درباره درمان نگهدارنده پس از سکته و پیگیری بیماران پرخطر',
      time: '16:00',
      end_time: '18:00',
      place: { customer: 'doctor:9' },
      attendees: invitation,
      values: reception,
    },
  });
  add('group', 8, {
    body: {
      title: 'غرفه انجمن قلب',
      kind: 'booth',
      time: '09:00',
      place: { customer: 'doctor:2' },
      values: { people: 40, budget: 900_000_000 },
    },
    ...approved(-1),
  });
  add('group', 6, {
    body: {
      title: 'شام علمی',
      kind: 'lecture',
      time: '20:30',
      values: { people: 60, budget: 4_000_000_000 },
    },
    decision: { ok: false, at: on(-1, '12:10'), by: manager, note: 'بودجه این فصل تمام شده است.' },
  });
  // Spreading copies only the top level, so the three records made from this share one attendees
  // array and one values object. Changing either in place would change all three.
  const held = { place: { customer: 'center:1' }, attendees: came, values: reception };
  // The distance appears twice, as a number and in the text of `off`. Neither is worked out from
  // the other here, so change them together.
  add('symposium', -1, {
    body: { ...held, title: 'نشست فشار خون', time: '16:00' },
    ...approved(-2, 3),
    holding: heldNow({
      at: on(-1, '16:10'),
      distance: 2300,
      accuracy: 18,
      off: ['فاصله ۲٬۳۰۰ متر'],
      reason: 'سالن عوض شد.',
      review: 'pending',
    }),
  });
  // Planned for day -9 but held on -8, and without distance or accuracy: these are the two things
  // that `off` lists.
  add('symposium', -9, {
    body: { ...held, title: 'نشست دیابت', time: '16:00' },
    ...approved(-10, 3),
    holding: heldNow({
      at: on(-8, '09:00'),
      off: ['روز', 'بدون موقعیت'],
      reason: 'فراموش کردم.',
      review: 'rejected',
      by: manager,
      note: 'عکسی از جلسه نیست.',
    }),
  });
  add('symposium', -12, {
    body: { ...held, title: 'نشست آریتمی', time: '16:00' },
    ...approved(-13, 3),
    holding: heldNow({ at: on(-12, '16:05'), distance: 14, accuracy: 9 }),
  });
  // Approved and past, yet with no `holding`.
  add('symposium', -4, { body: { title: 'نشست ترومبوز', values: reception }, ...approved(-5) });

  // a report with photos and voice, which the AI has read; and one on an older form
  const report = {
    f2: 'همایش سالانه قلب و عروق',
    f5: 'shiraz',
    f6: 250_000_000,
    f8: true,
    f9: { ctype: 'doctor', cid: 1 },
    f10: ['warm'],
    f13: 'پرسیلا',
    f15: [{ ctype: 'doctor', cid: 7 }, { name: 'سارا محبی' }],
    f16: [upload('غرفه.png', 'image/png', 'file', samplePicture())],
    f18: [upload('voice.wav', 'audio/wav', 'voice', sampleVoice())],
  };
  // Its own `created_at` puts the report on the evening of the event instead of two days before.
  // The answers follow the form's conditions: f8 is true, so f9 is shown; f9 is filled, so f10 is
  // required; f10 holds no 'cold', so f11 stays hidden.
  add('congress', -1, {
    created_at: on(-1, '20:15'),
    body: {
      plan: false,
      place_text: 'هتل پارس',
      values: report,
      attendees: [came[3] ?? { name: 'سارا محبی', cat: 'other' }],
      others: 120,
    },
    transcript: 'غرفه شلوغ بود و حدود صد و بیست نفر آمدند.',
    runs: [
      { id: 1, status: 'flagged', note: 'هزینه غرفه از میانگین همایش‌های پیشین بیشتر است.', values: {} },
      { id: 2, status: 'offered', note: 'از گزارش صوتی خوانده شد.', values: { f12: 120, f14: ['لیپیناب'] } },
    ],
  });
  // Fills the four fields that version 1 requires outright: f2, f8, f13 and f19. With f8 false,
  // the speaker in f9 isn't asked for.
  add('congress', -40, {
    body: {
      version: 1,
      plan: false,
      values: { f2: 'همایش داخلی', f8: false, f13: 'پرسیلا', f19: 'بهنام رازی' },
    },
  });
  // Still a plan, so it leaves out f8, which is required but belongs to the report stage.
  add('congress', 4, { body: { plan: true, values: { f2: 'همایش پرستاری قلب', f13: 'لیپیناب' } } });

  // done by a tick; the AI still reads the first
  add('audit', 0, {
    body: {
      title: 'قفسه داروخانه ونک',
      note: 'پرسیلا کنار صندوق است؛ با آقای رازی.',
      values: { f1: 'داروخانه ونک' },
    },
    runs: [{ id: 3, status: 'queued', note: '', values: { f5: 'پرسیلا', f6: 'بهنام رازی' }, takes: 20_000 }],
  });
  add('audit', -1, {
    body: { title: 'قفسه داروخانه نوری', values: { f1: 'داروخانه دکتر نوری', f2: 14, f3: 'لیپیناب نبود.' } },
    holding: heldNow({ at: on(-1, '13:30') }),
  });
  add('training', -5, { body: { title: 'دوره ایمنی دارو', kind: 'safety' } });
  add('training', 7, { body: { title: 'دوره مهارت فروش', kind: 'selling', time: '09:00' } });
  // Falls on the first day of next week, never today: a week index of 0 gives 7 days ahead, an
  // index of 6 gives 1.
  add('meeting', 7 - satIndex(today), { body: { title: 'جلسه هفته آینده', time: '10:00' } });

  // from the years before the company had types
  add('nf', -30, {
    untyped: { name: 'Round table' },
    source: 'bale',
    body: { title: 'میزگرد پزشکان عمومی', values: { result: 'قرار شد فصل بعد تکرار شود.' } },
    holding: heldNow({ at: on(-30, '18:00') }),
  });
  add('group', 9, {
    untyped: {
      name: 'Webinar',
      products: ['پرسیلا', 'Vextoral'],
      audience: 'رزیدنت‌های قلب',
      plan: 'دو سخنرانی کوتاه، سپس پرسش و پاسخ.',
    },
    source: 'panel',
    body: { title: 'وبینار رزیدنت‌ها', time: '19:00', values: {} },
    ...approved(-3),
  });
  add('nf', 0, { untyped: { name: 'Booth' }, source: 'panel', body: { title: 'غرفه کوچک', values: {} } });

  // what reps ask for
  const sample = (text: string) => ({
    body: { customer: 'doctor:1', values: { text, f1: 'پرسیلا', f2: 5 } },
  });
  add('sample', -1, sample('برای بیماران تازه مطب، تا آخر هفته'));
  add('sample', -4, {
    ...sample('برای دو بیمار'),
    decision: { ok: true, at: on(-4, '09:21'), by: null, note: '' },
  });
  add('sample', -7, { ...sample('اشتباه ثبت شد'), cancelled_at: on(-7, '11:00') });
  add('sample', -8, {
    ...sample('برای همه بیماران بخش'),
    decision: { ok: false, at: on(-7, '15:00'), by: manager, note: 'نمونه این ماه تمام شده است.' },
  });
  // Names no customer, as this type has no customer step; the keys are those of the type's own
  // fields.
  add('define', -2, {
    body: {
      values: {
        text: 'مطب تازه‌ای نزدیک میدان ونک باز شده است.',
        f1: 'دکتر آناهیتا فروهر',
        f2: 'قلب و عروق',
        f3: 'تهران',
        f4: 'میدان ونک، برج آینه، طبقه ۴',
      },
    },
  });
  add('request', -10, {
    untyped: { name: 'پشتیبانی' },
    source: 'bale',
    body: { values: { text: 'بروشور تازه می‌خواهم.' } },
    decision: { ok: true, at: on(-9, '10:00'), by: manager, note: 'فردا به دفتر می‌رسد.' },
  });

  // the others' work, so that managers have lists to read
  for (const [at, { id }] of people
    .slice(0, FIRST_PEOPLE)
    .filter(({ role }) => role === 'rep')
    .entries()) {
    // The index was given out before this skip, so the first rep uses up a number too.
    if (id === rep) continue;
    // The remainders spread the work over days: -2 to 2 here, 4 to 9 for the symposium, -1 to -9
    // for the sample. Index 7 gives 0, 5 and -8.
    add('nf', (at % 5) - 2, { body: { title: 'ژورنال‌کلاب', kind: 'journal' } }, id);
    add(
      'symposium',
      4 + (at % 6),
      { body: { title: 'نشست علمی منطقه', time: '17:00', values: reception } },
      id,
    );
    add('sample', -1 - (at % 9), sample('برای بیماران تازه'), id);
  }
}

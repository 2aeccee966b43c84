import { typeDef } from '@/records/definitions/families';
import { buildBody } from '@/records/form/body';
import { initialForm } from '@/records/form/initialForm';
import { issues } from '@/records/form/issues';
import type { RecordFormState, Who } from '@/records/form/types';
import { makeDefinitions, offeredTypes } from '../../company/records/recordTypes';
import { recordBodies } from './payload';

jest.mock('@/records/definitions/keeper', () => ({}));

const definitions = makeDefinitions();
const defs = { ...definitions, types: offeredTypes(definitions) };

const today = '2026-03-21';
const rep: Who = { role: 'rep', forOther: false };
const doctor = { id: 'doctor:17', label: 'دکتر مریم کریمی' };
const invited = { id: 'doctor:3', label: 'دکتر علی موسوی', cat: 'invited' as const, mark: 'came' as const };
const guest = { id: 'name:سارا احمدی', label: '', cat: 'other' as const, mark: null };

function record(code: string, form: Partial<RecordFormState>, who = rep) {
  const type = typeDef(defs, code);
  if (!type) throw new Error(`no type ${code}`);
  const filled = { ...initialForm(type, { today, defs }), ...form };
  const { client_id, version, ...body } = buildBody(type, filled, {
    today,
    who,
    rep: who.forOther ? '105' : null,
  });
  return {
    family: type.base === 'request' ? 'request' : type.code === 'training' ? 'calendar' : 'activity',
    found: issues(type, filled, { today, now: '11:30', who }).map(({ key }) => key),
    whole: { client_id, version, ...body },
    body,
  } as const;
}

const survey = {
  f2: 'همایش قلب',
  f13: 'پرسیلا',
  f8: false,
  f16: [{ id: 4, name: 'a.jpg', mime: 'image/jpeg' }],
};

test.each<[string, string, Partial<RecordFormState>, object]>([
  [
    'a request has neither time nor title',
    'sample',
    { customer: doctor, time: '10:00', title: 'x', raw: { text: ' برای دو بیمار ', f1: 'پرسیلا', f2: '۳' } },
    { customer: 'doctor:17', values: { text: 'برای دو بیمار', f1: 'پرسیلا', f2: 3 } },
  ],
  [
    'a calendar item that is done',
    'training',
    { title: ' دوره قلب ', kind: 'law', note: 'دو ساعت', done: true, time: '09:00', end: '11:00' },
    { title: 'دوره قلب', kind: 'law', note: 'دو ساعت', time: '09:00', done: true, values: {} },
  ],
  [
    'before the event only the invited go out, without marks',
    'symposium',
    {
      title: 'نشست',
      time: '16:00',
      end: '18:00',
      place: doctor,
      placeId: 5,
      attendees: [invited, guest],
      others: '۴',
      raw: { f1: '۲۰۰' },
    },
    {
      title: 'نشست',
      kind: '',
      time: '16:00',
      end_time: '18:00',
      place: { customer: 'doctor:17', place_id: 5 },
      attendees: [{ customer: 'doctor:3', cat: 'invited' }],
      values: { f1: 2000 },
    },
  ],
  [
    'a report holds who came and what was asked for it',
    'congress',
    { attendees: [invited, guest], others: '۱۲', placeText: ' سالن رازی ', raw: survey },
    {
      title: '',
      kind: '',
      plan: false,
      place_text: 'سالن رازی',
      attendees: [{ name: 'سارا احمدی', cat: 'other', mark: 'came' }],
      others: 12,
      values: { f2: 'همایش قلب', f13: 'پرسیلا', f8: false, f16: [4] },
    },
  ],
  [
    'put into the plan, the same event leaves its report out',
    'congress',
    { plan: true, attendees: [invited], others: '۱۲', raw: survey },
    { title: '', kind: '', plan: true, values: { f2: 'همایش قلب', f13: 'پرسیلا' } },
  ],
])('%s', (_, code, form, expected) => {
  const { family, found, whole, body } = record(code, form);
  expect(found).toEqual([]);
  expect(body).toEqual({ type: code, day: today, ...expected });
  expect(recordBodies[family].parse(whole)).toEqual(whole);
});

test('a mark that is no longer offered is not sent, and a manager names the rep', () => {
  const form = { title: 'دوره', day: '2026-03-22', done: true };
  const { whole } = record('training', form, { role: 'manager', forOther: true });
  expect(recordBodies.calendar.parse(whole)).toMatchObject({ done: false, rep: '105' });
});

test.each<[string, Partial<RecordFormState>, string[]]>([
  ['sample', {}, ['customer', 'text', 'f1', 'f2']],
  [
    'sample',
    { customer: { id: 'pharmacy:2', label: '' }, raw: { text: 'x', f1: 'پرسیلا', f2: '1' } },
    ['customer'],
  ],
  ['training', { day: '' }, ['title', 'day']],
  ['symposium', { title: 'x', day: '2026-03-20', raw: { f1: '1' } }, ['time', 'place']],
  ['symposium', { title: 'x', time: '10:00', end: '10:00', place: doctor, raw: { f1: '1' } }, ['end_time']],
  ['congress', { plan: true, time: '11:30', raw: { f12: 'abc', f6: 'x' } }, ['time', 'f6']],
  ['congress', { time: '11:31', others: '1.5', raw: survey }, ['time', 'others']],
  ['nf', { title: 'x', day: '2026-03-20', time: '23:00' }, []],
  ['leave', { day: '2026-03-20' }, ['day']],
])('what keeps a "%s" with %j from being sent', (code, form, keys) => {
  expect(record(code, form).found).toEqual(keys);
});

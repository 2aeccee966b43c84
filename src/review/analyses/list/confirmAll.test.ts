import { ApiError } from '@/core/client';
import { exampleOffer as offer } from '../example.fixture';
import { firstPicks } from '../picks';
import { type ChangedPicks, confirmAll } from './confirmAll';

const picks = (vid: number): [string, ChangedPicks] => [
  `card ${vid}`,
  { vid, offer, picks: firstPicks(offer) },
];

const sent: string[] = [];
const seen = async () => true;
const ready = new Set(['card 7', 'card 3']);
const failing = (at?: string) => async (path: string) => {
  if (path === at) throw new ApiError(0, 'نشد.');
  sent.push(path);
  return { message: 'بقیه هم ثبت شد.' };
};

beforeEach(() => {
  sent.length = 0;
});

const [first, second] = ['/visits/7/analysis/confirm', '/visits/3/analysis/confirm'];
const ALL = '/rep/analyses/confirm-all';
const ONE = 'تحلیل ۱ ویزیت با تغییر‌های شما تأیید و ثبت شد.';

test('changed cards go first, in the order in which they were changed', async () => {
  const changed = new Map([picks(7), picks(3)]);
  await expect(confirmAll(changed, ready, failing(), seen)).resolves.toBe(
    `${ONE.replace('۱', '۲')} بقیه هم ثبت شد.`,
  );
  expect(sent).toEqual([first, second, ALL]);
  await expect(confirmAll(new Map([picks(3)]), ready, failing(), async () => false)).resolves.toBe(ONE);
  expect(sent.at(-1)).toBe(second);
  await expect(confirmAll(changed, ready, failing(), seen)).resolves.toBe('بقیه هم ثبت شد.');
});

test.each([
  ['the first card', first, 'نشد.', [], ['card 7', 'card 3']],
  ['the second card', second, `${ONE} نشد.`, [first], ['card 3']],
  ['all the others', ALL, `${ONE.replace('۱', '۲')} نشد.`, [first, second], []],
])('a failure at %s ends it; changes that weren’t confirmed stay', async (_, at, text, calls, left) => {
  const changed = new Map([picks(7), picks(3)]);
  await expect(confirmAll(changed, ready, failing(at), seen)).rejects.toThrow(text);
  expect(sent).toEqual(calls);
  expect([...changed.keys()]).toEqual(left);
});

test('a changed card that was decided elsewhere stops nothing, and its rep hears of it', async () => {
  const changed = new Map([picks(7), picks(3)]);
  await expect(confirmAll(changed, new Set(['card 3']), failing(), seen)).resolves.toBe(
    `تحلیل ۱ ویزیت در این میان جای دیگری بررسی شده بود؛ تغییر‌های شما در آن ثبت نشد. ${ONE} بقیه هم ثبت شد.`,
  );
  expect(sent).toEqual([second, ALL]);
});

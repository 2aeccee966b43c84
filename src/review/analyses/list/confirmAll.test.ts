import { ApiError } from '@/core/client';
import type { PickBody } from '@/review/AnalysisOffer';
import { type ChangedPicks, confirmAll } from './confirmAll';

const picks = (vid: number): [string, ChangedPicks] => [
  `card ${vid}`,
  { vid, body: { followups: [{ action: String(vid), due_days: 0 }] } as unknown as PickBody },
];

const sent: string[] = [];
const seen = async () => true;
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
  await expect(confirmAll(changed, failing(), seen)).resolves.toBe(
    `${ONE.replace('۱', '۲')} بقیه هم ثبت شد.`,
  );
  expect(sent).toEqual([first, second, ALL]);
  await expect(confirmAll(new Map([picks(3)]), failing(), async () => false)).resolves.toBe(ONE);
  expect(sent.at(-1)).toBe(second);
  await expect(confirmAll(changed, failing(), seen)).resolves.toBe('بقیه هم ثبت شد.');
});

test.each([
  ['the first card', first, 'نشد.', [], ['card 7', 'card 3']],
  ['the second card', second, `${ONE} نشد.`, [first], ['card 3']],
  ['all the others', ALL, `${ONE.replace('۱', '۲')} نشد.`, [first, second], []],
])('a failure at %s ends it; changes that weren’t confirmed stay', async (_, at, text, calls, left) => {
  const changed = new Map([picks(7), picks(3)]);
  await expect(confirmAll(changed, failing(at), seen)).rejects.toThrow(text);
  expect(sent).toEqual(calls);
  expect([...changed.keys()]).toEqual(left);
});

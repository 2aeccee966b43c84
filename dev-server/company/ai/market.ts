import { addDays, isoDay } from '@/core/format';
import { randomFrom } from '../../ground/random';
import type { CustomerType } from '../customers/customers';
import type { Person } from '../people/people';
import type { Visit } from '../visits/visits';

/** Something that a rep heard in the market. */
export interface MarketNews {
  id: number;
  created_at: string;
  rep_id: number;
  ctype: CustomerType | null;
  cid: number | null;
  visit_id: number | null;
  product: string | null;
  topic: string;
  detail: string;
}

const heard: [topic: string, detail: string][] = [
  ['بسته‌بندی', 'داروخانه می‌گوید جعبه تازه در قفسه جا نمی‌شود و بیماران هم شمار قرص‌ها را اشتباه می‌خوانند.'],
  [
    'همایش رقیب',
    'رقیب برای پزشکان این شهر یک همایش دوروزه گذاشته است. سخنران اصلی استاد دانشگاه است و هزینه اقامت را هم می‌دهند. چند پزشک گفته‌اند که پس از آن درباره تغییر نسخه تصمیم می‌گیرند و از ما هم برنامه‌ای مانند آن خواسته‌اند.',
  ],
  ['واردات موازی', 'همان دارو با برچسب خارجی و نیم قیمت در بازار دیده شده است.'],
  ['تغییر نماینده رقیب', 'نماینده تازه رقیب هر هفته سر می‌زند.'],
  ['کمپین دیجیتال', 'Competitor runs a campaign on Instagram: "3 boxes for 2".'],
];

/** What was recorded without a visit; its topics aren't among those that the visit form offers. */
export function makeMarketNews(people: Person[]): MarketNews[] {
  const random = randomFrom(1501);
  const reps = people.filter(({ role, line, active }) => role === 'rep' && line && active);
  // the last ones are older than all visits, and some weeks before those nothing was heard
  const days = [2, 5, 9, 16, 20, 33, 47, 60, 118, 121];
  return days.map((ago, at) => {
    const rep = random.pick(reps);
    const [topic, detail] = heard[at % heard.length] ?? ['', ''];
    return {
      id: at + 1,
      created_at: `${addDays(isoDay(), -ago)}T11:30:00`,
      rep_id: Number(rep.id),
      ctype: null,
      cid: null,
      visit_id: null,
      topic,
      detail,
      product: at % 3 === 0 ? null : (rep.line?.products[0] ?? null),
    };
  });
}

/** All that these people heard, the newest first. */
export function marketNewsOf(
  { visits, marketNews }: { visits: Visit[]; marketNews: MarketNews[] },
  people: readonly Person[],
): MarketNews[] {
  const ids = new Set(people.map(({ id }) => Number(id)));
  const fromVisits = visits.flatMap(({ mi, id, checkin, rep_id, ctype, cid }) =>
    mi.map(
      (piece, at): MarketNews => ({
        id: id * 100 + at,
        created_at: checkin,
        visit_id: id,
        rep_id,
        ctype,
        cid,
        topic: piece.topic,
        product: piece.product,
        detail: piece.detail,
      }),
    ),
  );
  return [...fromVisits, ...marketNews]
    .filter(({ rep_id }) => ids.has(rep_id))
    .sort((one, two) => Number(two.created_at > one.created_at) - Number(two.created_at < one.created_at));
}

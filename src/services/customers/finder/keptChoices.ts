import { comparePersian } from '@/core/format';
import type { KeptCustomerRow } from '@/services/customers/kept/KeptCustomerRow';
import type { KeptLists } from '@/services/customers/kept/KeptLists';
import { type Pace, pace } from '@/services/customers/pace';
import { refOf } from '@/services/customers/reference';
import { tight } from '@/services/customers/search/folding';

/** The cities and centres that a search can be narrowed to. */
export interface CustomerFilterChoices {
  /** `n`: how many customers are there. */
  cities: { name: string; n: number }[];
  /** `n`: how many doctors work there. */
  centers: { id: number; name: string; city?: string | null; kind?: string | null; n: number }[];
}

interface Counted {
  n: number;
  name: string;
}

const byNumber = (a: Counted, b: Counted) => b.n - a.n || comparePersian(a.name, b.name);

/** Comparing two Persian names takes a phone long. */
async function inOrder<Place extends Counted>(places: readonly Place[], pause: Pace): Promise<Place[]> {
  if (pause.isDue()) await pause.taken();
  if (places.length <= 50) return [...places].sort(byNumber);
  const half = places.length >> 1;
  const first = await inOrder(places.slice(0, half), pause);
  const rest = await inOrder(places.slice(half), pause);
  const merged: Place[] = [];
  let next = 0;
  for (const place of first) {
    if (pause.isDue()) await pause.taken();
    for (let other = rest[next]; other && byNumber(other, place) < 0; other = rest[++next])
      merged.push(other);
    merged.push(place);
  }
  return [...merged, ...rest.slice(next)];
}

async function count({ mine, all }: KeptLists): Promise<CustomerFilterChoices> {
  const pause = pace();
  const own = new Set(mine.map(({ ctype, id }) => refOf(ctype, id)));
  const cities = new Map<string, { name: string; n: number }>();
  // one city is written in a few ways, but in many thousand rows
  const written = new Map<string, { name: string; n: number }>();
  const doctors = new Map<number, number>();
  const centers: KeptCustomerRow[] = [];

  const add = (row: KeptCustomerRow) => {
    const name = row.city?.trim();
    if (name) {
      const key = written.has(name) ? '' : tight(name);
      const city = written.get(name) ?? cities.get(key) ?? { name, n: 0 };
      city.n += 1;
      written.set(name, city);
      if (key) cities.set(key, city);
    }
    if (row.ctype === 'center') centers.push(row);
    if (row.ctype === 'doctor')
      for (const center of new Set(row.centers)) doctors.set(center, (doctors.get(center) ?? 0) + 1);
  };
  mine.forEach(add);
  for (const row of all) {
    if (pause.isDue()) await pause.taken();
    if (!own.has(refOf(row.ctype, row.id))) add(row);
  }

  return {
    cities: await inOrder([...cities.values()], pause),
    centers: await inOrder(
      centers.map(({ id, name, city, kind }) => ({
        id,
        name,
        city: city || null,
        kind: kind || 'hospital',
        n: doctors.get(id) ?? 0,
      })),
      pause,
    ),
  };
}

let latest: { of: KeptLists; choices: Promise<CustomerFilterChoices> } | undefined;

/** What the lists on the phone can be narrowed to, counted once and in pieces that leave the app usable. */
export function keptChoices(lists: KeptLists): Promise<CustomerFilterChoices> {
  if (latest?.of.mine !== lists.mine || latest.of.all !== lists.all)
    latest = { of: lists, choices: count(lists) };
  return latest.choices;
}

import { comparePersian } from '@/core/format';
import type { KeptCustomerRow } from '@/services/customers/kept/KeptCustomerRow';
import type { KeptLists } from '@/services/customers/kept/KeptLists';
import { refOf } from '@/services/customers/reference';
import { tight } from '@/services/customers/search/folding';

/** The cities and centres that a search can be narrowed to. */
export interface CustomerFilterChoices {
  /** `n`: how many customers are there. */
  cities: { name: string; n: number }[];
  /** `n`: how many doctors work there. */
  centers: { id: number; name: string; city?: string | null; kind?: string | null; n: number }[];
}

const byNumber = (a: { n: number; name: string }, b: { n: number; name: string }) =>
  b.n - a.n || comparePersian(a.name, b.name);

/** What the lists on the phone can be narrowed to. */
export function keptChoices({ mine, all }: KeptLists): CustomerFilterChoices {
  const own = new Set(mine.map(({ ctype, id }) => refOf(ctype, id)));
  const cities = new Map<string, { name: string; n: number }>();
  // one city is written in a few ways, but in many thousand rows
  const written = new Map<string, { name: string; n: number }>();
  const doctors = new Map<number, number>();
  const centers: KeptCustomerRow[] = [];

  const count = (row: KeptCustomerRow) => {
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
  mine.forEach(count);
  for (const row of all) if (!own.has(refOf(row.ctype, row.id))) count(row);

  return {
    cities: [...cities.values()].sort(byNumber),
    centers: centers
      .map(({ id, name, city, kind }) => ({
        id,
        name,
        city: city || null,
        kind: kind || 'hospital',
        n: doctors.get(id) ?? 0,
      }))
      .sort(byNumber),
  };
}

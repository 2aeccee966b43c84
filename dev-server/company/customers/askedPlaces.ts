import { addDays, isoDay } from '@/core/format';
import type { Company } from '../company';
import type { Customer } from './customers';
import type { PlaceChange } from './placeChanges';

/** What reps of the first team propose about where their customers are: with all that can be said, and with little. */
export function addAskedPlaces({ people, customers, visits, placeChanges }: Company): void {
  const rep = people.find(({ username }) => username === 'rep13');
  if (!rep) return;
  const own = customers.filter(({ reps }) => reps.includes(rep.id));
  const [first, second] = own.filter(({ type, places }) => type === 'doctor' && places.length > 0);
  const pharmacy = own.find(({ type }) => type === 'pharmacy') ?? own.at(-1);

  const ask = (customer: Customer | undefined, daysAgo: number, more: Partial<PlaceChange>) => {
    if (!customer) return;
    const { type, id, address, city, geo } = customer;
    placeChanges.push({
      id: (placeChanges.at(-1)?.id ?? 0) + 1,
      ctype: type,
      cid: id,
      person_id: Number(rep.id),
      created_at: `${addDays(isoDay(), -daysAgo)}T12:40:00`,
      status: 'open',
      remove: false,
      place_id: null,
      new_kind: null,
      new_tag: null,
      center_id: null,
      visit_id: null,
      lat: null,
      lng: null,
      accuracy: null,
      picked: false,
      address: '',
      city: '',
      note: '',
      old: { customer: { address, city, geo } },
      ...more,
    });
  };
  const visit = visits.findLast(({ ctype, cid }) => ctype === 'doctor' && cid === first?.id);
  ask(first, 3, {
    place_id: first?.places[0]?.id ?? null,
    // in another city than the one on record
    lat: 36.2605,
    lng: 50.0041,
    accuracy: 18,
    visit_id: visit?.id ?? null,
    address: 'خیابان فلسطین، ساختمان پزشکان نور، طبقه ۲',
    city: 'قزوین',
    note: 'مطب از اول ماه جابه‌جا شده است.',
  });
  ask(second, 2, { new_kind: 'clinic', lat: 35.7012, lng: 51.4021, picked: true });
  ask(pharmacy, 1, { address: 'خیابان پیروزی، پلاک ۱۱۰' });
}

import { addDays, isoDay, isWorkday } from '@/core/format';
import type { Random } from '../../ground/random';
import type { Customer } from '../customers/customers';
import { chipOf, type ProductMessage, reactions, topics } from '../customers/messages';
import type { Person } from '../people/people';
import { makeVisit, type Visit } from './visits';

const DAYS = 91;

const said = [
  'از نتیجه درمان راضی بود و نمونه علمی خواست.',
  'گفت بیماران درباره قیمت می‌پرسند؛ توضیح دادم که بیمه پوشش می‌دهد.',
  'فرصت کم بود؛ قرار شد هفته بعد با مقاله برگردم.',
  'درباره مقایسه با رقیب پرسید و قانع شد.',
  'چند بیمار تازه را با این دارو شروع کرده است.',
];
const heard = [
  'رقیب تا پایان ماه یک بسته اضافه رایگان می‌دهد.',
  'در داروخانه‌های اطراف پیدا نمی‌شود.',
  'بیمه تکمیلی نسخه را برگردانده است.',
];

/** What the reps did over some months, oldest first. `rep12` has just begun. */
export function makeVisits(
  random: Random,
  people: Person[],
  customers: Customer[],
  productMessages: ProductMessage[],
): Visit[] {
  const today = isoDay();
  const visits: Visit[] = [];
  const field = people
    .filter((person) => person.role === 'rep' || person.fieldWork)
    .map((person) => ({ person, own: customers.filter((one) => one.reps.includes(person.id)) }))
    .filter(({ own }) => own.length > 0);

  function add(person: Person, customer: Customer, day: string, minutes: number, more: Partial<Visit> = {}) {
    const doctor = customer.type === 'doctor';
    const line = person.line ?? { name: '', products: [] };
    const products = line.products.filter((product) => (doctor ? customer.grades[product] : true));
    const product = random.pick(products.length > 0 ? products : line.products);
    const message = productMessages.find((one) => one.product === product);
    const reaction = doctor ? random.pick(reactions) : null;
    const place = customer.places[0];
    const time = [minutes / 60, minutes % 60].map((part) => String(Math.floor(part)).padStart(2, '0'));
    const id = 4001 + visits.length;
    visits.push(
      makeVisit(
        {
          id,
          ctype: customer.type,
          cid: customer.id,
          rep_id: Number(person.id),
          line: line.name,
          checkin: `${day}T${time.join(':')}`,
          duration: random.int(2, 6) * 5,
          lat: place?.lat ?? customer.lat,
          lng: place?.lng ?? customer.lng,
          accuracy: 20,
          trust: 'device',
          place_id: place?.id ?? null,
          distance: place?.located ? random.int(3, 90) : null,
          review: random.chance(0.06) ? 'auto' : null,
          summary: `${product}: ${random.pick(said)}`,
          products: [product],
          reaction,
          reactions: reaction ? { [product]: reaction } : {},
          mi: random.chance(0.05)
            ? [{ id, topic: random.pick(topics), product, detail: random.pick(heard) }]
            : [],
        },
        !!message &&
          doctor && {
            messages: [chipOf(message)],
            message_cats: [message.category],
            message_ids: [message.id],
          },
        more,
      ),
    );
  }

  const idOf = (username: string) => people.find((one) => one.username === username)?.id;
  /** Who goes along, where it isn't the rep's manager. */
  const others: Record<string, string | undefined> = { rep2: idOf('rep3'), field: idOf('manager2') };
  /** Two reps of the largest team, and the one who has just begun, were never accompanied. */
  const evaluated = ({ username }: Person) => !['rep12', 'rep15', 'rep16'].includes(username);
  const doubleWith = ({ username, managerId }: Person): Partial<Visit> | false => {
    const companion = others[username] ?? managerId;
    return !!companion && { type_code: 'double', double_with: Number(companion), double_status: 'confirmed' };
  };

  // one doctor has been visited for years
  const old = customers.find(({ type, id }) => type === 'doctor' && id === 7);
  const first = field.find(({ person }) => person.username === 'rep');
  if (old && first)
    for (let ago = 1100; ago > DAYS; ago -= 3.4)
      add(first.person, old, addDays(today, -Math.floor(ago)), 990, {
        source: ago > 500 ? 'dormilan' : 'bale',
      });

  for (let ago = DAYS; ago > 0; ago--) {
    const day = addDays(today, -ago);
    if (!isWorkday(day)) continue;
    for (const { person, own } of field) {
      const count = random.int(3, 6);
      for (let nth = 0; nth < count; nth++)
        add(person, random.pick(own), day, 540 + nth * 60 + random.int(0, 25), {
          absent: random.chance(0.03),
          ...(evaluated(person) && ago < 90 && random.chance(0.02) && doubleWith(person)),
          ...(random.chance(0.04) && { vtype: 'phone', lat: null, lng: null, distance: null }),
        });
    }
  }
  return visits;
}

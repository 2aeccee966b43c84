import { addDays, isoDay, isWorkday } from '@/core/format';
import type { Random } from '../../ground/random';
import type { Customer } from '../customers/customers';
import { chipOf, type ProductMessage, reactions, topics } from '../customers/messages';
import type { Person } from '../people/people';
import { type GradeRulesSet, monthlyNeed } from '../periods/gradeRules';
import { makeVisit, type Visit } from './visits';

const DAYS = 91;
/** Working days of a month. */
const MONTH = 22;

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

/** Of the visits that their target doctors need, what reps aim at: two do too little, and two more than enough. */
const PACE: Record<string, number> = { rep7: 0.5, rep8: 1.5, rep15: 0.5, rep16: 1.5 };
const USUAL_PACE = 1.1;

/** What a manager turned down, and what was recorded a day later. */
const invalid: Partial<Visit> = {
  review: 'rejected',
  valid: false,
  distance: 2600,
  reason: 'موقعیت گوشی درست نبود.',
  review_note: 'آن ساعت جای دیگری بودید.',
};
const late = (day: string): Partial<Visit> => ({
  late: true,
  review: 'approved',
  reason: 'گوشی خاموش شده بود.',
  created_at: `${addDays(day, 1)} 09:10:00`,
});

/** What the reps did over some months, oldest first. `rep12` has just begun. */
export function makeVisits(
  random: Random,
  people: Person[],
  customers: Customer[],
  productMessages: ProductMessage[],
  gradeRules: GradeRulesSet,
): Visit[] {
  const today = isoDay();
  const visits: Visit[] = [];
  const field = people
    .filter((person) => person.role === 'rep' || person.fieldWork)
    .map((person) => {
      const own = customers.filter((one) => one.reps.includes(person.id));
      const targets = own.filter((one) => one.targets.includes(person.id));
      const pace = PACE[person.username] ?? USUAL_PACE;
      const turns = targets.map((doctor) => {
        // where the map doesn't lead, most go less often
        const isFar = pace <= USUAL_PACE && !doctor.places.some(({ located }) => located);
        const every = ((isFar ? 4 : 1) * MONTH) / (monthlyNeed({ gradeRules }, doctor, person.line) * pace);
        return { doctor, every, next: random.int(0, Math.floor(every)) };
      });
      return { person, others: own.filter((one) => !targets.includes(one)), turns };
    })
    .filter(({ others }) => others.length > 0);

  /** Mostly a target doctor whose turn it is, by the grade; and on the way pharmacies, centres and other doctors. */
  function whom({ others, turns }: (typeof field)[number], workday: number): Customer {
    const waiting = turns.filter(({ next }) => next <= workday);
    if (waiting.length === 0 || random.chance(0.12)) return random.pick(others);
    const turn = random.pick(waiting);
    turn.next = workday + turn.every;
    return turn.doctor;
  }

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

  // counted in working days, and with as many random numbers on each: whatever the weekday, the company is the same
  let workday = 0;
  for (let ago = DAYS; ago > 0; ago--) {
    const day = addDays(today, -ago);
    if (!isWorkday(day)) continue;
    workday += 1;
    for (const one of field) {
      const { person, turns } = one;
      const count = random.int(2, 4) + (turns.length > 20 ? 2 : 0);
      for (let nth = 0; nth < count; nth++)
        add(person, whom(one, workday), day, 540 + nth * 60 + random.int(0, 25), {
          absent: random.chance(0.03),
          ...(random.chance(0.02) && evaluated(person) && ago < 90 && doubleWith(person)),
          ...(random.chance(0.006) && invalid),
          ...(random.chance(0.02) && ago > 1 && late(day)),
          ...(random.chance(0.04) && { vtype: 'phone', lat: null, lng: null, distance: null }),
        });
    }
  }
  // the first rep's manager came along to a pharmacy too
  const pharmacy = visits.find(
    ({ ctype, rep_id, checkin }) =>
      ctype === 'pharmacy' && String(rep_id) === first?.person.id && checkin > addDays(today, -60),
  );
  if (pharmacy && first) Object.assign(pharmacy, doubleWith(first.person));
  return visits;
}

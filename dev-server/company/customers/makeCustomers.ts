import { addDays, isoDay } from '@/core/format';
import type { Place } from '@/customers/Place';
import type { Random } from '../../ground/random';
import { centerNames, centerTitles, cities, family, given } from '../people/names';
import type { Line, Person } from '../people/people';
import { type Customer, type CustomerType, type Grade, kinds } from './customers';
import { knownCustomers } from './knownCustomers';

const specialtiesOf: Record<string, string[]> = {
  Cardio: ['cardiology', 'internal', 'general'],
  Derma: ['dermatology', 'general'],
  CNS: ['neurology', 'psychiatry', 'general'],
};
const grades = ['KOL', 'A+', 'A', 'A', 'B+', 'B', 'B', 'C', 'C', 'C'];
const shares = cities.flatMap((city) => Array.from({ length: city.share }, () => city));
const weekdays = ['saturday', 'sunday', 'monday', 'tuesday', 'wednesday'];

const worksIn = (person: Person, city: string) => person.area?.includes(city) ?? false;

/** Some two thousand customers, each with the reps of its city. */
export function makeCustomers(random: Random, people: Person[], lines: Line[]): Customer[] {
  const field = people.filter((person) => person.role === 'rep' || person.fieldWork);
  const today = isoDay();
  let lastPlace = 0;

  const place = (kind: Place['kind'], label: string, of: Customer, located: boolean): Place => ({
    id: ++lastPlace,
    kind,
    label,
    tag: null,
    located,
    lat: located ? of.lat : null,
    lng: located ? of.lng : null,
    geo: located ? 'exact' : null,
    address: of.address,
    city: of.city,
    center_id: null,
  });

  /** What all customers have; `line` is the one whose reps visit this one, or null for all lines. */
  function base(type: CustomerType, id: number, kind: string, line: Line | null): Customer {
    const city = random.pick(shares);
    const district = random.pick(city.districts);
    const reps = field.filter((one) => worksIn(one, city.name) && (!line || one.line === line));
    const visitor = reps.length > 0 ? random.pick(reps) : undefined;
    return {
      type,
      id,
      name: '',
      kind,
      specialty: null,
      city: city.name,
      district,
      address: `${district}، کوچه ${random.int(1, 40)}، پلاک ${random.int(1, 220)}`,
      phone: `0${random.int(21, 51)}${random.int(22000000, 88999999)}`,
      mobile: null,
      lat: city.at[0] + random.int(-500, 500) / 10_000,
      lng: city.at[1] + random.int(-500, 500) / 10_000,
      geo: 'exact',
      grades: {},
      rating: null,
      reps: reps.filter((one) => one === visitor || random.chance(0.2)).map((one) => one.id),
      targets: [],
      perMonth: {},
      places: [],
      pharmacy_id: null,
      staff: [],
      schedule: [],
      note: '',
    };
  }

  function center(id: number): Customer {
    const kind = random.chance(0.5) ? 'hospital' : 'clinic';
    const customer = base('center', id, kind, null);
    const name = `${centerTitles[kind]} ${random.pick(centerNames)}`;
    const places = [place(kind, name, customer, true)];
    return { ...customer, name, places, rating: random.pick(['A', 'B', 'C']) };
  }

  function pharmacy(id: number): Customer {
    const kind = random.chance(0.9) ? 'pharmacy' : random.pick(['lab', 'distributor', 'fda']);
    const customer = base('pharmacy', id, kind, null);
    const own = kind === 'pharmacy' ? `داروخانه دکتر ${random.pick(family)}` : '';
    const name = own || `${centerTitles[kind]} ${kind === 'fda' ? customer.city : random.pick(centerNames)}`;
    const located = random.chance(0.8);
    const places = located ? [place('other', kinds[kind] ?? name, customer, true)] : [];
    const rating = kind === 'pharmacy' ? random.pick(['A+', 'A', 'B+', 'B', 'C', '1']) : null;
    return { ...customer, name, places, rating, geo: located ? 'exact' : 'city' };
  }

  function doctor(id: number, centers: Customer[]): Customer {
    const line = random.pick(lines);
    const customer = base('doctor', id, 'doctor', line);
    const own = random.chance(0.9) ? gradesIn(line) : {};
    const worth = Object.values(own).some(({ grade, kol }) => kol || (grade && grade < 'C'));
    const located = random.chance(0.8);
    const places = [place('office', 'مطب', customer, located)];
    const near = centers.filter(({ city }) => city === customer.city);
    if (near.length > 0 && random.chance(0.2)) {
      const second = random.pick(near);
      places.push({ ...place(second.kind, second.name, second, true), center_id: second.id });
    }
    return {
      ...customer,
      name: `${random.pick(given)} ${random.pick(family)}`,
      specialty: random.pick(specialtiesOf[line.name] ?? ['general']),
      mobile: random.chance(0.4) ? `0912${random.int(1000000, 9999999)}` : null,
      geo: located ? 'exact' : 'city',
      grades: own,
      targets: worth ? customer.reps.filter(() => random.chance(0.7)) : [],
      places,
      schedule: weekdays.filter(() => random.chance(0.5)).map((day) => [day, 16 * 60, 20 * 60]),
    };
  }

  /** The grade of the line's first product, and somewhat lower ones for some of the others. */
  function gradesIn(line: Line): Record<string, Grade> {
    const first = random.int(0, grades.length - 1);
    return Object.fromEntries(
      line.products
        .filter((_, at) => at === 0 || random.chance(0.6))
        .map((product, at) => {
          const grade = grades[Math.min(first + at * 2, grades.length - 1)] ?? 'C';
          const day = addDays(today, -random.int(10, 200));
          return [product, { grade: grade === 'KOL' ? null : grade, kol: grade === 'KOL', day }];
        }),
    );
  }

  const many = <Item>(count: number, make: (id: number) => Item) =>
    Array.from({ length: count }, (_, at) => make(at + 1));
  const centers = many(140, center);
  const customers = [...many(1300, (id) => doctor(id, centers)), ...many(560, pharmacy), ...centers];
  for (const [ref, known] of Object.entries(knownCustomers(people, place))) {
    const customer = customers.find(({ type, id }) => `${type}:${id}` === ref);
    if (customer) Object.assign(customer, known(customer));
  }
  return customers;
}

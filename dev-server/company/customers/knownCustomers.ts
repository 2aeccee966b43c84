import { isoDay } from '@/core/format';
import type { Place } from '@/customers/Place';
import type { Person } from '../people/people';
import type { Customer, Grade } from './customers';

/** Where the browser tests' phone stands. */
export const HERE = { lat: 35.7575, lng: 51.4099 };

type MakePlace = (kind: Place['kind'], label: string, of: Customer, located: boolean) => Place;

/** Customers that show something worth seeing, each with what makes it so. The rep of the name is `rep`. */
export function knownCustomers(
  people: Person[],
  place: MakePlace,
): Record<string, (customer: Customer) => Partial<Customer>> {
  const idOf = (username: string) => people.find((one) => one.username === username)?.id ?? '';
  const own = { reps: [idOf('rep')], targets: [idOf('rep')] };
  const near = { city: 'تهران', district: 'ونک', address: 'ونک، خیابان ملاصدرا، پلاک ۱۲، طبقه ۳' };
  const here = { ...near, ...HERE, geo: 'exact' } as const;
  const unplaced = { ...near, lat: 35.7219, lng: 51.3347, geo: 'city' } as const;
  const grade = (text: string): Grade => ({ grade: text, kol: false, day: isoDay() });
  const at = (kind: Place['kind'], label: string, customer: Customer, where: object, located = true) =>
    place(kind, label, { ...customer, ...where }, located);

  return {
    // two located places, Arabic letters, a number with a hyphen, KOL
    'doctor:1': (one) => ({
      ...here,
      ...own,
      name: 'شهرام نيك‌پور',
      specialty: 'cardiology',
      phone: '۰۲۱-۸۸۷۷۶۶۵۵',
      grades: { کاردیوزل: { ...grade('A'), kol: true }, لیپیناب: grade('A'), پرسیلا: grade('B+') },
      places: [
        at('office', 'مطب', one, here),
        { ...at('hospital', 'بیمارستان مهر', one, { ...here, lat: 35.7812, lng: 51.4375 }), center_id: 1 },
      ],
      schedule: [
        ['saturday', 960, 1200],
        ['monday', 960, 1200],
        ['wednesday', 630, 780],
      ],
      pharmacy_id: 2,
      note: 'پیش از ویزیت با منشی هماهنگ کنید.',
    }),
    // the only place has no position; two numbers in one text; the name holds the title
    'doctor:2': (one) => ({
      ...unplaced,
      ...own,
      name: 'دکتر مهتاب رفیعی',
      specialty: 'internal',
      phone: '۰۲۱۸۸۷۷۶۶۵۵ / ۰۲۱۸۸۷۷۶۶۵۶',
      mobile: null,
      grades: { کاردیوزل: grade('A+') },
      places: [at('office', 'مطب', one, unplaced, false)],
    }),
    // never graded; one of two places has a position
    'doctor:3': (one) => ({
      ...here,
      ...own,
      name: 'پیمان آذرنیا',
      specialty: 'general',
      targets: [],
      grades: {},
      places: [at('office', 'مطب', one, here), at('clinic', 'کلینیک شفا', one, here, false)],
    }),
    'doctor:4': () => ({
      ...here,
      name: 'گلناز شریعتی',
      specialty: 'cardiology',
      reps: [idOf('rep2')],
      targets: [idOf('rep2')],
    }),
    // on the lists of two lines
    'doctor:5': () => ({
      ...here,
      name: 'بابک دولتشاهی',
      specialty: 'general',
      reps: [idOf('rep'), idOf('rep5')],
      targets: [idOf('rep')],
      grades: { کاردیوزل: grade('A'), لیپیناب: grade('B'), نوروویس: grade('B+') },
      perMonth: { Cardio: 2.5 },
    }),
    'doctor:6': () => ({ ...here, name: 'هما وثوقی', specialty: 'cardiology', reps: [], targets: [] }),
    // visited for years: see `makeVisits`
    'doctor:7': () => ({
      ...here,
      ...own,
      name: 'منوچهر کاظمی',
      specialty: 'cardiology',
      grades: { کاردیوزل: grade('A+'), لیپیناب: grade('A+') },
    }),
    'doctor:8': () => ({
      ...own,
      name: 'نیلوفر سپهری',
      specialty: 'internal',
      city: 'تهران',
      lat: null,
      lng: null,
      places: [],
    }),
    'doctor:9': () => ({
      ...here,
      ...own,
      name: 'سیده فاطمه‌سادات حسینی‌نژاد طباطبایی اصفهانی',
      specialty: 'cardiology',
      address:
        'خیابان ولیعصر، بالاتر از میدان ونک، کوچه شهید محمدرضا نوربخش، ساختمان پزشکان آفتاب، طبقه هشتم، واحد ۸۰۲',
    }),
    // in today's plan; one follow-up is late, one is due today
    'doctor:10': (one) => ({
      ...here,
      ...own,
      name: 'کیوان راد',
      specialty: 'cardiology',
      grades: { کاردیوزل: grade('A'), پرسیلا: grade('A') },
      pharmacy_id: 2,
      places: [at('office', 'مطب', one, here)],
    }),
    'pharmacy:1': () => ({ ...unplaced, ...own, name: 'داروخانه دکتر نوری', kind: 'pharmacy', places: [] }),
    'pharmacy:2': (one) => ({
      ...here,
      ...own,
      name: 'داروخانه ونک',
      kind: 'pharmacy',
      places: [at('other', 'داروخانه', one, here)],
    }),
    'pharmacy:3': () => ({ ...here, ...own, name: 'آزمایشگاه رازی', kind: 'lab', rating: null }),
    'pharmacy:4': () => ({ ...here, ...own, name: 'پخش دارویی البرز', kind: 'distributor', rating: null }),
    'center:1': (one) => ({
      ...here,
      lat: 35.7812,
      lng: 51.4375,
      name: 'بیمارستان مهر',
      kind: 'hospital',
      ...own,
      staff: [
        { id: 1, name: 'فریبا ملکی', job_title: 'مسئول داروخانه', mobile: '09121112233' },
        { id: 2, name: 'مسعود ایزدی', groups: 'تدارکات', phone: '021-88001122' },
      ],
      places: [at('hospital', 'بیمارستان', one, { ...here, lat: 35.7812, lng: 51.4375 })],
    }),
  };
}

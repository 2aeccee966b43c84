import type { Random } from '../ground/random';
import type { Line, Person } from './people';

export type CustomerType = 'doctor' | 'pharmacy' | 'center';

export interface Customer {
  type: CustomerType;
  /** Counts from 1 within its type: "doctor:17" names one customer. */
  id: number;
  name: string;
  /** Of doctors: a key of `specialties`. */
  specialty: string | null;
  city: string;
  district: string;
  address: string;
  phone: string;
  lat: number;
  lng: number;
  /** Of doctors: the grade in each line, by the line's name. */
  grades: Record<string, string>;
  /** Who visits this customer. */
  reps: string[];
}

export const specialties: Record<string, string> = {
  cardiology: 'قلب و عروق',
  internal: 'داخلی',
  dermatology: 'پوست و مو',
  neurology: 'مغز و اعصاب',
  psychiatry: 'روان‌پزشکی',
  general: 'عمومی',
};

const specialtiesOf: Record<string, string[]> = {
  Cardio: ['cardiology', 'internal', 'general'],
  Derma: ['dermatology', 'general'],
  CNS: ['neurology', 'psychiatry', 'general'],
};

/** `share`: how many customers a city has beside the others. */
const cities = [
  {
    name: 'تهران',
    at: [35.7219, 51.3347],
    share: 8,
    districts: ['ونک', 'تجریش', 'سعادت‌آباد', 'پونک', 'نارمک', 'نازی‌آباد', 'یوسف‌آباد'],
  },
  { name: 'کرج', at: [35.8327, 50.9915], share: 2, districts: ['گوهردشت', 'عظیمیه', 'مهرشهر'] },
  { name: 'اصفهان', at: [32.6546, 51.668], share: 3, districts: ['چهارباغ', 'خانه اصفهان', 'مرداویج'] },
  { name: 'شیراز', at: [29.5918, 52.5837], share: 3, districts: ['ملاصدرا', 'معالی‌آباد', 'زند'] },
  { name: 'مشهد', at: [36.2605, 59.6168], share: 2, districts: ['احمدآباد', 'وکیل‌آباد', 'سجاد'] },
  { name: 'تبریز', at: [38.0962, 46.2738], share: 2, districts: ['ولیعصر', 'آبرسان', 'شهناز'] },
] as const;

const given = [
  ['علی', 'محمد', 'رضا', 'حسین', 'امیر', 'سعید', 'مهدی', 'فرهاد', 'کامران', 'بهنام', 'آرش'],
  ['مریم', 'زهرا', 'فاطمه', 'لیلا', 'نرگس', 'شیرین', 'پریسا', 'آزاده', 'مینا', 'ژاله', 'سمانه'],
].flat();
const family = [
  'کریمی',
  'موسوی',
  'رحیمی',
  'جعفری',
  'صالحی',
  'نجفی',
  'باقری',
  'فرهادی',
  'سلیمانی',
  'طاهری',
  'گودرزی',
  'پورمحمدی',
  'شجاعی',
  'حاتمی',
  'میرزایی',
  'خلیلی',
  'دهقان',
  'رستمی',
  'عظیمی',
  'طباطبایی‌نژاد',
  'احمدی‌پور شیرازی',
];
const centers = ['بیمارستان', 'درمانگاه', 'کلینیک', 'مرکز جراحی محدود'];
const centerNames = ['مهر', 'پارس', 'آتیه', 'سینا', 'رازی', 'نور', 'امید', 'شفا', 'کوثر', 'آرمان'];
const grades = ['KOL', 'A+', 'A', 'A', 'B+', 'B', 'B', 'C', 'C', 'C'];

/** The cities where a person visits customers. */
function worksIn(person: Person, city: string): boolean {
  return person.area?.includes(city) ?? false;
}

/** Some two thousand customers, each with the reps of its city. */
export function makeCustomers(random: Random, people: Person[], lines: Line[]): Customer[] {
  const shares = cities.flatMap((city) => Array.from({ length: city.share }, () => city));
  const field = people.filter((person) => person.role === 'rep' || person.fieldWork);

  const make = (type: CustomerType, id: number): Customer => {
    const city = random.pick(shares);
    const district = random.pick(city.districts);
    const person = `${random.pick(given)} ${random.pick(family)}`;
    const line = random.pick(lines);
    const local = field.filter((one) => worksIn(one, city.name));
    const own =
      type === 'doctor' ? local.filter((one) => one.lines.some((each) => each.id === line.id)) : local;
    const visitor = own.length > 0 ? random.pick(own) : undefined;
    return {
      type,
      id,
      name:
        type === 'doctor'
          ? person
          : type === 'pharmacy'
            ? `داروخانه دکتر ${random.pick(family)}`
            : `${random.pick(centers)} ${random.pick(centerNames)}`,
      specialty: type === 'doctor' ? random.pick(specialtiesOf[line.name] ?? ['general']) : null,
      city: city.name,
      district,
      address: `${city.name}، ${district}، کوچه ${random.int(1, 40)}، پلاک ${random.int(1, 220)}`,
      phone: `0${random.int(21, 51)}${random.int(22000000, 88999999)}`,
      lat: city.at[0] + random.int(-500, 500) / 10_000,
      lng: city.at[1] + random.int(-500, 500) / 10_000,
      grades: type === 'doctor' && random.chance(0.9) ? { [line.name]: random.pick(grades) } : {},
      reps: own.filter((one) => one === visitor || random.chance(0.2)).map((one) => one.id),
    };
  };

  const many = (type: CustomerType, count: number) =>
    Array.from({ length: count }, (_, at) => make(type, at + 1));
  return [...many('doctor', 1300), ...many('pharmacy', 560), ...many('center', 140)];
}

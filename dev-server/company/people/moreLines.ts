import { localStampSeconds } from '@/core/format';
import type { Company } from '../company';
import type { Line, Person } from './people';

type Named = Pick<Line, 'id' | 'name'> & Partial<Line>;

/** Made anew for each company: people change lines and their products. */
const makeMore = (): Named[] => [
  // names that look alike, with reps under two managers of whom none holds the line
  { id: 4, name: 'Women Health', unit: 'بیمارستانی', products: [], t_visits: 90 },
  { id: 5, name: 'WomenHealth', unit: 'مطب', products: ['Ostelin D3'] },
  // nobody sells it any more, but a manager still holds it
  { id: 6, name: 'Vaccine', unit: 'بیمارستانی', active: false, products: [] },
];

const reps: [username: string, name: string, line: number, manager: string][] = [
  ['rep19', 'شیرین بهمنی', 4, 'field'],
  ['rep20', 'فرهاد سلطانی', 4, 'manager'],
  ['rep21', 'لیلا کاویانی', 5, 'field'],
];

/** What an admin has to put in order. It comes when everything else is made, and changes nothing of that. */
export function addLines({ lines, people, devices }: Company) {
  lines.push(
    ...makeMore().map((line) => ({
      unit: null,
      active: true,
      products: [],
      t_visits: null,
      visits: null,
      visitsLocked: false,
      ...line,
    })),
  );
  const by = (username: string) => people.find((one) => one.username === username) as Person;
  const lineBy = (id: number) => lines.find((line) => line.id === id) ?? null;
  const like = by('rep18');
  for (const [username, name, line, manager] of reps)
    people.push({
      ...like,
      id: String(101 + people.length),
      username,
      name,
      line: lineBy(line),
      managerId: by(manager).id,
      area: 'یزد',
      region: 'مرکز',
      phone: null,
      targets: { ...like.targets },
    });

  by('manager3').leads = lines.filter(({ id }) => id === 6);
  const derma = lineBy(2);
  if (derma) derma.visitsLocked = true;

  const at = localStampSeconds(Date.now() - 4 * 86_400_000);
  const update = '3f6c2a1e-8b1d-4c0a-9a53-0b6e2f7d9c11';
  for (const [username, last] of [
    ['rep', update],
    ['rep2', 'embedded'],
  ] as const) {
    const device = devices.find(({ personId }) => personId === by(username).id);
    if (device) device.app = { tag: `android/1.4.10/41/1.4/${last}`, at };
  }
}

import { randomBytes } from 'node:crypto';
import { localStampSeconds } from '@/core/format';
import { type Random, randomFrom } from '../ground/random';
import { type Customer, makeCustomers } from './customers';
import { type Line, lines, makePeople, type Person } from './people';

/** Something that a rep has sent and a manager has to look at. */
export interface Waiting {
  kind: 'approval' | 'compliance';
  repId: string;
}

export interface Notification {
  id: number;
  personId: string;
  title: string;
  body?: string;
  link?: string;
  read_at: string | null;
  created_at: string;
}

/** A phone on which somebody is signed in. */
export interface Device {
  id: number;
  personId: string;
  token: string;
  device: string | null;
  created_at: string;
  last_used: string | null;
  expires_at: string;
}

/** The newest Android package, when one is on offer. */
export interface Release {
  version_code: number;
  runtime_version?: string;
  version: string;
  notes?: string;
  url: string;
}

/** All that the server knows. What only one feature needs lives in that feature's file. */
export interface Company {
  lines: Line[];
  people: Person[];
  customers: Customer[];
  devices: Device[];
  notifications: Notification[];
  waiting: Waiting[];
  /** Oversight work that a manager has handed to somebody: person id → task → number of reps. */
  delegated: Record<string, Record<string, number>>;
  release: Release | null;
  guideVideos: number;
}

export function makeCompany(): Company {
  const random = randomFrom(1405);
  const people = makePeople();
  const customers = makeCustomers(random, people, lines);
  const reps = people.filter((person) => person.role === 'rep');
  const delegate = people.find((person) => person.username === 'rep2');
  return {
    lines,
    people,
    customers,
    devices: people.flatMap((person, at) => oldDevices(person, at)),
    notifications: people.flatMap((person, at) => firstNotifications(person, at, customers, random)),
    waiting: reps.flatMap((rep, at) => [
      ...Array.from({ length: at % 4 }, (): Waiting => ({ kind: 'approval', repId: rep.id })),
      ...Array.from({ length: at % 5 === 0 ? 1 : 0 }, (): Waiting => ({ kind: 'compliance', repId: rep.id })),
    ]),
    delegated: delegate ? { [delegate.id]: { team: 3, approvals: 3 } } : {},
    release: null,
    guideVideos: 6,
  };
}

const DAY = 86_400_000;

const daysAgo = (days: number) => localStampSeconds(Date.now() - days * DAY);

function oldDevices(person: Person, at: number): Device[] {
  const labels = at % 3 === 0 ? ['Android 33', null] : ['Android 30'];
  return labels.map((device, nth) => ({
    id: 1000 + at * 10 + nth,
    personId: person.id,
    token: randomBytes(24).toString('hex'),
    device,
    created_at: daysAgo(40 + nth * 9.1),
    last_used: nth === 0 ? daysAgo(3.3) : null,
    expires_at: daysAgo(-50 + nth * 9.1),
  }));
}

function firstNotifications(person: Person, at: number, customers: Customer[], random: Random) {
  const own = customers.filter((one) => one.type === 'doctor' && one.reps.includes(person.id));
  const doctor = own.length > 0 ? random.pick(own) : undefined;
  const texts: Omit<Notification, 'id' | 'personId' | 'read_at' | 'created_at'>[] = [
    {
      title: 'پیام همگانی',
      body: 'جلسه هم‌اندیشی ماه سه‌شنبه ساعت ۱۰ در دفتر مرکزی برگزار می‌شود. لطفاً گزارش ویزیت‌های هفته را تا دوشنبه شب کامل کنید.',
    },
    ...(person.role === 'rep' || person.fieldWork
      ? [
          {
            title: 'برنامه ماه هنوز ارسال نشده است',
            body: 'برنامه ماه آینده را پر کنید و برای تأیید بفرستید.',
            link: '/plan?as=rep',
          },
        ]
      : []),
    ...(doctor
      ? [
          {
            title: `پیگیری دکتر ${doctor.name} امروز است`,
            link: `/customer/doctor/${doctor.id}?as=rep`,
          },
        ]
      : []),
    ...(person.role === 'rep'
      ? []
      : [{ title: 'موارد تازه در صف تأیید', body: 'چند مورد منتظر تصمیم شماست.', link: '/admin/approvals' }]),
    { title: 'به زلوان خوش آمدید', link: '/support' },
  ];
  return texts.map((text, nth) => ({
    ...text,
    id: 5000 + at * 10 + nth,
    personId: person.id,
    read_at: nth === texts.length - 1 ? daysAgo(20) : null,
    created_at: nth === texts.length - 1 ? daysAgo(21) : daysAgo(nth * 1.2 + 0.1),
  }));
}

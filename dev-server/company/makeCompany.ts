import { randomBytes } from 'node:crypto';
import { localStampSeconds } from '@/core/format';
import { type Random, randomFrom } from '../ground/random';
import type { Company, Device, Notification } from './company';
import type { Customer } from './customers';
import { makeDecisions } from './decisions';
import { makeEvalForms } from './evalForms';
import { makeEvaluations } from './evaluations';
import { makeFollowups } from './followups';
import { addKnownRecords } from './knownRecords';
import { addKnownVisits } from './knownVisits';
import { makeCustomers } from './makeCustomers';
import { makeVisits } from './makeVisits';
import { lines, makePeople, type Person } from './people';
import { makePlans } from './plans';
import { makeDefinitions } from './recordTypes';

export function makeCompany(): Company {
  const random = randomFrom(1405);
  const people = makePeople();
  const customers = makeCustomers(random, people, lines);
  const visits = makeVisits(random, people, customers);
  const evalForms = makeEvalForms();
  const delegate = people.find((person) => person.username === 'rep2');
  const company: Company = {
    lines,
    people,
    customers,
    visits,
    withdrawn: [],
    followups: makeFollowups(random, visits),
    plans: makePlans(random, people, customers),
    placeChanges: [],
    evalForms,
    evaluations: makeEvaluations(random, people, visits, evalForms),
    decisions: makeDecisions(visits),
    definitions: makeDefinitions(),
    records: [],
    settings: { placeAuto: true, lateGrace: false, repSeesScores: true },
    suggestions: 'usual',
    face: 'passes',
    files: new Map(),
    devices: people.flatMap((person, at) => oldDevices(person, at)),
    notifications: people.flatMap((person, at) => firstNotifications(person, at, customers, random)),
    delegated: delegate ? { [delegate.id]: { team: 3, approvals: 3, compliance: 3 } } : {},
    release: null,
    guideVideos: 6,
  };
  addKnownVisits(company);
  addKnownRecords(company);
  return company;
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

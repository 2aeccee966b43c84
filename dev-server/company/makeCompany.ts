/*
 * Assembles the dev server's sample company from the makers of its parts. Lines, people, customers
 * and visits are made in turn, since the later ones take the earlier as input, and one object
 * literal joins them with the rest. The `add` steps then work on that finished object one after
 * another. Times are counted from now and device tokens are drawn afresh, so two companies are
 * alike but not identical.
 */
import { randomBytes } from 'node:crypto';
import { addDays, isoDay, localStampSeconds } from '@/core/format';
import { type Random, randomFrom } from '../ground/random';
import { makeReports } from './ai/aiReports';
import { makeAiRules } from './ai/aiRules';
import { makeMarketNews } from './ai/market';
import { addPastConversations, addPastSuggestions } from './ai/pastAdvice';
import type { Company, Device, Notification } from './company';
import { addHospital } from './customers/addHospital';
import { addAskedPlaces } from './customers/askedPlaces';
import { addCrowdedMap } from './customers/crowdedMap';
import type { Customer } from './customers/customers';
import { makeFollowups } from './customers/followups';
import { makeCustomers } from './customers/makeCustomers';
import { makeMessages } from './customers/messages';
import { makeAutoRules } from './decisions/autoRules';
import { makeDecisions } from './decisions/decisions';
import { addPastRuled } from './decisions/ruled';
import { makeDelegations } from './people/delegations';
import { addLines } from './people/moreLines';
import { FIRST_PEOPLE, makeLines, makePeople, type Person } from './people/people';
import { makeGradeRules } from './periods/gradeRules';
import { makeRounds } from './periods/grading';
import { makePeriods, makeSelections } from './periods/periods';
import { makeHolidays } from './plans/holidays';
import { addKnownPlans, addPastPlans } from './plans/knownPlans';
import { makeMonthPlans } from './plans/monthPlans';
import { monthDays } from './plans/planSpans';
import { makePlans } from './plans/plans';
import { addQuietDays } from './plans/quietDays';
import { addKnownRecords } from './records/knownRecords';
import { makeDefinitions } from './records/recordTypes';
import { makeEvalForms } from './visits/evalForms';
import { makeEvaluations } from './visits/evaluations';
import { addFindings } from './visits/findings';
import { addKnownVisits } from './visits/knownVisits';
import { addLaterVisits } from './visits/laterVisits';
import { makeVisits } from './visits/makeVisits';

export function makeCompany(): Company {
  // Whoever takes `random` shares this one generator, so an extra draw or a moved call can shift
  // what later users get. That includes the properties of the literal below, which are evaluated
  // from top to bottom: follow-ups, plans, evaluations, then notifications.
  const random = randomFrom(1405);
  const lines = makeLines();
  const people = makePeople(lines);
  // Customers, visits, plans and evaluations are made from these 20 only, so people added at the
  // end of the list don't disturb them.
  const first = people.slice(0, FIRST_PEOPLE);
  const productMessages = makeMessages();
  const customers = makeCustomers(random, first, lines);
  // these hold parts that are written down once for all companies
  const evalForms = structuredClone(makeEvalForms());
  // Cloned once: `makeVisits`, `makePeriods` and the company itself all get this same object.
  const gradeRules = structuredClone(makeGradeRules());
  const visits = makeVisits(random, first, customers, productMessages, gradeRules);
  const company: Company = {
    lines,
    otherProducts: ['Vextoral', 'ویتازل D3', 'آهن‌پلاس', 'کلسینور کودکان ۲۵۰ میلی‌گرم'],
    productMessages,
    people,
    customers,
    visits,
    withdrawn: [],
    followups: makeFollowups(random, visits),
    plans: makePlans(random, first, customers),
    monthPlans: makeMonthPlans(people),
    holidays: makeHolidays(people),
    placeChanges: [],
    evalForms,
    evaluations: makeEvaluations(random, first, visits, evalForms),
    decisions: structuredClone(makeDecisions(visits)),
    autoRules: makeAutoRules(people),
    definitions: structuredClone(makeDefinitions()),
    records: [],
    periods: makePeriods(people, gradeRules),
    selections: makeSelections(people, customers),
    rounds: makeRounds(people, customers),
    gradeRules,
    settings: { placeAuto: true, lateGraceUntil: null, repSeesScores: true, capacity: 130 },
    suggestions: 'usual',
    face: 'passes',
    givenSuggestions: [],
    conversations: { of: new Map(), last: 700 },
    marketNews: makeMarketNews(people),
    aiRules: makeAiRules(people),
    aiReports: makeReports(people),
    teamSummaries: new Map(),
    files: new Map(),
    devices: people.flatMap((person, at) => oldDevices(person, at)),
    notifications: people.flatMap((person, at) => firstNotifications(person, at, customers, random)),
    recentDecisions: [],
    delegations: makeDelegations(people),
    release: null,
    guideVideos: 6,
  };
  addKnownVisits(company);
  addKnownRecords(company);
  addHospital(company);
  addPastPlans(company);
  addKnownPlans(company);
  addLaterVisits(company);
  addPastRuled(company);
  // Finds people by username and devices by owner, so both lists must be filled by now. The reps
  // it adds come too late for the per-person parts of the literal, which made no devices,
  // notifications or month plans for them.
  addLines(company);
  addPastSuggestions(company);
  addPastConversations(company);
  addQuietDays(company);
  addAskedPlaces(company);
  addCrowdedMap(company);
  addFindings(company);
  return company;
}

const DAY = 86_400_000;

/**
 * A negative number lies ahead: `daysAgo(-50)` is 50 days from now.
 */
const daysAgo = (days: number) => localStampSeconds(Date.now() - days * DAY);

/**
 * Every third person, starting with the first, gets a second device that has no name and was never
 * used. Ids leave ten numbers per person, so at place 3 they are 1030 and 1031. Each device
 * expires 90 days after it was made: the first is 40 days old with 50 left, the second 49.1 days
 * old with 40.9 left.
 */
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
  // Draws only when there is a doctor to pick, so giving somebody their first doctor can also
  // shift the picks for the people after them.
  const doctor = own.length > 0 ? random.pick(own) : undefined;
  // Newest first, with the welcome at the end: the ids and times below go by the place in this
  // list.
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
            link: `/plan?d=${addDays(monthDays(isoDay()).at(-1) ?? '', 1)}&as=rep`,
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
  // The last text was made 21 days ago and read a day later. The others are unread and 1.2 days
  // apart: 0.1, 1.3, 2.5 days ago and so on. Nobody gets more than five texts, so the ten ids kept
  // for each person are enough.
  return texts.map((text, nth) => ({
    ...text,
    id: 5000 + at * 10 + nth,
    personId: person.id,
    read_at: nth === texts.length - 1 ? daysAgo(20) : null,
    created_at: nth === texts.length - 1 ? daysAgo(21) : daysAgo(nth * 1.2 + 0.1),
  }));
}

/*
 * Holds functions by name, each of which changes a company in place and returns nothing. They work
 * on data that is already built, so they replace lists, alter entries or go through the same
 * helpers as the rest of the server, such as requestGrades and retire. A scenario starts from
 * whatever company it is handed, and some depend on certain usernames being there.
 */
import { randomFrom } from '../ground/random';
import type { Company } from './company';
import type { Customer } from './customers/customers';
import { requestGrades } from './periods/grading';
import { retire } from './records/recordTypes';
import { makeEvaluations } from './visits/evaluations';

/** Other states of the same company, by name, for tests and for a look at a screen. */
export const scenarios = {
  // Changes nothing, so that the ordinary state has a name too.
  usual: () => {},
  /** The first day: nothing has happened yet. */
  empty: (company: Company) => {
    // Only what people did or received is emptied. Customers, people, product lines and
    // definitions stay, as nobody could begin without them.
    company.notifications = [];
    company.visits = [];
    company.followups = [];
    company.plans = [];
    company.monthPlans = [];
    company.records = [];
    company.placeChanges = [];
    company.evaluations = [];
    company.decisions = [];
    company.periods = [];
    company.selections = [];
    company.rounds = [];
    company.delegations = [];
    company.recentDecisions = [];
    company.marketNews = [];
    company.aiReports = [];
    company.givenSuggestions = [];
    company.conversations.of.clear();
    company.guideVideos = 0;
  },
  /** As many customers as a large company has. */
  'many-customers': (company: Company) => {
    const { customers } = company;
    // The highest id of each type so far. New ids count on from there, each type for itself: if
    // the last doctor is 120, the first copy of a doctor is 121.
    const ids = { doctor: 0, pharmacy: 0, center: 0 };
    for (const { type, id } of customers) ids[type] = Math.max(ids[type], id);
    // Fills up to 50,000: with 300 customers it makes 49,700 copies, and the one at index 300 is
    // again like the first. There must be at least one customer to copy.
    const more = Array.from({ length: 50_000 - customers.length }, (_, at) => {
      const like = customers[at % customers.length] as Customer;
      // The lists are new and empty, so a copy belongs to no rep and shares none of these with its
      // model.
      return { ...like, id: ++ids[like.type], reps: [], targets: [], places: [] };
    });
    company.customers = [...customers, ...more];
  },
  /** Four hundred evaluations in one team, that of `field`. */
  'many-evaluations': (company: Company) => {
    const { people, visits, evalForms } = company;
    const team = people.filter(
      ({ managerId }) => people.find(({ id }) => id === managerId)?.username === 'field',
    );
    // At most the last 400 doctor visits of the team. Visits may hold the rep's id as a number,
    // people hold it as text, hence the String.
    const accompanied = visits
      .filter(({ rep_id, ctype }) => ctype === 'doctor' && team.some(({ id }) => id === String(rep_id)))
      .slice(-400);
    // The visits have to be confirmed double visits before the evaluations are made from them
    // below.
    for (const visit of accompanied)
      Object.assign(visit, {
        type_code: 'double',
        double_with: Number(team[0]?.managerId),
        double_status: 'confirmed',
      });
    company.evaluations = makeEvaluations(randomFrom(400), people, visits, evalForms);
  },
  /** Products are graded with three grades, and one change waits for the manager. */
  'three-grades': (company: Company) => {
    // The scale is set first, so that the request is made under the three grades.
    company.gradeRules.scale = ['A', 'B', 'C'];
    const rep = company.people.find(({ username }) => username === 'rep');
    const items = [{ product: 'کاردیوزل', grade: 'B', kol: true }];
    if (rep) requestGrades(company, rep, { type: 'doctor', id: 2 }, items);
  },
  /** A manager was away: 150 visits of the first team wait. */
  'many-waiting': ({ visits, people }: Company) => {
    const manager = people.find(({ username }) => username === 'manager')?.id;
    const team = new Set(people.filter((one) => one.managerId === manager).map(({ id }) => id));
    // Takes the last 129 at most that have no review yet; visits that already have one keep it.
    const usual = visits.filter(({ rep_id, review }) => !review && team.has(String(rep_id))).slice(-129);
    for (const visit of usual) Object.assign(visit, { review: 'pending', valid: false, reason: 'در راهرو' });
  },
  'fourth-line': ({ lines }: Company) => {
    const [like] = lines;
    if (like) lines.push({ ...like, id: 4, name: 'Ortho', unit: 'بیمارستانی', products: ['استئونرم'] });
  },
  /** Requests are free texts, as phones without types make them. */
  'no-request-types': ({ definitions }: Company) => {
    // Goes through every published version, so a type with two versions is retired twice. That
    // does no harm: offeredTypes only asks whether the code is in the list, and restore removes
    // each occurrence.
    for (const { base, code } of definitions.published) if (base === 'request') retire(definitions, code);
  },
  'rule-based-suggestions': (company: Company) => {
    company.suggestions = 'rules';
  },
  'unstored-suggestions': (company: Company) => {
    company.suggestions = 'unstored';
  },
  'face-moves': (company: Company) => {
    company.face = 'moves';
  },
  'face-fails': (company: Company) => {
    company.face = 'fails';
  },
  'new-package': (company: Company) => {
    company.release = {
      version_code: 1_000_000,
      version: '2.0.0',
      notes: 'این نسخه برای دوربین گوشی‌های تازه لازم است.',
      url: '/packages/zelvan.apk',
    };
  },
} satisfies Record<string, (company: Company) => void>;

/**
 * The names stay literal because the object uses `satisfies`; a type annotation would widen them
 * to string.
 */
export type Scenario = keyof typeof scenarios;

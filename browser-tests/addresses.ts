import { readdirSync } from 'node:fs';
import type { Company } from '../dev-server/company/company';

const idOf = ({ people }: Company, who: Visitor) => people.find(({ username }) => username === who)?.id;

/** What stands in the addresses of single things: something that whoever opens them may see. */
const NAMES: Record<string, (company: Company, who: Visitor) => string | number | undefined> = {
  'activity/[id]': ({ records }) => records.find(({ body }) => body.type === 'symposium')?.id,
  'admin/ai-report/[id]': (company, who) =>
    company.aiReports.find(({ personId }) => personId === idOf(company, who))?.id,
  'admin/data-check/[key]': () => 'duplicates',
  'admin/eval-form/[code]': ({ evalForms }) => evalForms[0]?.code,
  'admin/line/[id]': ({ lines }) => lines[0]?.id,
  'admin/rep/[rid]': (company) => idOf(company, 'rep'),
  'admin/type/[code]': () => 'symposium',
  'customer/[ctype]/[cid]': () => 'doctor/1',
  'record/[id]': ({ records }) => records.find(({ body }) => body.type === 'nf')?.id,
  'request/[id]': ({ records }) => records.find(({ body }) => body.type === 'sample')?.id,
  'selection/[sid]': ({ selections }) => selections[0]?.id,
  // the manager sees the form with which it is evaluated
  'visit/[id]': (company, who) =>
    company.visits.findLast(({ rep_id, summary, double_with, double_status }) => {
      const isOpen = who !== 'rep' || String(rep_id) === idOf(company, who);
      return isOpen && summary && double_with === 102 && double_status === 'pending';
    })?.id,
};

/** Pages that show little without being told what about. */
const QUERIES: Record<string, (company: Company) => string> = {
  calendar: () => 'view=month',
  grading: () => 'customer=doctor:1',
  'record/new': () => 'type=symposium',
  'rep/analysis': ({ visits }) => `visit=${visits.find(({ analysis }) => analysis)?.id}`,
};

/** All of the app, by its route files: a new page is tried from its first day on. */
const routes = readdirSync('src/routes', { recursive: true, encoding: 'utf8' })
  .filter((file) => /^(?!.*(_layout|\+|login)).*\.tsx$/.test(file))
  .map((file) => file.replace(/\(tabs\)\/|(\/?index)?\.tsx$/g, ''));

function addressOf(route: string, company: Company, who: Visitor): string {
  const at = route.indexOf('/[');
  const name = NAMES[route]?.(company, who);
  if (at >= 0 && name === undefined) throw new Error(`NAMES here needs an example for ${route}`);
  const query = QUERIES[route]?.(company);
  return `/${at < 0 ? route : `${route.slice(0, at)}/${name}`}${query ? `?${query}` : ''}`;
}

/** The pages that are open to a user. */
const OPEN = {
  rep: /^(?!admin|oversight|selection)/,
  rep2: /^oversight/, // who decides for a manager that is away
  manager: /^(?!rep\b|oversight|admin\/lines)/,
  admin: /^admin/,
};
export type Visitor = keyof typeof OPEN;

export const addressesFor = (who: Visitor, company: Company): string[] =>
  routes.filter((route) => OPEN[who].test(route)).map((route) => addressOf(route, company, who));

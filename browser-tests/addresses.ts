import { readdirSync } from 'node:fs';
import type { Company } from '../dev-server/company/company';

/** What stands in the addresses of single things: something that every user below may see. */
const NAMES: Record<string, (company: Company) => string | number | undefined> = {
  'activity/[id]': ({ records }) => records.find(({ body }) => body.type === 'symposium')?.id,
  'admin/ai-report/[id]': () => 1,
  'admin/data-check/[key]': () => 'duplicates',
  'admin/eval-form/[code]': ({ evalForms }) => evalForms[0]?.code,
  'admin/line/[id]': ({ lines }) => lines[0]?.id,
  'admin/rep/[rid]': ({ people }) => people.find(({ username }) => username === 'rep')?.id,
  'admin/type/[code]': () => 'symposium',
  'customer/[ctype]/[cid]': () => 'doctor/1',
  'record/[id]': ({ records }) => records.find(({ body }) => body.type === 'nf')?.id,
  'request/[id]': ({ records }) => records.find(({ body }) => body.type === 'sample')?.id,
  'selection/[sid]': ({ selections }) => selections[0]?.id,
  // the manager sees the form with which it is evaluated
  'visit/[id]': ({ visits }) =>
    visits.findLast(({ summary, double_with, double_status }) => {
      return summary && double_with === 102 && double_status === 'pending';
    })?.id,
};

/** Pages that show little without being told what about. */
const QUERIES: Record<string, (company: Company) => string> = {
  'record/new': () => 'type=symposium',
};

/** All of the app, by its route files: a new page is tried from its first day on. */
const routes = readdirSync('src/routes', { recursive: true, encoding: 'utf8' })
  .filter((file) => /^(?!.*(_layout|\+|login)).*\.tsx$/.test(file))
  .map((file) => file.replace(/\(tabs\)\/|(\/?index)?\.tsx$/g, ''));

function addressOf(route: string, company: Company): string {
  const at = route.indexOf('/[');
  const name = NAMES[route]?.(company);
  if (at >= 0 && name === undefined) throw new Error(`NAMES here needs an example for ${route}`);
  const query = QUERIES[route]?.(company);
  return `/${at < 0 ? route : `${route.slice(0, at)}/${name}`}${query ? `?${query}` : ''}`;
}

/** The pages that are open to a user. */
const OPEN = {
  rep: /^(?!admin|oversight)/,
  rep2: /^oversight/, // who decides for a manager that is away
  manager: /^(?!rep\b|oversight)/,
  admin: /^admin/,
};
export type Visitor = keyof typeof OPEN;

export const addressesFor = (who: Visitor, company: Company): string[] =>
  routes.filter((route) => OPEN[who].test(route)).map((route) => addressOf(route, company));

import type { Company } from '../company';
import type { Line } from './people';

/** Moves what stands under one name to another; what stands there already stays. */
function moveKey<Value>(of: Record<string, Value>, from: string, to: string) {
  const { [from]: value } = of;
  if (value === undefined) return;
  of[to] ??= value;
  delete of[from];
}

const renamed = (names: readonly string[], from: string, to: string) => [
  ...new Set(names.map((name) => (name === from ? to : name))),
];

/** Writes a line's new name wherever the old one stands. */
export function renameLine(company: Company, from: string, to: string) {
  const { visits, withdrawn, customers, evalForms, periods, rounds, gradeRules, definitions } = company;
  for (const one of [...visits, ...withdrawn, ...evalForms, ...periods, ...rounds])
    if (one.line === from) one.line = to;
  for (const { perMonth } of customers) moveKey(perMonth, from, to);
  moveKey(gradeRules.line_products, from, to);
  for (const targets of Object.values(definitions.targets)) moveKey(targets, from, to);
  const types = [...definitions.published, ...definitions.drafts];
  for (const type of types) {
    if (!type.lines.includes(from)) continue;
    type.lines = renamed(type.lines, from, to);
    type.spec = { ...type.spec, lines: type.lines };
  }
}

/** One line of two: whatever belongs to the first belongs to the second, where that has nothing of its own. */
export function mergeLines(company: Company, source: Line, target: Line) {
  renameLine(company, source.name, target.name);
  for (const person of company.people) {
    if (person.line === source) person.line = target;
    person.leads = person.leads.filter((line) => line !== source);
  }
  target.products.push(...source.products.filter((product) => !target.products.includes(product)));
  const ofTarget = String(target.id);
  const isOfLine = (id: string) => (rule: Company['autoRules'][number]) =>
    rule.scope === 'line' && rule.scope_id === id;
  const own = company.autoRules.filter(isOfLine(ofTarget)).map(({ key }) => key);
  company.autoRules = company.autoRules.flatMap((rule) => {
    if (!isOfLine(String(source.id))(rule)) return [rule];
    return own.includes(rule.key) ? [] : [{ ...rule, scope_id: ofTarget }];
  });
  company.lines.splice(company.lines.indexOf(source), 1);
}

import { z } from 'zod';
import { isoDay } from '@/core/format';
import type { Customer as CustomerAnswer } from '@/customers/Customer';
import type { EditBody, GradesBody } from '@/customers/CustomerLine';
import type { Company } from '../../company/company';
import { type Customer, GRADES, gradeText, titleOf } from '../../company/customers/customers';
import { isRep, type Line, linesOf, type Person, teamOf, type Viewer } from '../../company/people/people';
import { gradedProducts, gradeFor, visitsByGrade } from '../../company/periods/gradeRules';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { findCustomer } from './findCustomer';

const id = z.number().int();
const flag = z.union([z.literal(0), z.literal(1)]);

export const editBody = z.strictObject({
  rep_id: id.or(z.literal('')),
  rank: z.literal(''),
  freq: z.literal(''),
  target: z.literal(0),
  note: z.string().max(500),
  remove_rep: z.literal(''),
  add_rep: id.or(z.literal('')),
  lists: z.array(z.strictObject({ rep_id: id, target: flag.optional(), remove: z.boolean() })).optional(),
  line_visits: z.record(z.string(), z.number().min(0).max(31).nullable()).optional(),
  add_target: flag.nullable().optional(),
}) satisfies z.ZodType<EditBody>;

export const gradesBody = z.strictObject({
  line: z.string(),
  items: z
    .array(z.strictObject({ product: z.string(), grade: z.string().nullable(), kol: z.boolean().nullable() }))
    .min(1),
}) satisfies z.ZodType<GradesBody>;

/** Changes to who has a customer, how often it is visited, and a doctor's grades. */
export const editing: Feature = ({ call, company }) => {
  call('PATCH /customers/:ctype/:cid', { body: editBody }, ({ params, body, ...viewer }) => {
    const customer = findCustomer(company, `${params.ctype}:${params.cid}`);
    if (isRep(viewer)) throw new Refusal(403, 'فهرست مشتریان را مدیر تغییر می‌دهد.');
    const team = teamOf(company, viewer).map((one) => one.id);
    const ofTeam = (rep: number) => {
      if (!team.includes(String(rep))) throw new Refusal(403, 'این مدرپ در تیم شما نیست.');
      return String(rep);
    };
    const lines = Object.entries(body.line_visits ?? {});
    for (const [line] of lines) leadLine(company, viewer, line);
    const lists = (body.lists ?? []).map((list) => ({ ...list, rep: ofTeam(list.rep_id) }));
    const added = body.add_rep === '' ? null : ofTeam(body.add_rep);

    for (const { rep, remove, target } of lists) {
      if (remove) customer.reps = customer.reps.filter((one) => one !== rep);
      customer.targets = customer.targets.filter((one) => one !== rep);
      if (!remove && target) customer.targets.push(rep);
    }
    if (added && !customer.reps.includes(added)) {
      customer.reps.push(added);
      if (body.add_target) customer.targets.push(added);
    }
    for (const [line, visits] of lines) {
      if (visits === null) delete customer.perMonth[line];
      else customer.perMonth[line] = visits;
    }
    customer.note = body.note.trim();
    return { message: `تغییرات ${titleOf(customer)} ذخیره شد.` };
  });

  call('POST /customers/doctor/:cid/grades', { body: gradesBody }, ({ params, body, ...viewer }) => {
    const customer = findCustomer(company, `doctor:${params.cid}`);
    const line = leadLine(company, viewer, body.line);
    for (const { product, grade } of body.items)
      if (!line.products.includes(product) || (grade && !GRADES.includes(grade)))
        throw new Refusal(422, `گرید «${product}» شناخته نشد.`);
    for (const { product, grade, kol } of body.items) {
      const before = customer.grades[product];
      customer.grades[product] = {
        grade: grade ?? before?.grade ?? null,
        kol: kol ?? before?.kol ?? false,
        day: isoDay(),
      };
    }
    return { message: 'گرید‌ها ثبت شد.' };
  });
};

function leadLine(company: Company, viewer: Viewer, name: string): Line {
  const line = isRep(viewer) ? undefined : linesOf(company, viewer).find((one) => one.name === name);
  if (!line) throw new Refusal(403, 'گرید و ویزیت‌های ماه را مدیر همان لاین تغییر می‌دهد.');
  return line;
}

export const repChoice = ({ id, name, line, area }: Person) => ({
  id: Number(id),
  name,
  line: line?.name ?? null,
  area,
});

/** What the viewer may change, and what there is to choose from. */
export function editingOf(company: Company, customer: Customer, viewer: Viewer): Partial<CustomerAnswer> {
  if (isRep(viewer)) return { can_edit: false };
  const admin = viewer.person.role === 'admin';
  const team = teamOf(company, viewer);
  const doctor = customer.type === 'doctor';
  const holders = company.people.filter((one) => customer.reps.includes(one.id));
  const lines = company.lines
    .filter(
      (line) =>
        line.products.some((product) => gradeText(customer.grades[product])) ||
        holders.some((one) => one.line === line),
    )
    .map((line) => {
      const grade = gradeFor(company, customer, line) || null;
      return {
        line: line.name,
        label: line.name,
        badge: grade,
        grade,
        products: line.products.flatMap((product) => {
          const text = gradeText(customer.grades[product]);
          return text ? [{ product, grade: text }] : [];
        }),
        exception: customer.perMonth[line.name] ?? null,
        by_grade: visitsByGrade(company, grade, line),
        editable: admin || viewer.person.leads.includes(line),
        line_products: gradedProducts(company, line),
        scale: company.gradeRules.scale,
      };
    });
  return {
    can_edit: true,
    reps: team.map(repChoice),
    scope_fa: admin ? 'همه مدرپ‌ها' : 'مدرپ‌های تیم شما',
    holders: holders.map((one) => ({
      ...repChoice(one),
      active: true,
      target: doctor ? customer.targets.includes(one.id) : null,
      team: team.includes(one),
      can_remove: team.includes(one),
    })),
    lines: doctor ? lines : [],
    edit_details: !doctor || lines.some(({ editable }) => editable),
  };
}

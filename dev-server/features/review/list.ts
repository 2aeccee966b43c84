import { z } from 'zod';
import { reactionText } from '@/core/format';
import type { VisitsFilter, VisitsPage } from '@/review/list/types';
import type { Company } from '../../company/company';
import { customerOf } from '../../company/customers/customers';
import { reactions } from '../../company/customers/messages';
import { isRep, linesOf, teamOf, type Viewer } from '../../company/people/people';
import { isInvalid, isValid, newestFirst, type Visit } from '../../company/visits/visits';
import type { Feature } from '../../ground/feature';
import { sendCsv } from '../../ground/sendCsv';
import { told } from './told';

const PAGE = 20;

const day = z.string().regex(/^\d{4}-\d\d-\d\d$/);
const filter = z.strictObject({
  manager: z.string().optional(),
  line: z.string().optional(),
  rep: z.string().optional(),
  from: day.optional(),
  to: day.optional(),
  ctype: z.enum(['doctor', 'pharmacy', 'center', 'lab', 'distributor', 'fda']).optional(),
  product: z.string().optional(),
  reaction: z.string().optional(),
  source: z.string().optional(),
  valid: z.enum(['0', '1']).optional(),
  review: z.literal('pending').optional(),
}) satisfies z.ZodType<VisitsFilter>;
const paged = filter.extend({ page: z.coerce.number().int().min(1).default(1) });

/** The visits that somebody may see, newest first. */
export const visitsList: Feature = ({ call, company }) => {
  call('GET /visits', { query: paged }, ({ query: { page, ...wanted }, ...viewer }): VisitsPage => {
    const found = visitsFor(company, viewer, wanted);
    const team = teamOf(company, viewer);
    const manager = !isRep(viewer);
    const managers = company.people.filter(({ id }) => team.some((one) => one.managerId === id));
    const lines = linesOf(company, viewer);
    return {
      rows: found.slice((page - 1) * PAGE, page * PAGE).map((visit) => told(company, visit)),
      total: found.length,
      page,
      pages: Math.ceil(found.length / PAGE),
      managers: manager ? managers.map(named) : [],
      lines: manager ? lines.map(({ name }) => name) : [],
      reps: manager ? team.map(named) : [],
      products: lines.flatMap(({ products }) => products.map((name) => ({ name }))),
      reactions,
    };
  });

  call('GET /visits.csv', { query: filter }, ({ query, reply, ...viewer }) => {
    const rows = visitsFor(company, viewer, query).map((visit) => {
      const { id, checkin, rep, customer, products, duration, review, summary } = told(company, visit);
      const reaction = reactionText(visit);
      return [
        id,
        checkin,
        rep?.name,
        customer?.title,
        products?.join('، '),
        reaction,
        duration,
        review,
        summary,
      ];
    });
    const head = ['شماره', 'زمان', 'مدرپ', 'مشتری', 'محصول', 'فیدبک', 'مدت', 'وضعیت', 'خلاصه'];
    return sendCsv(reply, head, rows);
  });
};

const named = ({ id, name }: { id: string; name: string }) => ({ id: Number(id), name });

function visitsFor(company: Company, viewer: Viewer, wanted: VisitsFilter): Visit[] {
  const team = teamOf(company, viewer).filter(
    (one) =>
      (!wanted.manager || one.managerId === wanted.manager) &&
      (!wanted.line || one.line?.name === wanted.line),
  );
  const reps = new Set((isRep(viewer) ? [viewer.person] : team).map(({ id }) => Number(id)));
  const kind = (visit: Visit) => {
    const type = customerOf(company, visit)?.kind ?? '';
    return ['lab', 'distributor', 'fda'].includes(type) ? type : visit.ctype;
  };
  return newestFirst(
    company.visits.filter(
      (visit) =>
        reps.has(visit.rep_id) &&
        (!wanted.rep || String(visit.rep_id) === wanted.rep) &&
        (!wanted.from || visit.checkin >= wanted.from) &&
        (!wanted.to || visit.checkin.slice(0, 10) <= wanted.to) &&
        (!wanted.product || visit.products.includes(wanted.product)) &&
        (!wanted.reaction ||
          visit.reaction === wanted.reaction ||
          Object.values(visit.reactions).includes(wanted.reaction)) &&
        (!wanted.source || visit.source === wanted.source) &&
        (!wanted.valid || (wanted.valid === '1' ? isValid : isInvalid)(visit)) &&
        (!wanted.review || visit.review === wanted.review) &&
        (!wanted.ctype || kind(visit) === wanted.ctype),
    ),
  );
}

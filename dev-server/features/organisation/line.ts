/*
 * Shows one product line with its people, products and visit numbers, and changes its settings.
 * Each call first passes through ofViewer, which settles whether the viewer may touch the line and
 * hands back the company's own object, so that writing to it changes the company. Who last changed
 * the visit numbers is kept beside it in memory and merged into the next answer.
 */
import { z } from 'zod';
import { localStampSeconds } from '@/core/format';
import type { LineData, LineSettings } from '@/organisation/line/LineData';
import type { Company } from '../../company/company';
import { capacityOf, type Line, linesOf, type Viewer } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { judgeManager } from './accounts';
import { findLine, guessedFor, holdersOf, rulesOf, sellersOf } from './lines';

/**
 * The objects are strict, so a body carries exactly one of the three settings; two at once fit
 * none of them. Null is allowed for the first two and clears the line's own value. Visits per
 * grade may be fractions, from 0 to 8.
 */
const settings = z.union([
  z.strictObject({ t_visits: z.number().int().min(0).max(1000).nullable() }),
  z.strictObject({ visits: z.record(z.string(), z.number().min(0).max(8)).nullable() }),
  z.strictObject({ visits_lock: z.boolean() }),
]) satisfies z.ZodType<LineSettings>;

interface Change {
  by: string;
  at: string;
  by_admin: boolean;
}

/** One product line, for admins and for those who hold it. */
export const line: Feature = ({ call, company }) => {
  // Keyed by the line object itself, so an entry survives a new name. A line without an entry adds
  // no fields to the answer.
  const changes = new Map<Line, Change>();

  const ofViewer = (viewer: Viewer, id: string) => {
    judgeManager(viewer);
    const found = findLine(company, id);
    // The line is looked up first, so an unknown id gives 404 and a line of somebody else 403.
    if (!linesOf(company, viewer).includes(found)) throw new Refusal(403, 'این لاین به شما سپرده نشده است.');
    return found;
  };
  const isAdmin = ({ person }: Viewer) => person.role === 'admin';

  call('GET /admin/lines/:id', {}, ({ params, ...viewer }): LineData => {
    const found = ofViewer(viewer, params.id);
    return {
      ...toldLine(company, found),
      visits: {
        grades: ['KOL', ...company.gradeRules.scale, ''],
        own: found.visits,
        company: company.gradeRules.per_month,
        locked: found.visitsLocked,
        can_edit: isAdmin(viewer) || !found.visitsLocked,
        can_lock: isAdmin(viewer),
        ...changes.get(found),
      },
    };
  });

  call('PUT /admin/lines/:id/settings', { body: settings }, ({ params, body, ...viewer }) => {
    const found = ofViewer(viewer, params.id);
    if ('t_visits' in body) {
      found.t_visits = body.t_visits;
      return { message: 'ظرفیت لاین ذخیره شد.' };
    }
    if ('visits_lock' in body) {
      if (!isAdmin(viewer)) throw new Refusal(403, 'قفل این عدد‌ها با ادمین است.');
      found.visitsLocked = body.visits_lock;
      return { message: body.visits_lock ? 'عدد‌ها برای مدیر لاین قفل شد.' : 'قفل برداشته شد.' };
    }
    // The lock binds only these numbers and only those who aren't admins; the capacity above can
    // be changed while it is on.
    if (found.visitsLocked && !isAdmin(viewer)) throw new Refusal(403, 'ادمین این عدد‌ها را قفل کرده است.');
    found.visits = body.visits;
    // Going back to the company's numbers is recorded too, as a change like any other.
    changes.set(found, {
      by: viewer.person.name,
      at: localStampSeconds(Date.now()),
      by_admin: isAdmin(viewer),
    });
    return { message: body.visits ? 'عدد‌های لاین ذخیره شد.' : 'لاین به عدد شرکت برگشت.' };
  });
};

/**
 * Each rep gets the capacity that counts for him, and `t_own` tells whether it is set on himself
 * or comes from elsewhere.
 */
function toldLine(company: Company, found: Line): LineData {
  const { id, name, unit, active, t_visits, products } = found;
  return {
    line: { id, name, unit, active, t_visits },
    managers: holdersOf(company, found).map((one) => ({ id: one.id, name: one.name })),
    company_target: company.settings.capacity,
    reps: sellersOf(company, found).map((one) => ({
      id: one.id,
      name: one.name,
      active: one.active,
      t_visits: capacityOf(company, one),
      t_own: one.targets.t_visits !== null,
    })),
    products: products.map((product) => ({
      name: product,
      active: true,
      messages: company.productMessages.filter((one) => one.product === product).length,
    })),
    graded: guessedFor(company, found),
    rules: rulesOf(company, found),
  };
}

import { z } from 'zod';
import { daysBetween, isoDay } from '@/core/format';
import type { RepHomeData } from '@/services/rep-home';
import { customerOf } from '../../company/customers';
import { isRep } from '../../company/people';
import { newestFirst } from '../../company/visits';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { followupOf } from '../customers/followups';
import { entriesOf, headOf } from './entries';
import { overdueOf } from './overdue';

const query = z.strictObject({ period: z.enum(['30', 'month', 'last', 'quarter', 'plan']).optional() });

/** The rep's day. */
export const home: Feature = ({ call, company }) => {
  call('GET /rep/home', { query }, (viewer): RepHomeData => {
    if (!isRep(viewer)) throw new Refusal(403, 'این بخش برای مدرپ‌هاست.');
    const { person } = viewer;
    const today = isoDay();
    const own = <Row extends { rep_id: number }>(rows: Row[]) =>
      rows.filter(({ rep_id }) => String(rep_id) === person.id);
    const overdue = overdueOf(company, person);
    return {
      today_plans: entriesOf(company, person.id, (day) => day === today),
      fus: own(company.followups)
        .filter(({ done_at, due }) => !done_at && daysBetween(today, due) <= 7)
        .map((task) => {
          const customer = customerOf(company, task);
          return { ...followupOf(company, task), customer: customer && headOf(customer) };
        }),
      plan: overdue.slice(0, 20),
      overdue: overdue.length,
      recent: newestFirst(own(company.visits))
        .slice(0, 8)
        .map((visit) => {
          const customer = customerOf(company, visit);
          const { id, ctype, cid, checkin, products, reaction, reactions } = visit;
          const { absent, review, late, trust, lat, off_time, valid, source, vtype } = visit;
          return {
            ...{ id, ctype, cid, checkin, products, reaction, reactions },
            ...{ absent, review, late, trust, lat, off_time, valid, source, vtype },
            customer: customer && headOf(customer),
          };
        }),
    };
  });
};

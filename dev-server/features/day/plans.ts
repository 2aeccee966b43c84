/*
 * Registers the calls that add, move, change, cancel, tick and order the items of a rep's plan,
 * and those that propose doctors for a day. New items go through add, which stores them and makes
 * one undo for the whole batch. Calls on an existing item look it up through change, judge whether
 * it may change, and take item.remember() before the first write, so that the undo returns to the
 * state before the call. The automatic plan has two steps: the preview shows proposals, and the
 * later post checks the chosen ids against proposals worked out anew.
 */
import { z } from 'zod';
import { fa, isoDay, jdate } from '@/core/format';
import type { CenterData } from '@/day/adding/CenterData';
import { canTickPlan } from '@/day/plans/canTickPlan';
import { weekStarted } from '@/day/plans/weekStarted';
import type { DayPreview } from '@/day/suggestions/DayPreview';
import type { Company } from '../../company/company';
import { centersOf, refOf, specialties, titleOf } from '../../company/customers/customers';
import { isRep, type Person, type Viewer } from '../../company/people/people';
import { gradeFor } from '../../company/periods/gradeRules';
import { addPlan, type Plan, removePlans } from '../../company/plans/plans';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { findCustomer } from '../customers/findCustomer';
import { judgeWeek } from '../records/detail';
import { day as dayText } from '../records/payload';
import { findItem, itemOf, judgeDay, judgeOpen, markChange, tellOthers } from './changes';
import { entriesOf, planState } from './entries';
import { autoBody, bulkBody, kindBody, moveBody, orderBody, planBody, reason } from './payload';
import { proposalsFor, whyProposed } from './proposals';
import { whose } from './whose';

/** Changes of a rep's plan: by the rep, or by a manager of theirs. */
export const plans: Feature = ({ call, company, undoable }) => {
  /** Adds items for a day, and offers to take all of them back. */
  function add(viewer: Viewer, rep: Person, date: string, items: Partial<Plan>[]) {
    // Judged before anything is stored, so a refusal here leaves no part of the batch behind.
    judgeDay(date);
    // The item is spread first, so the rep, the date and the maker set here win over anything it
    // carries. An item without a time names nobody as having set it.
    const added = items.map((item) =>
      addPlan(company.plans, {
        ...item,
        rep_id: Number(rep.id),
        date,
        made_by: viewer.person.id,
        time_set_by: item.time ? viewer.person.id : null,
        lock_change: weekStarted(date, isoDay()) ? 1 : null,
      }),
    );
    for (const { id } of added) {
      const item = itemOf(company, id);
      if (item) tellOthers(company, viewer, rep, item, 'به برنامه اضافه شد');
    }
    // One undo covers the batch: after adding five visits, a single step takes back all five.
    return undoable('از برنامه برداشته شد.', () => removePlans(company.plans, added));
  }

  // Callers resolve references before they call add, so if a lookup throws, nothing has been
  // stored yet.
  const customerPart = (ref: string): Partial<Plan> => {
    const customer = findCustomer(company, ref);
    return { ctype: customer.type, cid: customer.id };
  };

  call('POST /plans', { body: planBody }, ({ body, ...viewer }) => {
    const { date, kind, type = null, customer, time, title, note, companion, rep } = body;
    // For a kind without a customer the reference is "", and spreading that adds no keys. The
    // companion may come as the text "102" and is stored as the number 102; both undefined and
    // null become null.
    const item: Partial<Plan> = {
      kind,
      type,
      time: time ?? null,
      title: title ?? null,
      note: note ?? null,
      ...(customer && customerPart(customer)),
      companion_id: companion == null ? null : Number(companion),
    };
    const undo = add(viewer, whose(company, viewer, rep), date, [item]);
    return { message: `به برنامه ${jdate(date, true)} اضافه شد.`, undo };
  });

  call('POST /plans/bulk', { body: bulkBody }, ({ body, ...viewer }) => {
    const { date, kind, customers, companion, note, rep } = body;
    // The whole list is resolved first, so one bad reference stops the batch before its first item
    // is added.
    const rows = customers.map((ref) => ({
      kind,
      note: note ?? null,
      companion_id: companion == null ? null : Number(companion),
      ...customerPart(ref),
    }));
    const undo = add(viewer, whose(company, viewer, rep), date, rows);
    return { message: `${fa(rows.length)} مورد به برنامه ${jdate(date, true)} اضافه شد.`, undo };
  });

  /** The rep of an item that is about to change, and what brings it back. */
  function change(id: string, viewer: Viewer) {
    const item = findItem(company, id, viewer);
    // If nobody in the company has the id of the item's rep, the viewer stands in.
    const rep = company.people.find((one) => one.id === item.rep) ?? viewer.person;
    return { item, rep };
  }

  call('POST /plans/:id/move', { body: moveBody }, ({ params, body, ...viewer }) => {
    const { item, rep } = change(params.id, viewer);
    judgeOpen(item, 'planned');
    judgeDay(body.date);
    // Null keeps the present time and "" clears it. For an item at 10:30, null gives 10:30, ""
    // gives null and "12:00" gives 12:00.
    const time = body.time === null ? item.time : body.time || null;
    // The week that counts is that of the day the item leaves, not of the day it goes to.
    judgeWeek(item.day, body.reason, 'تغییر');
    // Has to come before markChange, mark and move, which all alter the item; taken later, the
    // undo would bring back a state that is already half changed.
    const takeBack = item.remember();
    // Told before the move, while the item still has its former day and time.
    tellOthers(company, viewer, rep, item, 'جابه‌جا شد');
    markChange(item, item.day, body.reason);
    // The place is the item's rank within one day, as set by the order call, so it means nothing
    // on another day. A change of time alone keeps it.
    if (body.date !== item.day) item.mark({ place: null });
    // Whoever changes the time is noted as having set it; when the time is cleared, this becomes
    // null too.
    if (time !== item.time) item.mark({ time_set_by: time && viewer.person.id });
    item.move(body.date, time);
    return {
      message: `به ${jdate(body.date, true)}${time ? `، ساعت ${fa(time)}` : ''} منتقل شد.`,
      undo: undoable('به جای پیشین برگشت.', takeBack),
    };
  });

  call('POST /plans/:id/kind', { body: kindBody }, ({ params, body, ...viewer }) => {
    const { item, rep } = change(params.id, viewer);
    judgeOpen(item, 'planned');
    const { plan } = item;
    // An item that comes from a record has no plan, so it is refused here as well.
    if (plan?.kind !== 'visit' && plan?.kind !== 'double')
      throw new Refusal(409, 'این برنامه ویزیت نیست و نوع آن تغییر نمی‌کند.');
    judgeWeek(item.day, body.reason, 'تغییر');
    const takeBack = item.remember();
    markChange(item, item.day, body.reason);
    // Turning a double visit into a plain one drops the companion, even if the body still names
    // one.
    Object.assign(plan, {
      kind: body.kind,
      companion_id: body.kind === 'double' && body.companion !== null ? Number(body.companion) : null,
    });
    tellOthers(company, viewer, rep, item, 'نوع ویزیت تغییر کرد');
    return {
      message: body.kind === 'double' ? 'دابل ویزیت ثبت شد.' : 'به ویزیت معمولی تبدیل شد.',
      undo: undoable('نوع ویزیت برگشت.', takeBack),
    };
  });

  call('POST /plans/:id/cancel', { body: z.strictObject({ reason }) }, ({ params, body, ...viewer }) => {
    const { item, rep } = change(params.id, viewer);
    // Both states are let through because this call works as a switch: it cancels a planned item
    // and brings a cancelled one back.
    judgeOpen(item, 'planned', 'cancelled');
    judgeWeek(item.day, body.reason);
    const takeBack = item.remember();
    // Read before item.cancel changes the state, since the notice, the message and the undo text
    // below depend on the direction. A planned item gives true, a cancelled one false.
    const isCancelled = item.state !== 'cancelled';
    markChange(item, item.day, body.reason);
    item.cancel(isCancelled);
    tellOthers(company, viewer, rep, item, isCancelled ? 'لغو شد' : 'به برنامه برگشت');
    return {
      message: isCancelled ? 'از برنامه لغو شد.' : 'به برنامه برگشت.',
      undo: undoable(isCancelled ? 'به برنامه برگشت.' : 'از برنامه لغو شد.', takeBack),
    };
  });

  call('POST /plans/:id/done', {}, ({ params, ...viewer }) => {
    const { item } = change(params.id, viewer);
    const { plan } = item;
    if (!plan) throw new Refusal(400, 'a record is held, not done');
    // The check gets the state that planState works out, not the one stored on the plan.
    const entry = { ...plan, state: planState(plan), of: null };
    if (!canTickPlan(entry, isoDay())) throw new Refusal(409, 'این برنامه با تیک انجام نمی‌شود.');
    // Taken before the state is set to done, so the undo can return the former one.
    const takeBack = item.remember();
    plan.state = 'done';
    return { message: `«${item.label}» انجام شد.`, undo: undoable('دوباره در برنامه است.', takeBack) };
  });

  call('POST /plans/order', { body: orderBody }, ({ body, ...viewer }) => {
    if (!isRep(viewer)) throw new Refusal(403, 'ترتیب روز را خود مدرپ می‌چیند.');
    const { id: rep } = viewer.person;
    // Ids that the body doesn't name share the rank after the last named one, and the stable sort
    // keeps them in their former order. With ids [7, 3] and a day of 3, 5, 7 the result is 7, 3,
    // 5.
    const wanted = (id: number) => (body.ids.includes(id) ? body.ids.indexOf(id) : body.ids.length);
    // The list starts from the rep's own entries of that day, so ids of other days or other reps
    // in the body have no effect.
    const items = entriesOf(company, rep, (one) => one === body.date)
      .sort((one, two) => wanted(one.id) - wanted(two.id))
      .flatMap(({ id }) => itemOf(company, id) ?? []);
    const takeBack = items.map((item) => item.remember());
    // Unnamed items get a place as well, so the whole day is numbered from 0 without gaps.
    for (const [place, item] of items.entries()) item.mark({ place });
    return {
      message: 'ترتیب روز ثبت شد.',
      undo: undoable('ترتیب پیشین برگشت.', () => {
        for (const back of takeBack) back();
      }),
    };
  });

  call(
    'GET /plans/auto/preview',
    {
      query: z.strictObject({
        d: dayText,
        n: z.coerce.number().int().positive(),
        city: z.string().optional(),
        rep: z.string().optional(),
      }),
    },
    ({ query, ...viewer }): DayPreview => previewOf(company, whose(company, viewer, query.rep), query),
  );

  call('POST /plans/auto', { body: autoBody }, ({ body, ...viewer }) => {
    const rep = whose(company, viewer, body.rep);
    const offered = new Set(proposalsFor(company, rep, body.date).map(({ id }) => id));
    // Ids sent twice count once, and doctors who have been planned since the preview fall out. The
    // call is refused only if none is left: of [4, 4, 9] with 9 planned meanwhile, 4 is still
    // added.
    const ids = [...new Set(body.ids)].filter((id) => offered.has(id));
    if (ids.length === 0) throw new Refusal(409, 'این پزشکان اکنون در برنامه هستند.');
    const rows = ids.map((cid) => ({ ctype: 'doctor' as const, cid, isAuto: true }));
    const undo = add(viewer, rep, body.date, rows);
    return { message: `${fa(ids.length)} ویزیت به برنامه ${jdate(body.date, true)} اضافه شد.`, undo };
  });

  call(
    'GET /plans/center',
    {
      query: z.strictObject({ center: z.string().regex(/^\d+$/), d: dayText, rep: z.string().optional() }),
    },
    ({ query, ...viewer }): CenterData => {
      const rep = whose(company, viewer, query.rep);
      const isOwn = ({ rep_id }: { rep_id: number }) => String(rep_id) === rep.id;
      // The keys have the form "doctor:3", to be looked up with refOf below. A cancelled plan
      // doesn't count, so that doctor shows as not planned.
      const planned = new Set(
        company.plans
          .filter((one) => isOwn(one) && one.date === query.d && one.state !== 'cancelled')
          .map(({ ctype, cid }) => `${ctype}:${cid}`),
      );
      return {
        rows: company.customers
          .filter((one) => one.type === 'doctor' && centersOf(one).includes(Number(query.center)))
          .map((doctor) => {
            const rank = gradeFor(company, doctor, rep.line) || null;
            // Takes the visit stored last, so last_visit is the latest one only as long as
            // company.visits is kept in order of time.
            const last = company.visits.findLast(
              (one) => isOwn(one) && one.ctype === 'doctor' && one.cid === doctor.id,
            );
            return {
              id: doctor.id,
              ref: refOf(doctor),
              title: titleOf(doctor),
              specialty_fa: doctor.specialty && specialties[doctor.specialty],
              rank,
              badge: rank,
              target: doctor.targets.includes(rep.id),
              planned: planned.has(refOf(doctor)),
              last_visit: last?.checkin.slice(0, 10) ?? null,
              on_list: doctor.reps.includes(rep.id),
            };
          }),
      };
    },
  );
};

/** "-" stands for the doctors of no city. */
function previewOf(
  company: Company,
  rep: Person,
  { d, n, city }: { d: string; n: number; city?: string },
): DayPreview {
  const all = proposalsFor(company, rep, d);
  const names = [...new Set(all.map((one) => one.city))];
  const cities = names
    .map((name) => ({ city: name, n: all.filter((one) => one.city === name).length }))
    .sort((one, two) => two.n - one.n);
  // Without a city in the query, the one with the most proposed doctors is taken. That can be the
  // group without a city, whose name is null.
  const wanted = city === undefined ? (cities[0]?.city ?? null) : city === '-' ? null : city;
  // At most 20 doctors are shown, while the counts in cities cover the full list.
  const items = all.filter((one) => one.city === wanted).slice(0, 20);
  const have = entriesOf(company, rep.id, (one) => one === d).filter(
    ({ kind, state }) => (kind === 'visit' || kind === 'double') && state !== 'cancelled',
  ).length;
  // The day's existing visits are taken off the wanted number: n = 8 with 3 planned and 12 items
  // gives 5, and with 10 planned it gives 0. The text for empty appears only when there are no
  // proposals at all, not when just the chosen city has none.
  return {
    items: items.map((doctor) => ({
      id: doctor.id,
      title: doctor.title,
      specialty_fa: doctor.specialty_fa,
      reason: whyProposed(doctor),
    })),
    n: Math.max(0, Math.min(n - have, items.length)),
    have,
    city: wanted,
    cities,
    empty: all.length > 0 ? null : 'همه پزشکان هدف به‌موقع ویزیت شده‌اند یا در برنامه هستند.',
  };
}

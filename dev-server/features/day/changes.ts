/*
 * Gives plans and calendar records one common shape, so that code which changes a rep's plan
 * needn't know where an item is kept. itemOf finds the item and wraps it, and findItem adds the
 * check of who may change it. The judge functions throw a Refusal for days and states that can't
 * change, so they belong before move, cancel or mark, which write straight into the stored plan or
 * record. markChange and tellOthers then note the reason and inform the other side.
 */
import { fa, isoDay, jdate, localStampSeconds } from '@/core/format';
import { weekStarted } from '@/day/plans/weekStarted';
import type { Company } from '../../company/company';
import { customerOf, titleOf } from '../../company/customers/customers';
import { notify } from '../../company/people/notifications';
import { isRep, type Person, teamOf, type Viewer } from '../../company/people/people';
import type { Plan, PlanMarks } from '../../company/plans/plans';
import { remember, type StoredRecord, typeOfRecord } from '../../company/records/records';
import { Refusal } from '../../ground/calls';
import { stateOf } from '../records/detail';
import { inCalendar, planState } from './entries';

/** An item of a plan, wherever it is kept. */
export interface Item {
  rep: string;
  /**
   * Day, time, state and label are read when the item is made. A later move or cancel changes what
   * is stored but not these fields, so fetch the item again to see the new values.
   */
  day: string;
  time: string | null;
  state: string;
  label: string;
  marks: Partial<PlanMarks>;
  /** Only a plan has a visit kind. */
  plan?: Plan;
  move: (day: string, time: string | null) => void;
  cancel: (isCancelled: boolean) => void;
  mark: (marks: Partial<PlanMarks>) => void;
  /** Keeps it as it is now; the answer brings it back to that. */
  remember: () => () => void;
}

function ofPlan(company: Company, plan: Plan): Item {
  const customer = customerOf(company, plan);
  return {
    rep: String(plan.rep_id),
    day: plan.date,
    time: plan.time,
    state: planState(plan),
    label: plan.title ?? (customer ? titleOf(customer) : ''),
    marks: plan,
    plan,
    move: (date, time) => Object.assign(plan, { date, time }),
    // Taking a cancellation back sets the plan to planned, whatever state it had before; remember
    // is the way to restore the exact earlier state.
    cancel: (isCancelled) => Object.assign(plan, { state: isCancelled ? 'cancelled' : 'planned' }),
    mark: (marks) => Object.assign(plan, marks),
    remember() {
      // A shallow copy taken at this moment. The answer writes these values back into the same
      // plan object, so other references to the plan see the undo as well.
      const before = { ...plan };
      return () => Object.assign(plan, before);
    },
  };
}

function ofRecord(company: Company, record: StoredRecord): Item {
  const type = typeOfRecord(company, record);
  return {
    rep: record.rep_id,
    day: record.body.day,
    time: record.body.time ?? null,
    state: stateOf(company, record, type),
    label: record.body.title || type.name,
    marks: record.marks ?? {},
    move(day, time) {
      // The body is replaced and not edited in place. A null time becomes undefined, which is read
      // back as null when the item is made again.
      record.body = { ...record.body, day, time: time ?? undefined };
    },
    // A record has no state field to set: cancelled_at marks it as cancelled, and without that key
    // it no longer is.
    cancel(isCancelled) {
      if (isCancelled) record.cancelled_at = localStampSeconds(Date.now());
      else delete record.cancelled_at;
    },
    mark(marks) {
      record.marks = { ...record.marks, ...marks };
    },
    remember: () => remember(record),
  };
}

/** Plans and records count apart, so that a number names one item. */
export function itemOf(company: Company, id: string | number): Item | undefined {
  // Ids are compared as text, because they come as numbers from the data and as strings from a
  // request. Plans are searched first.
  const plan = company.plans.find((one) => String(one.id) === String(id));
  if (plan) return ofPlan(company, plan);
  const record = company.records.find((one) => String(one.id) === String(id));
  // A record outside the calendar family, such as an activity, counts as not found, so findItem
  // answers it with 404.
  return record && inCalendar(company, record) ? ofRecord(company, record) : undefined;
}

/** An item that this viewer may change. */
export function findItem(company: Company, id: string, viewer: Viewer): Item {
  const item = itemOf(company, id);
  if (!item) throw new Refusal(404, 'این مورد در برنامه پیدا نشد.');
  // Reps may change their own items, other viewers those of the reps in their team.
  const mayChange = isRep(viewer)
    ? item.rep === viewer.person.id
    : teamOf(company, viewer).some((one) => one.id === item.rep);
  if (!mayChange) throw new Refusal(403, 'این برنامه برای مدرپ دیگری است.');
  return item;
}

/** What is over stays as it was. */
export function judgeOpen({ day, state }: Item, ...states: string[]) {
  // An item of today still passes, since only earlier days are refused. The caller lists the
  // states it accepts; with none listed, every item is refused.
  if (day < isoDay()) throw new Refusal(409, 'روز این برنامه گذشته است و دیگر تغییر نمی‌کند.');
  if (!states.includes(state)) throw new Refusal(409, 'این برنامه دیگر به این صورت تغییر نمی‌کند.');
}

/**
 * For the day an item is to be put on, whereas judgeOpen looks at the day it has now.
 */
export function judgeDay(day: string) {
  if (day < isoDay()) throw new Refusal(422, 'برای روز گذشته برنامه‌ای ثبت نمی‌شود.');
}

/** Writes down why an item was changed, and that its week had begun. */
export function markChange(item: Item, day: string, reason: string | undefined) {
  // Both marks outlive later changes: without a new reason the earlier one stays, and a
  // lock_change once set is kept even if the item is then moved to a week that hasn't begun.
  const isLocked = weekStarted(day, isoDay());
  item.mark({
    change_reason: reason ?? item.marks.change_reason ?? null,
    lock_change: isLocked ? (item.marks.lock_change ?? 2) : (item.marks.lock_change ?? null),
  });
}

/** A rep hears what others do to the plan; a manager hears when an appointment of theirs is changed. */
export function tellOthers(company: Company, { person }: Viewer, rep: Person, item: Item, what: string) {
  const setBy = item.marks.time_set_by;
  // Say rep 105 has an item whose time was set by 12. If 105 changes it, 12 is told; if anyone
  // else does, 105 is told. If 105 changes an item with no time_set_by, or one set by 105, nobody
  // is.
  const told = person.id === rep.id ? (setBy && setBy !== rep.id ? setBy : null) : rep.id;
  if (!told) return;
  notify(company, told, {
    title: `${item.label}: ${what}`,
    body: `${person.name} | ${jdate(item.day, true)}${item.time ? `، ${fa(item.time)}` : ''}`,
    link: told === rep.id ? `/calendar?d=${item.day}&as=rep` : `/calendar?d=${item.day}&rep=${rep.id}`,
  });
}

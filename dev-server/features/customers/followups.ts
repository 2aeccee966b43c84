import { addDays, daysBetween, isoDay, localStampSeconds } from '@/core/format';
import type { Followups, FollowupTask } from '@/customers/followups';
import type { Company } from '../../company/company';
import { customerOf, titleOf } from '../../company/customers/customers';
import type { Followup } from '../../company/customers/followups';
import { isRep, teamOf, type Viewer } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';

/** What reps have to do for their customers. */
export const followups: Feature = ({ call, company }) => {
  call('GET /followups', {}, ({ person }): Followups => {
    const own = company.followups.filter(({ rep_id }) => String(rep_id) === person.id);
    const since = addDays(isoDay(), -14);
    return {
      open: own
        .filter(({ done_at }) => !done_at)
        .sort((one, two) => one.due.localeCompare(two.due))
        .map((task) => followupOf(company, task)),
      done: own
        .filter(({ done_at }) => done_at && done_at > since)
        .sort((one, two) => (two.done_at ?? '').localeCompare(one.done_at ?? ''))
        .map((task) => followupOf(company, task)),
    };
  });

  function taskFor(id: string, viewer: Viewer): Followup {
    const task = company.followups.find((one) => String(one.id) === id);
    if (!task) throw new Refusal(404, 'این پیگیری پیدا نشد.');
    const mine = isRep(viewer)
      ? String(task.rep_id) === viewer.person.id
      : teamOf(company, viewer).some((one) => one.id === String(task.rep_id));
    if (!mine) throw new Refusal(403, 'این پیگیری برای مدرپ دیگری است.');
    return task;
  }

  call('POST /followups/:id/done', {}, ({ params, ...viewer }) => {
    const task = taskFor(params.id, viewer);
    task.done_at ??= localStampSeconds(Date.now());
    return { message: 'پیگیری انجام شد.' };
  });

  call('POST /followups/:id/reopen', {}, ({ params, ...viewer }) => {
    taskFor(params.id, viewer).done_at = null;
    return { message: 'پیگیری دوباره باز شد.' };
  });
};

export function followupOf(company: Company, task: Followup): FollowupTask {
  const { id, action, due, done_at, ctype, cid, visit_id, rep_id } = task;
  const customer = customerOf(company, task);
  return {
    id,
    action,
    due,
    done_at,
    ctype,
    cid,
    visit_id,
    rep_id,
    done: !!done_at,
    late: daysBetween(due, isoDay()),
    customer: customer ? { ctype, id: cid, title: titleOf(customer) } : null,
  };
}

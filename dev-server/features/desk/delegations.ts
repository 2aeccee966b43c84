/*
 * Lets a manager hand tasks to another person for some reps and some days, lists what was given
 * and received, and revokes it. All three calls work on company.delegations: POST appends a row,
 * DELETE stamps revoked_at on it and leaves it in place, and GET turns rows into answers through
 * told. The person receiving a delegation is notified both when it is made and when it is revoked.
 */
import { z } from 'zod';
import { localStampSeconds } from '@/core/format';
import type {
  Delegation as DelegationAnswer,
  DelegationsPage,
  NewDelegation,
} from '@/desk/delegation/Delegation';
import type { Company } from '../../company/company';
import { type Delegation, delegationState, TASKS } from '../../company/people/delegations';
import { notify } from '../../company/people/notifications';
import { isRep, leads, teamOf } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';

/**
 * Labels for the tasks by key. GET sends the whole table, and told uses it to put a row's tasks
 * into words.
 */
const caps = {
  team: 'داشبورد تیم',
  approvals: 'تأیید‌ها',
  compliance: 'بررسی انطباق',
  coaching: 'دابل ویزیت و ارزیابی',
};

/**
 * The optional group lets an empty string pass as "no date"; POST then stores it as null.
 */
const day = z.string().regex(/^(\d{4}-\d\d-\d\d)?$/);
export const newDelegation = z.strictObject({
  delegate: z.string().min(1),
  caps: z.array(z.enum(TASKS)).min(1),
  reps: z.array(z.string()).min(1).nullable(),
  start: day,
  end: day,
  note: z.string().max(300),
}) satisfies z.ZodType<NewDelegation>;

/** Oversight work that managers hand to others. */
export const delegations: Feature = ({ call, company }) => {
  call('GET /delegations', {}, (viewer): DelegationsPage => {
    const { person } = viewer;
    // Rows are appended, so the reversed copy puts the newest first without disturbing the stored
    // order.
    const all = company.delegations.toReversed();
    // A rep may open the page but sees only what they hold: made, reps and candidates come back
    // empty.
    const grants = !isRep(viewer);
    // The viewer is taken out by object identity, which works because person and the team come
    // from the same people objects.
    const team = teamOf(company, viewer).filter((one) => one !== person && one.active);
    return {
      made: grants
        ? all
            .filter((one) => person.role === 'admin' || one.grantor_id === person.id)
            .map((one) => told(company, one))
        : [],
      held: all.filter((one) => one.delegate_id === person.id).map((one) => told(company, one)),
      reps: grants ? team.map(({ id, name }) => ({ id, name })) : [],
      candidates: grants
        ? company.people
            .filter((one) => one !== person && one.active && (one.role === 'manager' || leads(person, one)))
            .map(({ id, name, role, area, line }) => ({ id, name, role, area, line: line?.name ?? null }))
        : [],
      caps,
    };
  });

  call('POST /delegations', { body: newDelegation }, ({ body, ...viewer }) => {
    if (isRep(viewer)) throw new Refusal(403, 'کار‌ها را مدیر می‌سپارد.');
    // An inactive person is refused just like an unknown id, so work can't be handed to someone
    // who has left the list.
    const delegate = company.people.find(({ id, active }) => id === body.delegate && active);
    if (!delegate) throw new Refusal(422, 'این شخص دیگر در فهرست نیست.');
    const { person } = viewer;
    // The id is one above the last row's, or 1 for an empty list. This stays unique because
    // revoking keeps the row; removing the last row would free its number for reuse.
    company.delegations.push({
      id: (company.delegations.at(-1)?.id ?? 0) + 1,
      grantor_id: person.id,
      delegate_id: delegate.id,
      caps: body.caps,
      reps: body.reps,
      start: body.start || null,
      end: body.end || null,
      note: body.note,
      created_at: localStampSeconds(Date.now()),
      revoked_at: null,
    });
    notify(company, delegate.id, { title: `${person.name} کار‌هایی را به شما سپرد`, link: '/oversight' });
    return { message: `کار‌ها به ${delegate.name} سپرده شد.` };
  });

  call('DELETE /delegations/:id', {}, ({ params, person }) => {
    const one = company.delegations.find(({ id }) => String(id) === params.id);
    // Someone else's delegation gets the same 404 as a missing one, so the answer doesn't reveal
    // that it exists. An admin may revoke anyone's.
    if (!one || (one.grantor_id !== person.id && person.role !== 'admin'))
      throw new Refusal(404, 'این واگذاری پیدا نشد.');
    // A second revocation is refused, which keeps the first stamp and avoids a second notice.
    if (one.revoked_at) throw new Refusal(409, 'این واگذاری پیش‌تر لغو شده است.');
    one.revoked_at = localStampSeconds(Date.now());
    notify(company, one.delegate_id, {
      title: 'واگذاری وظایف لغو شد',
      body: person.name,
      link: '/delegations',
    });
    return { message: 'واگذاری لغو شد.' };
  });
};

/**
 * Joins a stored row with names for the page. An id that no longer matches a person gives an empty
 * name rather than an error, and reps of null, which the body allows in place of a list, becomes
 * an empty rep_names.
 */
function told({ people }: Company, one: Delegation): DelegationAnswer {
  const nameOf = (id: string) => people.find((person) => person.id === id)?.name ?? '';
  const { id, delegate_id, grantor_id, reps, start, end, note, revoked_at } = one;
  return {
    id,
    delegate_id,
    grantor_id,
    start,
    end,
    note,
    revoked_at,
    state: delegationState(one),
    delegate: {
      id: delegate_id,
      name: nameOf(delegate_id),
      role: people.find((person) => person.id === delegate_id)?.role,
    },
    grantor: { id: grantor_id, name: nameOf(grantor_id) },
    caps_fa: one.caps.map((task) => caps[task]),
    rep_names: reps?.map(nameOf) ?? [],
  };
}

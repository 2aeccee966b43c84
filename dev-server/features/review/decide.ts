import { z } from 'zod';
import type { Decision, DecisionKind } from '@/records/decisions/Decision';
import { notify } from '../../company/people/notifications';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { applyPlaceChange, whereabouts } from '../customers/places';
import { decideMonth } from '../day/months';
import { aboutOf, keepDecision, verdict } from '../desk/recent';
import { decideSelection, decideSelectionChange } from '../periods/decisions';
import { decideEvent, decideHolding, decideRequest } from '../records/decisions';
import { leads } from '../visits/findVisit';
import { DECIDED, type Decide } from './deciding';

const decideVisit: Decide = (company, viewer, { id, ok, note }) => {
  const visit = company.visits.find((one) => one.id === id);
  if (!visit || !leads(company, visit, viewer, 'approvals')) throw new Refusal(404, 'این ویزیت پیدا نشد.');
  if (visit.review !== 'pending') throw new Refusal(409, DECIDED);
  const before = { review: visit.review, valid: visit.valid, review_note: visit.review_note };
  Object.assign(visit, { review: ok ? 'approved' : 'rejected', valid: ok, review_note: note });
  notify(company, String(visit.rep_id), {
    title: `${aboutOf(company, { kind: 'visit', id })?.what} ${verdict({ kind: 'visit', ok })}`,
    body: note,
    link: `/visit/${id}`,
  });
  return { message: ok ? 'ویزیت تأیید شد.' : 'ویزیت رد شد.', takeBack: () => Object.assign(visit, before) };
};

const decidePlace: Decide = (company, viewer, { id, ok }) => {
  const change = company.placeChanges.find((one) => one.id === id);
  if (!change || !leads(company, { rep_id: change.person_id }, viewer, 'approvals'))
    throw new Refusal(404, 'این پیشنهاد پیدا نشد.');
  if (change.status !== 'open') throw new Refusal(409, DECIDED);
  const customer = company.customers.find((one) => one.type === change.ctype && one.id === change.cid);
  const before = customer && whereabouts(customer);
  change.status = ok ? 'approved' : 'rejected';
  if (ok) applyPlaceChange(company, change);
  return {
    message: ok ? 'مکان تازه اعمال شد.' : 'پیشنهاد مکان رد شد.',
    takeBack: () => {
      change.status = 'open';
      if (customer) Object.assign(customer, before);
    },
  };
};

const kinds: Record<DecisionKind, Decide> = {
  month: decideMonth,
  visit: decideVisit,
  place: decidePlace,
  activity: decideEvent,
  held: decideHolding,
  request: decideRequest,
  selection: decideSelection,
  selection_change: decideSelectionChange,
};

export const decision = z
  .strictObject({
    kind: z.enum(Object.keys(kinds) as DecisionKind[]),
    id: z.number().int(),
    ok: z.boolean(),
    note: z.string().max(500),
  })
  .refine(({ ok, note }) => ok || note.trim(), 'a rejection needs its note') satisfies z.ZodType<Decision>;

/** Managers approve and reject what waits for them. */
export const decide: Feature = ({ call, company, undoable }) => {
  call('POST /admin/decide', { body: decision }, ({ body, ...viewer }) => {
    const keep = keepDecision(company, viewer, body);
    const { message, takeBack } = kinds[body.kind](company, viewer, body);
    const forget = keep();
    const undo = undoable('تصمیم برگردانده شد.', () => {
      takeBack();
      forget();
    });
    return { message, undo };
  });
};

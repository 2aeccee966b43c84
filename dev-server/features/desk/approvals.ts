/*
 * Gathers what waits for a decision of one viewer into a single queue: months, visits, events,
 * holdings, requests, place changes and double visits, along with recent decisions. approvalsOf
 * settles the team once and narrows the stored rows to it, and the helpers below shape rows for
 * the app. Nothing is changed here. The call itself only decides whether the viewer may see the
 * queue.
 */
import { fa } from '@/core/format';
import type {
  ApprovalsQueue,
  WaitingEvent,
  WaitingHolding,
  WaitingMonth,
  WaitingVisit,
} from '@/desk/queue/ApprovalsQueue';
import { activityKind, familyOfType } from '@/records/definitions/families';
import type { Company } from '../../company/company';
import { isRep, type Person, teamOf, type Viewer } from '../../company/people/people';
import { spanBy, spanLabel } from '../../company/plans/planSpans';
import { type StoredRecord, typeOfRecord } from '../../company/records/records';
import type { Visit } from '../../company/visits/visits';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { checksOf, summaryOf } from '../day/month';
import { waitingFor } from '../evaluation/coaching';
import { planningQueue } from '../periods/review';
import { countsOf, eventOf, personName } from '../records/event';
import { requestOf } from '../records/requests';
import { told } from '../review/told';
import { waitingPlace } from './places';

export const approvals: Feature = ({ call, company }) => {
  call('GET /admin/approvals', {}, (viewer): ApprovalsQueue => {
    // A rep gets in only while there are people whose approvals are in their hands; teamOf with
    // "approvals" answers that for reps and managers alike.
    if (isRep(viewer) && teamOf(company, viewer, 'approvals').length === 0)
      throw new Refusal(403, 'اکنون تأییدی به شما سپرده نشده است.');
    return approvalsOf(company, viewer);
  });
};

/** What waits for a decision of the viewer: the team's, or what a manager has handed over. */
export function approvalsOf(company: Company, viewer: Viewer): ApprovalsQueue {
  const team = teamOf(company, viewer, 'approvals');
  // Rows store the rep's id as a number or as text, while people have it as text, so it is turned
  // into text before comparing.
  const own = <Row extends { rep_id: number | string }>(rows: Row[]) =>
    rows.filter(({ rep_id }) => team.some(({ id }) => id === String(rep_id)));
  const records = own(company.records).filter(({ cancelled_at }) => !cancelled_at);
  // A record that already has a holding isn't undecided, even without a decision. It shows up
  // under helds instead, and only while the review of its holding is pending.
  const undecided = records.filter(({ decision, holding }) => !decision && !holding);
  return {
    ...planningQueue(company, viewer),
    months: waitingMonths(company, team),
    vis: own(company.visits)
      .filter(({ review }) => review === 'pending')
      .map((visit) => waitingVisit(company, visit)),
    acts: undecided
      .filter((record) => activityKind(typeOfRecord(company, record)) === 'group')
      .map((record) => waitingEvent(company, record, viewer)),
    helds: records
      .filter(({ holding }) => holding?.review === 'pending')
      .map((record) => waitingHolding(company, record, viewer)),
    reqs: undecided
      .filter((record) => familyOfType(typeOfRecord(company, record)) === 'request')
      .map((record) => {
        // The type and id of the customer are also put on the row itself; for a request without a
        // customer both are undefined.
        const request = requestOf(company, record, viewer);
        return { ...request, ctype: request.customer?.ctype, cid: request.customer?.id };
      }),
    places: company.placeChanges
      .filter(({ status, person_id }) => status === 'open' && team.some(({ id }) => id === String(person_id)))
      .flatMap((change) => waitingPlace(company, change)),
    doubles: isRep(viewer) ? [] : waitingFor(company, viewer),
    recent: recentOf(company, team),
  };
}

const waitingMonths = (company: Company, team: Person[]): WaitingMonth[] =>
  company.monthPlans
    .filter(({ status }) => status === 'submitted')
    .flatMap(({ id, rep_id, month, late, submitted_at }) => {
      // A month plan is left out if its rep isn't in the team or if spanBy finds no span for its
      // month.
      const rep = team.find((one) => one.id === rep_id);
      const span = rep && spanBy(rep, month);
      if (!span) return [];
      // The summary is worked out on each call from the company's present data, and its checks are
      // derived from that same summary.
      const summary = summaryOf(company, rep, span);
      return [
        {
          id,
          rep_id,
          rep: { name: rep.name },
          late,
          submitted_at,
          name: span.name,
          cycle: span.kind === 'month' ? null : { title: `برنامه ${spanLabel(span)}` },
          first: span.first,
          summary: { ...summary, checks: checksOf(summary) },
        },
      ];
    });

function waitingVisit(company: Company, visit: Visit): WaitingVisit {
  // Labels are collected over the whole history and then made unique, so a field that was changed
  // three times is listed once.
  const labels = visit.history.flatMap(({ changes }) => changes.map(({ label }) => label));
  return { ...told(company, visit), edits: [...new Set(labels)].map((label) => ({ label })) };
}

function waitingEvent(company: Company, record: StoredRecord, viewer: Viewer): WaitingEvent {
  // The count is undefined where the type of the record has no counts, and it replaces any invited
  // that eventOf may give.
  const invited = countsOf(typeOfRecord(company, record), record)?.invited;
  return { ...eventOf(company, record, viewer), invited };
}

function waitingHolding(company: Company, record: StoredRecord, viewer: Viewer): WaitingHolding {
  // held and set are taken out of the event, so the row carries only the few values derived from
  // them below.
  const { held, set, ...event } = eventOf(company, record, viewer);
  // Without a set time there is no window. If the end is missing, the set time stands in for it.
  return {
    ...event,
    window: set?.time ? `${set.window} تا ${fa(set.end_time || set.time)}` : null,
    place_set: set?.place,
    off: record.holding?.off,
    held_distance: held?.distance,
    held_reason: held?.reason,
  };
}

/**
 * The team filter comes before the cut, so these are the last 30 decisions about this team, with
 * the one stored last in front. self_decided compares ids, which is why it uses by itself and not
 * the name that replaces it in the row.
 */
const recentOf = (company: Company, team: Person[]): ApprovalsQueue['recent'] =>
  company.recentDecisions
    .filter(({ rep_id }) => team.some(({ id }) => id === rep_id))
    .slice(-30)
    .reverse()
    .map(({ rep_id, by, ...one }) => ({
      ...one,
      by: personName(company, by),
      self_decided: by === rep_id,
    }));

/*
 * Keeps a list of recent decisions in words, each with a link to what was decided. aboutOf finds
 * the subject by kind and id, verdict words the outcome, and keepDecision joins them into an entry
 * in company.recentDecisions. It works in three steps that must run in order: look up the subject
 * before the decision, store the entry once it is taken, and remove it if the decision is undone.
 */
import { localStampSeconds } from '@/core/format';
import type { Decision } from '@/records/decisions/Decision';
import type { Company, RecentDecision } from '../../company/company';
import { customerOf, titleOf } from '../../company/customers/customers';
import { leads, type Viewer } from '../../company/people/people';
import { typeOfRecord } from '../../company/records/records';

type About = Pick<RecentDecision, 'rep_id' | 'link'> & { what: string };

/** What a decision is about, while it still stands there. */
export function aboutOf(company: Company, { kind, id }: Pick<Decision, 'kind' | 'id'>): About | undefined {
  // Ids are looked up within one list only, which is why the kind has to pick the list first.
  const by = <Row extends { id: number }>(rows: Row[]) => rows.find((one) => one.id === id);
  const named = (of: { ctype: string; cid: number }) => {
    const customer = customerOf(company, of);
    return customer ? titleOf(customer) : '';
  };
  switch (kind) {
    case 'visit': {
      const visit = by(company.visits);
      return visit && { rep_id: String(visit.rep_id), link: `/visit/${id}`, what: `ویزیت ${named(visit)}` };
    }
    case 'place': {
      const change = by(company.placeChanges);
      return (
        change && {
          rep_id: String(change.person_id),
          link: `/customer/${change.ctype}/${change.cid}`,
          what: `مکان ${named(change)}`,
        }
      );
    }
    case 'month': {
      const plan = by(company.monthPlans);
      return plan && { rep_id: plan.rep_id, link: `/plan?rep=${plan.rep_id}`, what: 'برنامه ماه' };
    }
    case 'selection':
    case 'selection_change': {
      // For selection_change the id is that of a change inside a selection, so the selection
      // holding it is searched for, and the link uses the selection's own id.
      const selection = company.selections.find((one) =>
        kind === 'selection' ? one.id === id : one.changes.some((change) => change.id === id),
      );
      const what = kind === 'selection' ? 'انتخاب پزشکان دوره' : 'تغییر پزشکان دوره';
      return selection && { rep_id: selection.rep_id, link: `/selection/${selection.id}`, what };
    }
    // Every other kind is taken to be a record. Only request gets the request page; the rest link
    // to the activity page.
    default: {
      const record = by(company.records);
      if (!record) return undefined;
      // Uses || and not ??, so an empty title also falls through to the next name.
      const name = record.body.title || record.untyped?.name || typeOfRecord(company, record).name;
      const page = kind === 'request' ? 'request' : 'activity';
      return { rep_id: record.rep_id, link: `/${page}/${id}`, what: `«${name}»` };
    }
  }
}

/** Plans and choices come back to be mended; everything else is refused. */
export const verdict = ({ kind, ok }: Pick<Decision, 'kind' | 'ok'>): string =>
  ok ? 'تأیید شد' : kind === 'month' || kind === 'selection' ? 'برای اصلاح برگشت' : 'رد شد';

/** Keeps a decision for the list of recent ones; to be asked before it is taken. The answer takes it out again. */
export function keepDecision(company: Company, { person }: Viewer, decision: Decision) {
  // Read at once, not inside the returned function, because the decision may remove the subject;
  // the text and link would then be lost.
  const about = aboutOf(company, decision);
  return (): (() => void) => {
    // With no subject nothing is stored, but the caller still gets a function to call, so undoing
    // needs no special case.
    if (!about) return () => {};
    const { what, rep_id, link } = about;
    const rep = company.people.find(({ id }) => id === rep_id);
    // delegate is true when the rep is known and the one deciding doesn't lead them. An unknown
    // rep leaves an empty name and false.
    const kept: RecentDecision = {
      id: (company.recentDecisions.at(-1)?.id ?? 0) + 1,
      ts: localStampSeconds(Date.now()),
      text: `${what} | ${rep?.name ?? ''}: ${verdict(decision)}`,
      link,
      rep_id,
      by: person.id,
      delegate: !!rep && !leads(person, rep),
    };
    company.recentDecisions.push(kept);
    return () => {
      // Removes exactly this entry by identity, even if others came after it. The array is
      // replaced, not changed in place, so a reference to the old one would still show the entry.
      company.recentDecisions = company.recentDecisions.filter((one) => one !== kept);
    };
  };
}

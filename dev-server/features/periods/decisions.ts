/*
 * Decides on what reps submit for a period: a whole selection of doctors, or a single change to
 * one. Each decision checks that the viewer leads the rep, keeps a copy of the selection, changes
 * it, applies the targets if approved and notifies the rep. The answer carries a takeBack that
 * undoes the selection and the targets, though not the notification.
 */
import { localStampSeconds } from '@/core/format';
import type { Company } from '../../company/company';
import { notify } from '../../company/people/notifications';
import { teamOf, type Viewer } from '../../company/people/people';
import { applyTargets, type StoredSelection } from '../../company/periods/periods';
import { Refusal } from '../../ground/calls';
import { DECIDED, type Decide } from '../review/deciding';

export const leadsSelection = (company: Company, { rep_id }: StoredSelection, viewer: Viewer) =>
  teamOf(company, viewer, 'approvals').some(({ id }) => id === rep_id);

/**
 * The copy is deep, so later changes to nested lists do not reach it. Restoring writes into the
 * same object, which keeps its place in company.selections.
 */
const remember = (selection: StoredSelection) => {
  const before = structuredClone(selection);
  return () => void Object.assign(selection, before);
};

/** A rep's whole choice: approved, its doctors become the rep's targets. */
export const decideSelection: Decide = (company, viewer, { id, ok, note }) => {
  const selection = company.selections.find((one) => one.id === id);
  // A selection of somebody else's rep gets the same answer as one that does not exist.
  if (!selection || !leadsSelection(company, selection, viewer))
    throw new Refusal(404, 'این انتخاب پیدا نشد.');
  // Stops a second decision on the same selection.
  if (selection.status !== 'submitted') throw new Refusal(409, DECIDED);
  const restore = remember(selection);
  Object.assign(selection, {
    status: ok ? 'approved' : 'returned',
    note: note.trim(),
    decided_at: localStampSeconds(Date.now()),
    decided_by: viewer.person.id,
    free: 0,
  });
  // Runs after the assignment so that it sees the approved status. A returned selection leaves the
  // targets alone, and then there is nothing to restore.
  const restoreTargets = ok ? applyTargets(company, selection) : undefined;
  notify(company, selection.rep_id, {
    title: ok ? 'انتخاب پزشکان دوره تأیید شد' : 'انتخاب پزشکان دوره برای اصلاح برگشت',
    body: note,
    link: `/period?pid=${selection.period_id}`,
  });
  return {
    message: ok ? 'انتخاب تأیید شد.' : 'انتخاب برای اصلاح برگشت.',
    takeBack: () => {
      restore();
      restoreTargets?.();
    },
  };
};

/** One doctor more or less, after the approval. */
export const decideSelectionChange: Decide = (company, viewer, { id, ok, note }) => {
  const selection = company.selections.find(({ changes }) => changes.some((one) => one.id === id));
  const asked = selection?.changes.find((one) => one.id === id);
  if (!selection || !asked || !leadsSelection(company, selection, viewer))
    throw new Refusal(404, 'این درخواست پیدا نشد یا پس گرفته شده است.');
  const restore = remember(selection);
  // The request leaves the list whether it is granted or refused.
  selection.changes = selection.changes.filter((one) => one !== asked);
  if (ok) {
    // Taking the doctor out first avoids a duplicate: adding 2 to [1, 2] gives [1, 2] again,
    // adding 3 gives [1, 2, 3]. Any change other than add removes him.
    const others = selection.doctors.filter((cid) => cid !== asked.cid);
    selection.doctors = asked.change === 'add' ? [...others, asked.cid] : others;
  }
  const restoreTargets = ok ? applyTargets(company, selection) : undefined;
  notify(company, selection.rep_id, {
    title: `درخواست تغییر پزشکان دوره ${ok ? 'تأیید' : 'رد'} شد`,
    body: note,
    link: `/period?pid=${selection.period_id}`,
  });
  return {
    message: ok ? 'درخواست تأیید شد.' : 'درخواست رد شد.',
    takeBack: () => {
      restore();
      restoreTargets?.();
    },
  };
};

import { useState } from 'react';
import { api, isOutdated, leavesOpen } from '@/core/client';
import type { DoneReply } from '@/core/done';
import { DROPS_CHANGES, useCloseGuard } from '@/core/navigation';
import { markStale, useAction } from '@/core/reads';
import { useOpening } from '@/core/sheets';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { GradeItem } from '@/customers/CustomerLine';
import { GradeSheet } from './GradeSheet';
import type { GradingBody, GradingRow } from './GradingRow';
import { inOpenRound } from './inOpenRound';
import { type Grading, isNews } from './picks';
import type { GradingWork, Save } from './useGradingWork';

/** What new grades change. */
const GRADE_PATHS = ['/grading', '/rep/home', '/customers/doctor/'] as const;

interface OpenDoctorProps {
  open: boolean;
  /** As the newest answer has it. */
  row: GradingRow;
  grading: Grading;
  round: number | null;
  /** Which of the doctors are listed. */
  show: string;
  work: GradingWork;
  onClose: () => void;
}

/**
 * One opening of a doctor's sheet, with a save of its own. A slow one goes on when the sheet is closed, marks its own
 * doctor and touches no other sheet.
 */
export function OpenDoctor({ open, row, grading, round, show, work, onClose }: OpenDoctorProps) {
  const toast = useToast();
  const opening = useOpening(open);
  const [failure, setFailure] = useState<string>();
  const taps = work.tapsOf(row.id);
  const save = useAction(
    async (wanted: Save) => {
      const made = await inOpenRound(wanted, show);
      const body: GradingBody = { customer: row.id, items: made.items };
      return { ...(await api.post<DoneReply>('/grading', body)), made };
    },
    {
      queue: `grading ${row.id}`,
      onSuccess: ({ message, made }, sent) => {
        // a rep grades one doctor after the other: nobody waits for the list
        work.end(sent, made);
        void markStale(GRADE_PATHS);
        toast(message);
        if (opening.isOpen()) onClose();
      },
    },
  );
  // what is on its way isn't dropped
  const sent = work.sentOf(row.id);
  const close = useCloseGuard(isNews(row, taps, grading, sent), DROPS_CHANGES, () => {
    work.change(row.id, () => sent);
    onClose();
  });
  const send = (items: GradeItem[]) => {
    const next: Save = { row, taps, items, round, perDoctor: grading.perDoctor };
    setFailure(undefined);
    work.begin(next);
    save.mutate(next, {
      onError: (error, _, mayBeMade) => {
        work.end(next);
        if (leavesOpen(error) || isOutdated(error)) void markStale(GRADE_PATHS);
        const text = errorText(error, mayBeMade);
        if (opening.isOpen()) setFailure(text);
        else toast(`${row.title}: ${text}`, 'red');
      },
    });
  };
  return (
    <GradeSheet
      open={open}
      target={row}
      grading={grading}
      taps={taps}
      onTap={(change) => work.change(row.id, change)}
      busy={save.isPending}
      error={failure}
      onClose={close}
      onSave={send}
    />
  );
}

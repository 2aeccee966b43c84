import { use } from 'react';
import { useConfirm } from '@/core/prompts';
import {
  DecisionControls,
  type DecisionControlsProps,
  ItemOver,
  type Look,
  NoteLeft,
  useDecision,
} from '@/records/decisions';

type PlanningKind = 'selection' | 'selection_change';

interface PlanningDecideProps {
  kind: PlanningKind;
  id: number;
  look: Look;
  onDone?: (ok: boolean) => void;
  /** What an approval has to confirm first. */
  warn?: string;
}

const REJECTING: Record<
  PlanningKind,
  Pick<DecisionControlsProps, 'word' | 'icon' | 'placeholder' | 'multiline'>
> = {
  selection: {
    word: 'برگشت برای اصلاح',
    icon: 'undo-variant',
    placeholder: 'چه چیزی اصلاح شود؟ (الزامی)',
    multiline: true,
  },
  selection_change: {},
};

/** With it a manager decides about a rep's choice of doctors, or about one change to it. */
export function PlanningDecide({ kind, id, look, onDone, warn }: PlanningDecideProps) {
  const confirm = useConfirm();
  const decision = useDecision(kind, id, onDone, look);
  const isOver = use(ItemOver);
  if (isOver && !decision.sending) return <NoteLeft note={decision.note} />;

  const approve = async () => {
    if (!warn || (await confirm('تأیید با ظرفیت ناکافی', warn, 'تأیید', 'primary'))) decision.approve();
  };

  return (
    <DecisionControls
      {...REJECTING[kind]}
      decision={decision}
      onApprove={approve}
      hint="این توضیح به مدرپ نشان داده می‌شود."
    />
  );
}

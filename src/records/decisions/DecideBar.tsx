import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { useConfirm } from '@/core/prompts';
import { T } from '@/core/text';
import type { DecisionKind } from './Decision';
import { DecisionControls } from './DecisionControls';
import { ItemOver, NoteLeft } from './NoteLeft';
import { type Look, useDecision } from './useDecision';

export interface DecideBarProps {
  kind: DecisionKind;
  id: number;
  /** The viewer has nothing to decide: a note that he was typing when somebody else did is all that stands here. */
  isOver?: boolean;
  /** Before a decision goes out: whether the item is still what this bar stands under. */
  look: Look;
  /** Why the item waits. */
  why?: string | null;
  /** `false`: it can only be rejected here. */
  approve?: boolean;
}

/** With it a manager decides about one waiting item. */
export function DecideBar({ kind, id, isOver = false, look, why, approve = true }: DecideBarProps) {
  const confirm = useConfirm();
  const decision = useDecision(kind, id, undefined, look);
  const isItemOver = use(ItemOver);

  const { note, sending } = decision;
  if ((isOver || isItemOver) && !sending) return note.text.trim() !== '' && <NoteLeft note={note} />;

  const approveMonth = async () => {
    const sure = await confirm(
      'تأیید برنامه',
      'این برنامه تأیید می‌شود. از این پس هر تغییر نسبت به آن، به‌عنوان انحراف از برنامه دیده می‌شود.',
      'تأیید برنامه',
      'primary',
    );
    if (sure) decision.approve();
  };

  return (
    <View style={styles.column}>
      {why ? (
        <View>
          <T bold>{why}</T>
          <T v="small" muted>
            منتظر تصمیم شما
          </T>
        </View>
      ) : null}
      <DecisionControls
        decision={decision}
        onApprove={kind === 'month' ? approveMonth : undefined}
        approve={approve && note.mode !== 'reject'}
      />
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: 8 } });

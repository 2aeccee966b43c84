import { View } from 'react-native';
import { reviewWhy } from '@/core/badges';
import { useKeyboard } from '@/core/layout';
import { space } from '@/core/theme';
import { EvalBar, type EvalFormHandle } from '@/evaluation/filling';
import { DecideBar, useNote } from '@/records/decisions';
import type { VisitDetail } from '../VisitDetail';
import { lookAgain } from './lookAgain';

interface VisitFooterProps {
  d: VisitDetail;
  /** The one that the viewer is filling in. */
  evaluation: EvalFormHandle | null;
  /** The visit waits for the viewer's decision. */
  decides: boolean;
}

/** What the viewer has to finish: his evaluation, and below it the decision about the visit. */
export function VisitFooter({ d, evaluation, decides }: VisitFooterProps) {
  const { v } = d;
  const note = useNote('visit', v.id);
  const isAsked = decides || note.text.trim() !== '';
  const isNoting = isAsked && note.mode !== 'closed';
  // on a small phone two bars and the keyboard leave no room for the evaluation: a note that is open stays
  const isTight = useKeyboard() && evaluation !== null;
  return (
    <View style={{ gap: space.s3 }}>
      {evaluation && !(isTight && isNoting) && <EvalBar f={evaluation} />}
      {isAsked && (isNoting || !isTight) && (
        <DecideBar kind="visit" id={v.id} isOver={!decides} look={lookAgain(d)} why={reviewWhy(v)} />
      )}
    </View>
  );
}

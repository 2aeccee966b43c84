import { useEffect, useState } from 'react';
import { FollowUp } from '@/assistant';
import { path } from '@/core/client';
import { fa } from '@/core/format';
import { Card, Screen, TwoColumns } from '@/core/layout';
import { asSeen } from '@/core/newest';
import type { ApiRead } from '@/core/reads';
import { QueryView } from '@/core/status';
import { EvalFormBody, EvalStart, useEvalForm } from '@/evaluation/filling';
import { useNote } from '@/records/decisions';
import { AnalysisCard } from '@/review/analyses';
import { refOf } from '@/services/customers';
import { useUser } from '@/services/session';
import type { VisitDetail } from '../VisitDetail';
import { VisitEditCard } from './edit/VisitEditCard';
import { VisitHistory } from './edit/VisitHistory';
import { EvalCard } from './evaluations/EvalCard';
import { VisitFolds } from './folds/VisitFolds';
import { VisitHead } from './head/VisitHead';
import { DoubleConfirm } from './offers/DoubleConfirm';
import { PinOfferCard } from './offers/PinOfferCard';
import { VisitOwnCard } from './own/VisitOwnCard';
import { VisitSide } from './side/VisitSide';
import { VisitFooter } from './VisitFooter';

interface VisitPageProps {
  read: ApiRead<VisitDetail>;
  d: VisitDetail;
  /** The evaluation form begins open, for who evaluates. */
  evaluate: boolean;
  /** Hears whether something typed here would be lost with the page. */
  onTyped: (isTyped: boolean) => void;
  /** The viewer has withdrawn it. */
  onGone: () => void;
}

/** The server says what the viewer may do with the visit; here is where each of it stands. */
export function VisitPage({ read, d, evaluate, onTyped, onGone }: VisitPageProps) {
  const user = useUser();
  const { v, analysis } = d;
  const evaluation = useEvalForm(d, evaluate);
  const [isCorrected, setCorrected] = useState(false);
  const isTyped = evaluation.dirty || isCorrected;
  useEffect(() => onTyped(isTyped), [onTyped, isTyped]);
  const isEvaluator = evaluation.form !== null;
  const isEvaluating = isEvaluator && evaluation.open;
  const isRep = user.role === 'rep';
  const isOwn = String(v.rep_id) === user.id;
  const mayAsk = (v.summary || v.transcript) && (!isRep || isOwn);
  const decides = !isRep && v.review === 'pending';
  // a note that is being typed stays, though a colleague has decided
  const isNoted = useNote('visit', v.id).text.trim() !== '';
  /** The viewer's draft is in the form. */
  const evaluations = d.evaluations?.filter(
    ({ status, evaluator_id }) => !(isEvaluator && status === 'draft' && String(evaluator_id) === user.id),
  );
  return (
    <Screen
      title={v.customer?.title || `ویزیت #${fa(v.id)}`}
      refreshing={read.isRefetching}
      onRefresh={read.refetch}
      footerInput
      footer={
        (isEvaluating || decides || isNoted) && (
          <VisitFooter d={d} evaluation={isEvaluating ? evaluation : null} decides={decides} />
        )
      }
    >
      <QueryView q={read}>
        {() => (
          <TwoColumns
            main={
              <>
                {isEvaluating && <EvalFormBody f={evaluation} />}
                {isEvaluator && !isEvaluating && <EvalStart f={evaluation} />}
                {!isEvaluator && d.can_confirm && (
                  <DoubleConfirm d={d} onEvaluate={() => evaluation.setOpen(true)} />
                )}
                <VisitHead d={d} />
                <VisitOwnCard d={d} />
                <PinOfferCard d={d} />
                {analysis && (
                  <AnalysisCard
                    vid={v.id}
                    a={analysis}
                    check={() =>
                      asSeen({ path: path('visits', v.id), seen: d, part: (one) => one.analysis?.offer })
                    }
                  />
                )}
                <VisitEditCard d={d} onTyped={setCorrected} onGone={onGone} />
                <VisitHistory history={d.history} />
                {evaluations?.map((e) => (
                  <EvalCard
                    key={e.id}
                    e={e}
                    followups={v.followups}
                    isNew={evaluation.done && String(e.evaluator_id) === user.id}
                  />
                ))}
                <VisitFolds d={d} />
                {mayAsk && (
                  <Card tone="ai">
                    <FollowUp
                      about={`visit:${v.id}`}
                      customer={isRep ? refOf(v.ctype, v.cid) : undefined}
                      title="پرسش درباره این ویزیت"
                      divider={false}
                    />
                  </Card>
                )}
              </>
            }
            side={<VisitSide v={v} canComplete={isRep && isOwn} />}
          />
        )}
      </QueryView>
    </Screen>
  );
}

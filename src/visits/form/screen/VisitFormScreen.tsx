import { Screen, TwoColumns } from '@/core/layout';
import { Loading, Stale } from '@/core/status';
import { useAuth, useUser } from '@/services/session';
import { useVisitsRead } from '@/visits/drafts';
import { DraftChat } from '../assistant/DraftChat';
import { FormSteps } from '../customer/FormSteps';
import { AskedFirst } from './AskedFirst';
import { Footer } from './Footer';
import { FormCards } from './FormCards';
import { LinkedElsewhere } from './LinkedElsewhere';
import { Restored } from './Restored';
import { useOpening } from './useOpening';
import { useReviewScroll } from './useReviewScroll';
import { useVisitForm } from './useVisitForm';

/** Where a rep records a visit. */
export function VisitFormScreen() {
  const { id } = useUser();
  const { mode } = useAuth();
  const isRead = useVisitsRead();
  if (isRead) return <VisitForm key={`${id} ${mode}`} />;
  return (
    <Screen inTab>
      <Loading />
    </Screen>
  );
}

function VisitForm() {
  const f = useVisitForm();
  const { isAsking, keep, drop } = useOpening(f);
  const { scroll, placeReview } = useReviewScroll(f, isAsking);
  return (
    <Screen inTab footer={<Footer f={f} />} footerInput={f.rec.on} scrollRef={scroll}>
      <TwoColumns
        main={
          <Stale on={f.saving}>
            <AskedFirst except={f.draftId} />
            <FormCards
              f={f}
              notice={isAsking ? <LinkedElsewhere f={f} keep={keep} drop={drop} /> : <Restored f={f} />}
              onReviewLayout={placeReview}
            />
          </Stale>
        }
        side={f.s.customer ? <DraftChat f={f} /> : <FormSteps />}
      />
      {f.reasonNode}
    </Screen>
  );
}

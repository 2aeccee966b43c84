import { Screen, TwoColumns } from '@/core/layout';
import { Loading, Stale } from '@/core/status';
import { useAuth, useUser } from '@/services/session';
import { useVisitsRead } from '@/visits/drafts';
import { DRAFT_CHAT, DraftChat } from '../assistant/DraftChat';
import { FormContext, useForm } from '../controller/FormContext';
import { FormSteps } from '../customer/FormSteps';
import { AskedFirst } from './AskedFirst';
import { Footer } from './Footer';
import { FormCards } from './FormCards';
import { LinkedElsewhere } from './LinkedElsewhere';
import { PartCard } from './PartCard';
import { RESTORED, Restored } from './Restored';
import { Settling } from './Settling';
import { type Linked, useFormAddress } from './useFormAddress';
import { useReviewScroll } from './useReviewScroll';
import { useVisitForm } from './useVisitForm';

const TITLE = 'ثبت ویزیت';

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

/** Runs at each change, and draws nothing itself: the parts below take what they show. */
function VisitForm() {
  const f = useVisitForm();
  const { isAsking, keep, drop } = useFormAddress(f);
  return (
    <FormContext value={f}>
      <Page isAsking={isAsking} keep={keep} drop={drop} />
    </FormContext>
  );
}

function Page({ isAsking, keep, drop }: Linked) {
  const f = useForm();
  const { scroll, placeReview } = useReviewScroll(f, isAsking);
  const { saving, draftId, reasonNode } = f;
  const isRecording = f.rec.on;
  const { customer } = f.s;
  return (
    <Screen
      inTab
      // also while the customer's card is scrolled away: nobody shall record for another doctor
      title={customer ? `${TITLE} · ${customer.label}` : TITLE}
      footer={<Footer />}
      footerInput={isRecording}
      scrollRef={scroll}
    >
      <TwoColumns
        main={
          <Stale on={saving}>
            <Settling>
              <AskedFirst except={draftId} />
              <FormCards
                notice={
                  isAsking ? (
                    <LinkedElsewhere keep={keep} drop={drop} />
                  ) : (
                    <PartCard card={Restored} shows={RESTORED} />
                  )
                }
                onReviewLayout={placeReview}
              />
            </Settling>
          </Stale>
        }
        side={customer ? <PartCard card={DraftChat} shows={DRAFT_CHAT} /> : <FormSteps />}
      />
      {reasonNode}
    </Screen>
  );
}

import type { ReactNode } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { space } from '@/core/theme';
import { DraftList } from '@/visits/drafts/screen/DraftList';
import { REVIEW_ALERTS, ReviewAlerts } from '@/visits/form/review/ReviewAlerts';
import { ReviewCard } from '@/visits/form/review/ReviewCard';
import { ownSlot } from '@/visits/sending';
import type { VisitFormState } from '@/visits/state';
import { NbaHint } from '../assistant/NbaHint';
import { CheckinCard } from '../checkin/CheckinCard';
import { CHECKIN } from '../checkin/checkinPart';
import { useForm } from '../controller/FormContext';
import { CustomerCard } from '../customer/CustomerCard';
import { QuickPick } from '../customer/QuickPick';
import { OWN_FIELDS, OwnFieldsCard } from '../own/OwnFieldsCard';
import { TYPE_PICK, VisitTypePick } from '../own/VisitTypePick';
import { ReportCard } from '../report/ReportCard';
import { REPORT } from '../report/reportPart';
import { REVIEW } from '../review/ReviewHandle';
import { OTHER_DRAFTS, OtherDrafts } from './OtherDrafts';
import { PartCard } from './PartCard';
import { useOpenDraft } from './useOpenDraft';

interface FormCardsProps {
  /** Where the visit on the form comes from, or what it stands in the way of. */
  notice: ReactNode;
  onReviewLayout: (event: LayoutChangeEvent) => void;
}

/** Nothing of the report is there yet. */
const isUntold = ({ clips, atts, analysis }: VisitFormState) =>
  !clips.length && !atts.length && !analysis.busy && !analysis.result;

/** The visit from top to bottom, as it is recorded. */
export function FormCards({ notice, onReviewLayout }: FormCardsProps) {
  const { s, data, type, draftId, hasContent } = useForm();
  const hasCustomer = s.customer !== null;
  const hasData = data !== undefined;
  const doctor = data?.c?.ctype === 'doctor' && isUntold(s) ? data.c.id : null;
  const { absent } = s;
  const slot = ownSlot(type);
  const own = <PartCard card={OwnFieldsCard} shows={OWN_FIELDS} />;
  return (
    <>
      {notice}
      {(hasCustomer || hasContent) && <PartCard card={OtherDrafts} shows={OTHER_DRAFTS} />}
      <PartCard card={VisitTypePick} shows={TYPE_PICK} />
      <CustomerCard />
      {!hasCustomer && <FirstChoice />}
      {doctor !== null && <NbaHint key={doctor} cid={doctor} />}
      {hasData && slot === 'customer' && own}
      {hasData && <PartCard key={draftId} card={CheckinCard} shows={CHECKIN} />}
      {hasData && slot === 'checkin' && own}
      {hasData && !absent && (
        <>
          <PartCard card={ReportCard} shows={REPORT} />
          {slot === 'report' && own}
          <View onLayout={onReviewLayout} style={styles.review}>
            <PartCard card={ReviewAlerts} shows={REVIEW_ALERTS} />
            <PartCard card={ReviewCard} shows={REVIEW} />
          </View>
          {slot === 'review' && own}
        </>
      )}
    </>
  );
}

/** What the rep may go on with, or begin. */
function FirstChoice() {
  const { draftId, dispatch, latest, openOther, isStill } = useForm();
  const openDraft = useOpenDraft({ latest, openOther, isStill });
  return (
    <>
      <DraftList except={draftId} open={openDraft} />
      <QuickPick dispatch={dispatch} />
    </>
  );
}

const styles = StyleSheet.create({ review: { gap: space.s4 } });

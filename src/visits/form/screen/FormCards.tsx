import type { ReactNode } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { space } from '@/core/theme';
import { DraftList } from '@/visits/drafts/screen/DraftList';
import { ReviewAlerts } from '@/visits/form/review/ReviewAlerts';
import { ReviewCard } from '@/visits/form/review/ReviewCard';
import { ownSlot } from '@/visits/sending';
import { hasContent, type VisitFormState } from '@/visits/state';
import { NbaHint } from '../assistant/NbaHint';
import { CheckinCard } from '../checkin/CheckinCard';
import type { VisitFormHandle } from '../controller/VisitFormHandle';
import { CustomerCard } from '../customer/CustomerCard';
import { QuickPick } from '../customer/QuickPick';
import { OwnFieldsCard } from '../own/OwnFieldsCard';
import { VisitTypePick } from '../own/VisitTypePick';
import { ReportCard } from '../report/ReportCard';
import { OtherDrafts } from './OtherDrafts';
import { Steady } from './Steady';
import { useOpenDraft } from './useOpenDraft';

interface FormCardsProps {
  f: VisitFormHandle;
  /** Where the visit on the form comes from, or what it stands in the way of. */
  notice: ReactNode;
  onReviewLayout: (event: LayoutChangeEvent) => void;
}

/** Nothing of the report is there yet. */
const isUntold = ({ clips, atts, analysis }: VisitFormState) =>
  !clips.length && !atts.length && !analysis.busy && !analysis.result;

/** The visit from top to bottom, as it is recorded. */
export function FormCards({ f, notice, onReviewLayout }: FormCardsProps) {
  const openDraft = useOpenDraft(f);
  const { s, data } = f;
  const slot = ownSlot(f.type);
  return (
    <>
      {notice}
      {(s.customer || hasContent(s)) && <OtherDrafts f={f} />}
      <Steady card={VisitTypePick} f={f} />
      <CustomerCard f={f} />
      {!s.customer && (
        <>
          <DraftList except={f.draftId} open={openDraft} />
          <QuickPick f={f} />
        </>
      )}
      {data?.c?.ctype === 'doctor' && isUntold(s) && <NbaHint key={data.c.id} cid={data.c.id} />}
      {data && slot === 'customer' && <Steady card={OwnFieldsCard} f={f} shows="own" />}
      {data && <Steady key={f.draftId} card={CheckinCard} f={f} shows="checkin" />}
      {data && slot === 'checkin' && <Steady card={OwnFieldsCard} f={f} shows="own" />}
      {data && !s.absent && (
        <>
          <Steady card={ReportCard} f={f} shows="report" />
          {slot === 'report' && <Steady card={OwnFieldsCard} f={f} shows="own" />}
          <View onLayout={onReviewLayout} style={styles.review}>
            <Steady card={ReviewAlerts} f={f} />
            <Steady card={ReviewCard} f={f} shows="review" />
          </View>
          {slot === 'review' && <Steady card={OwnFieldsCard} f={f} shows="own" />}
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({ review: { gap: space.s4 } });

import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { path } from '@/core/client';
import { fa } from '@/core/format';
import { Screen } from '@/core/layout';
import { useClosePage } from '@/core/navigation';
import { useStayingRead } from '@/core/newest';
import { dropRead, markStale, shownData, useApi } from '@/core/reads';
import { QueryView } from '@/core/status';
import { type SentVisitDetail, wholeVisit } from '@/review/wholeVisit';
import type { VisitDetail } from '../VisitDetail';
import { EDIT_PATHS } from './paths';
import { VisitPage } from './VisitPage';

const POLL_MS = 5000;

/** The analysis of a new report takes the server a while. */
const isComing = ({ analysis }: VisitDetail) =>
  analysis?.status === 'queued' || analysis?.status === 'running';

/** A visit that was taken back while somebody types about it. */
const withoutRights = (d: VisitDetail): VisitDetail => ({
  ...d,
  v: { ...d.v, review: null },
  can_evaluate: false,
  can_confirm: false,
  can_review_compliance: false,
  edit: null,
  pin_offer: null,
  analysis: null,
});

/** One recorded visit, and what the viewer may do with it. */
export function VisitScreen() {
  const { id, eval: evaluate } = useLocalSearchParams<{ id: string; eval?: string }>();
  return <Visit key={id} id={id} evaluate={evaluate === '1'} />;
}

function Visit({ id, evaluate }: { id: string; evaluate: boolean }) {
  const visit = path('visits', Number(id) || 0);
  const [isGone, setGone] = useState(false);
  const answer = useApi<SentVisitDetail>(
    isGone ? null : visit,
    {},
    { refetchInterval: (latest) => (isComing(latest) ? POLL_MS : false) },
  );
  const [read, onTyped] = useStayingRead(answer, withoutRights);
  const close = useClosePage();

  const leave = () => {
    // first, or the closing page would ask for what is gone
    setGone(true);
    dropRead(visit);
    close();
    void markStale(EDIT_PATHS);
  };
  const data = shownData(read);
  if (!data)
    return (
      <Screen title={`ویزیت #${fa(id)}`} refreshing={read.isFetching} onRefresh={read.refetch}>
        <QueryView q={read}>{() => null}</QueryView>
      </Screen>
    );
  return (
    <VisitPage
      key={data.v.id}
      read={read}
      d={wholeVisit(data)}
      evaluate={evaluate}
      onTyped={onTyped}
      onGone={leave}
    />
  );
}

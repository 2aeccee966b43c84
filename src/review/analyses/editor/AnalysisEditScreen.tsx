import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { path } from '@/core/client';
import { Card, Screen } from '@/core/layout';
import { useApi } from '@/core/reads';
import { Empty, Loading, QueryView } from '@/core/status';
import type { SentVisitDetail } from '@/review/wholeVisit';
import { refOf, splitRef } from '@/services/customers';
import { cleanFormData, type VisitFormData } from '@/visits/state';
import { AnalysisEditor } from './AnalysisEditor';
import { type Editable, editableOf } from './editing';
import { useListBeneath } from './useListBeneath';

/** Where a rep changes what an analysis found before it is recorded. */
export function AnalysisEditScreen() {
  const address = useLocalSearchParams<{ visit?: string }>();
  useListBeneath(address.visit);
  return <Visit key={address.visit} id={Number(address.visit) || 0} />;
}

function Visit({ id }: { id: number }) {
  // the list knows of a finished analysis before an answer that another page has read
  const read = useApi<SentVisitDetail>(path('visits', id), {}, { onOpen: 'read' });
  const newest = read.data ? editableOf(read.data.v, read.data.analysis) : null;
  // one that was changed stays: the time for review may end meanwhile, and the refresh after a confirm says so too
  const [held, setHeld] = useState<Editable | null>(null);
  const editable = held ?? newest;
  // a report that was analysed anew has another offer, which nobody has read here
  const isWaiting = !!newest && newest.closes_at === editable?.closes_at;
  const status = read.data?.analysis?.status ?? 'auto';
  // the server records it some time after the end of its review, and calls it ready until then
  const over = status === 'ready' && !newest ? 'auto' : status;

  const ref = editable && splitRef(refOf(editable.v.ctype, editable.v.cid));
  const form = useApi<VisitFormData>(ref && '/visit-form', { ...ref }, { staleTime: 60_000 });
  if (editable && form.data)
    return (
      <AnalysisEditor
        key={editable.closes_at}
        of={editable}
        data={cleanFormData(form.data)}
        over={isWaiting || read.isFetching ? undefined : over}
        onHold={setHeld}
      />
    );
  return (
    <Screen refreshing={read.isRefetching} onRefresh={read.refetch}>
      {editable ? (
        <QueryView q={form}>{() => null}</QueryView>
      ) : (
        <QueryView q={read}>
          {({ analysis }) =>
            read.isFetching ? (
              <Loading />
            ) : (
              <Card>
                <Empty
                  icon="check-circle"
                  text={
                    analysis
                      ? `این تحلیل منتظر مرور نیست (${analysis.status_fa}).`
                      : 'این ویزیت تحلیلی برای مرور ندارد.'
                  }
                />
              </Card>
            )
          }
        </QueryView>
      )}
    </Screen>
  );
}

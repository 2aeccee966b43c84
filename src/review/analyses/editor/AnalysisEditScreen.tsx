import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { api, path } from '@/core/client';
import { Card, Screen } from '@/core/layout';
import { useClosePage, useGoBack } from '@/core/navigation';
import { useAction, useApi } from '@/core/reads';
import { Empty, errorText, Loading, QueryView } from '@/core/status';
import { useToast } from '@/core/toast';
import type { EditedAnalysis } from '@/review/AnalysisOffer';
import type { VisitDetail } from '@/review/VisitDetail';
import { refOf, splitRef } from '@/services/customers';
import { cleanFormData, type VisitFormData } from '@/visits/state';
import { ANALYSIS_PATHS } from '../paths';
import { AnalysisEditor } from './AnalysisEditor';
import { type Editable, editableOf } from './editing';
import { useListBeneath } from './useListBeneath';

const LIST = '/rep/analyses';

/** Where a rep changes what an analysis found before it is recorded. */
export function AnalysisEditScreen() {
  const address = useLocalSearchParams<{ visit?: string }>();
  useListBeneath(address.visit);
  const visit = path('visits', Number(address.visit) || 0);
  // the list knows of a finished analysis before an answer that another page has read
  const read = useApi<VisitDetail>(visit, {}, { onOpen: 'read' });
  const toast = useToast();
  const goBack = useGoBack(LIST);
  const close = useClosePage(LIST);

  // the refresh after a confirm says that there is nothing to change any more, before the page has closed
  const [sent, setSent] = useState<Editable | null>(null);
  const editable = sent ?? (read.data ? editableOf(read.data.v, read.data.analysis) : null);
  const confirm = useAction(
    (body: EditedAnalysis) => api.post<{ message: string }>(`${visit}/analysis/confirm`, body),
    {
      invalidate: ANALYSIS_PATHS,
      refreshWhenUnsure: true,
      onSuccess: ({ message }) => {
        toast(message);
        close();
      },
    },
  );
  const send = (body: EditedAnalysis) => {
    setSent(editable);
    confirm.mutate(body, {
      onError: (error) => {
        toast(errorText(error), 'red');
        setSent(null);
      },
    });
  };

  const ref = editable && splitRef(refOf(editable.v.ctype, editable.v.cid));
  const form = useApi<VisitFormData>(ref && '/visit-form', { ...ref }, { staleTime: 60_000 });
  if (editable && form.data)
    return (
      <AnalysisEditor
        key={`${editable.v.id} ${editable.closes_at}`}
        of={editable}
        data={cleanFormData(form.data)}
        busy={confirm.isPending}
        onCancel={goBack}
        onConfirm={send}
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

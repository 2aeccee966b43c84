import { useReducer, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { api, path } from '@/core/client';
import { useToday } from '@/core/clock';
import { Button, Toggle } from '@/core/controls';
import { Card, Row, Screen } from '@/core/layout';
import { useClosePage, useGoBack, useLeaveGuard } from '@/core/navigation';
import { useAction } from '@/core/reads';
import { Banner, errorText, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { useToast } from '@/core/toast';
import type { EditedAnalysis } from '@/review/AnalysisOffer';
import { ReviewAlerts } from '@/visits/form/review/ReviewAlerts';
import { ReviewCard } from '@/visits/form/review/ReviewCard';
import { analysisBody } from '@/visits/sending';
import { reducer, type VisitFormAction, type VisitFormData } from '@/visits/state';
import { fixesText } from '../card/offerTexts';
import { ANALYSIS_PATHS } from '../paths';
import { reviewUntil } from '../reviewTime';
import { type Editable, isEdited, leftOut, startState } from './editing';

interface AnalysisEditorProps {
  of: Editable;
  data: VisitFormData;
  /** It can't be confirmed any more. */
  isOver: boolean;
  /** Something may be changed from now on, or is being sent. */
  onBegin: () => void;
}

const LIST = '/rep/analyses';

const UNSAVED = 'تغییر‌های شما در این تحلیل هنوز ثبت نشده است و از بین می‌رود.';

/** The review of the visit form, filled from an analysis. */
export function AnalysisEditor({ of, data, isOver, onBegin }: AnalysisEditorProps) {
  const { v, offer, closes_at } = of;
  const today = useToday();
  const toast = useToast();
  const goBack = useGoBack(LIST);
  const close = useClosePage(LIST);
  const [start] = useState(() => startState(of, data));
  const [s, change] = useReducer(reducer, start);
  const [fixes, setFixes] = useState(true);
  const left = leftOut(offer, s);
  const confirm = useAction(
    (body: EditedAnalysis) =>
      api.post<{ message: string }>(path('visits', v.id, 'analysis', 'confirm'), body),
    {
      invalidate: ANALYSIS_PATHS,
      refreshWhenUnsure: true,
      onSuccess: ({ message }) => {
        toast(message);
        letGo();
        close();
      },
    },
  );
  const busy = confirm.isPending;
  const letGo = useLeaveGuard(!fixes || isEdited(start, s), UNSAVED, { saving: busy });
  const send = () => {
    onBegin();
    confirm.mutate(
      { ...analysisBody(s), apply_fixes: fixes },
      { onError: (error) => toast(errorText(error), 'red') },
    );
  };
  const isLate = isOver && !busy && !confirm.data;
  const dispatch = (action: VisitFormAction) => {
    onBegin();
    change(action);
  };
  const f = {
    s,
    dispatch,
    data,
    showReview: () => dispatch({ type: 'set', patch: { reviewOpen: true } }),
  };
  return (
    <Screen
      footer={
        <Row>
          <Button grow title="انصراف" disabled={busy} onPress={goBack} />
          <Button
            grow
            kind="ok"
            icon="check-circle"
            title="تأیید و ثبت"
            busy={busy}
            disabled={isLate}
            onPress={send}
          />
        </Row>
      }
    >
      {isLate && (
        <Banner tone="amber" icon="alert-outline">
          فرصت مرور این تحلیل تمام شده است و دیگر ثبت نمی‌شود. نوشته‌های شما تا وقتی این صفحه باز است می‌ماند تا
          آنها را بردارید.
        </Banner>
      )}
      <Banner icon="creation">
        <View style={styles.banner}>
          <T>
            {`تحلیل گزارش ویزیت «${v.customer?.title ?? ''}» پس از ثبت. آنچه اینجا می‌بینید با «تأیید و ثبت» در ویزیت ثبت می‌شود؛ پیگیری‌ها و درخواست‌ها فقط اگر روشن باشند.`}
          </T>
          {closes_at && !isLate ? <T v="small" muted>{`${reviewUntil(1, closes_at, today)}.`}</T> : null}
          {left.products.length > 0 && (
            <T>
              {`گزارش این محصولات را هم نام برده است؛ برای افزودن، در «محصولات معرفی‌شده» بزنید: ${left.products.join('، ')}`}
            </T>
          )}
          {left.messages.length > 0 && (
            <T>
              {`تحلیل این پیام‌ها را هم یافت؛ برای ثبت، اول محصولشان را در «محصولات معرفی‌شده» بزنید: ${left.messages.join('، ')}`}
            </T>
          )}
        </View>
      </Banner>
      {/* what is changed while it is sent would be lost */}
      <Stale on={busy}>
        <ReviewAlerts recorded f={f} />
        <ReviewCard f={f} />
        {offer.fixes.length > 0 && (
          <Card>
            <Toggle
              label={fixesText(offer)}
              value={fixes}
              onChange={(on) => {
                onBegin();
                setFixes(on);
              }}
            />
          </Card>
        )}
      </Stale>
    </Screen>
  );
}

const styles = StyleSheet.create({ banner: { flex: 1, gap: space.s2 } });

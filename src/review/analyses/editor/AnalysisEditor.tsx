import { useEffect, useReducer, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ApiError, api, path } from '@/core/client';
import { useToday } from '@/core/clock';
import { Button, Toggle } from '@/core/controls';
import { useSafeRetry } from '@/core/done';
import { Card, Row, Screen } from '@/core/layout';
import { useClosePage, useGoBack, useLeaveGuard } from '@/core/navigation';
import { changedFields, isSame, OverNotice, useNewest } from '@/core/newest';
import { readNewest, useAction } from '@/core/reads';
import { Banner, errorText, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { useToast } from '@/core/toast';
import type { AnalysisOffer, EditedAnalysis } from '@/review/AnalysisOffer';
import { ELSEWHERE } from '@/review/elsewhere';
import type { VisitDetail } from '@/review/VisitDetail';
import type { SentVisitDetail } from '@/review/wholeVisit';
import { useTypedOutlivesApp } from '@/services/away';
import { ReviewAlerts } from '@/visits/form/review/ReviewAlerts';
import { ReviewCard } from '@/visits/form/review/ReviewCard';
import { type AnalysisBody, analysisBody } from '@/visits/sending';
import { reducer, type VisitFormData } from '@/visits/state';
import { fixesText } from '../card/offerTexts';
import { ANALYSIS_PATHS } from '../paths';
import { reviewUntil } from '../reviewTime';
import { bodyNames, PRESENTED } from './bodyNames';
import { type Editable, editableOf, isEdited, leftOut, startState } from './editing';

interface AnalysisEditorProps {
  of: Editable;
  data: VisitFormData;
  /** How it ended, when it can't be confirmed any more. */
  over: AnalysisOffer['status'] | undefined;
  /** Hears what has to stay on screen, because something was changed in it or was sent; null while nothing was. */
  onHold: (of: Editable | null) => void;
}

const LIST = '/rep/analyses';

const OVER = 'این تحلیل دیگر منتظر مرور نیست، پس چیزی ثبت نشد.';

const ENDED: Partial<Record<AnalysisOffer['status'], string>> = {
  ready: 'گزارش در این میان دوباره تحلیل شده است',
  auto: 'فرصت مرور این تحلیل تمام شده است',
  confirmed: 'این تحلیل در این میان جای دیگری تأیید شده است',
  dismissed: 'این تحلیل در این میان جای دیگری نادیده گرفته شده است',
};

const UNSAVED = 'تغییر‌های شما در این تحلیل هنوز ثبت نشده است و از بین می‌رود.';

/** The review of the visit form, filled from an analysis. */
export function AnalysisEditor({ of, data, over, onHold }: AnalysisEditorProps) {
  const { v, offer, closes_at } = of;
  const today = useToday();
  const toast = useToast();
  const goBack = useGoBack(LIST);
  const close = useClosePage(LIST);
  const [start, setStart] = useState(() => startState(of, data));
  const [s, change] = useReducer(reducer, start);
  const [fixes, setFixes] = useState(true);
  const left = leftOut(offer, s);
  const lay = useNewest(analysisBody(start), bodyNames, [PRESENTED], ELSEWHERE);
  const visit = path('visits', v.id);
  const post = useSafeRetry(
    (body: EditedAnalysis) => api.post<{ message: string }>(`${visit}/analysis/confirm`, body),
    {
      where: 'صفحه ویزیت',
      path: visit,
      count: ({ v: now, analysis }: VisitDetail, { summary }) =>
        Number(analysis?.status === 'confirmed' && (now.summary ?? '').trim() === summary),
    },
  );
  const [sent, setSent] = useState<{ made: unknown; body: EditedAnalysis }>();
  const confirm = useAction(
    async (changes: Partial<AnalysisBody>) => {
      const newest = await readNewest<SentVisitDetail>(visit);
      const now = editableOf(newest.v, newest.analysis);
      if (now && now.closes_at !== closes_at) throw new ApiError(409, `${ENDED.ready}، پس چیزی ثبت نشد.`);
      const made = [changes, fixes];
      const body = now
        ? { ...lay(changes, analysisBody(startState(now, data)), analysisBody(start)), apply_fixes: fixes }
        : // that it was sent before may be why it waits no more; what was changed since isn't in it
          isSame(sent?.made, made) && sent?.body;
      if (!body) throw new ApiError(409, OVER);
      setSent({ made, body });
      return post(body);
    },
    {
      invalidate: ANALYSIS_PATHS,
      refreshWhenUnsure: true,
      onSuccess: (reply) => {
        if (!reply) return;
        toast(reply.message);
        letGo();
        close();
      },
    },
  );
  const busy = confirm.isPending;
  const isChanged = !fixes || isEdited(start, s);
  const letGo = useLeaveGuard(isChanged, UNSAVED, { saving: busy });
  useTypedOutlivesApp({
    name: `analysis-${v.id}-${closes_at}`,
    isChanged,
    typed: () => ({ start, s, fixes }),
    putBack(left) {
      setStart(left.start);
      change({ type: 'load', s: left.s });
      setFixes(left.fixes);
    },
  });
  const isHeld = isChanged || busy || !!sent;
  useEffect(() => onHold(isHeld ? of : null), [onHold, isHeld, of]);
  const send = () =>
    confirm.mutate(changedFields(analysisBody(start), analysisBody(s)), {
      onError: (error) => toast(errorText(error), 'red'),
    });
  const isLate = !!over && !busy && !confirm.data;
  const f = {
    s,
    dispatch: change,
    data,
    showReview: () => change({ type: 'set', patch: { reviewOpen: true } }),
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
        <OverNotice
          why={
            over === 'confirmed' && sent
              ? 'این تحلیل ثبت شده است (شاید همان‌طور که از اینجا فرستادید؛ صفحه ویزیت را ببینید)'
              : (ENDED[over] ?? 'این تحلیل منتظر مرور نیست')
          }
        />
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
            <Toggle label={fixesText(offer)} value={fixes} onChange={setFixes} />
          </Card>
        )}
      </Stale>
    </Screen>
  );
}

const styles = StyleSheet.create({ banner: { flex: 1, gap: space.s2 } });

import { useReducer, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Toggle } from '@/core/controls';
import { Card, Row, Screen } from '@/core/layout';
import { Banner, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { EditedAnalysis } from '@/review/AnalysisOffer';
import { ReviewAlerts } from '@/visits/form/review/ReviewAlerts';
import { ReviewCard } from '@/visits/form/review/ReviewCard';
import { analysisBody } from '@/visits/sending';
import { reducer, type VisitFormData } from '@/visits/state';
import { fixesText } from '../card/offerTexts';
import { reviewUntil } from '../reviewTime';
import { type Editable, leftOut, startState } from './editing';

interface AnalysisEditorProps {
  of: Editable;
  data: VisitFormData;
  busy: boolean;
  onCancel: () => void;
  onConfirm: (body: EditedAnalysis) => void;
}

/** The review of the visit form, filled from an analysis. */
export function AnalysisEditor({ of, data, busy, onCancel, onConfirm }: AnalysisEditorProps) {
  const { v, offer, closes_at } = of;
  const [s, dispatch] = useReducer(reducer, null, () => startState(of, data));
  const [fixes, setFixes] = useState(true);
  const left = leftOut(offer, s);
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
          <Button grow title="انصراف" disabled={busy} onPress={onCancel} />
          <Button
            grow
            kind="ok"
            icon="check-circle"
            title="تأیید و ثبت"
            busy={busy}
            onPress={() => onConfirm({ ...analysisBody(s), apply_fixes: fixes })}
          />
        </Row>
      }
    >
      <Banner icon="creation">
        <View style={styles.banner}>
          <T>
            {`تحلیل گزارش ویزیت «${v.customer?.title ?? ''}» پس از ثبت. آنچه اینجا می‌بینید با «تأیید و ثبت» در ویزیت ثبت می‌شود؛ پیگیری‌ها و درخواست‌ها فقط اگر روشن باشند.`}
          </T>
          {closes_at ? <T v="small" muted>{`${reviewUntil(1, closes_at)}.`}</T> : null}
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

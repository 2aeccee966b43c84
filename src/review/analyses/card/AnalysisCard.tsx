import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { api, path } from '@/core/client';
import { useToday } from '@/core/clock';
import { Button } from '@/core/controls';
import { useFailToast } from '@/core/done';
import { Card, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { useConfirm } from '@/core/prompts';
import { useAction } from '@/core/reads';
import { Badge, Stale } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { useToast } from '@/core/toast';
import type { AnalysisOffer, Offer, PickBody } from '@/review/AnalysisOffer';
import { ANALYSES, ANALYSIS_PATHS } from '../paths';
import { type AnalysisPicks, firstPicks, offerKey, pickBody } from '../picks';
import { reviewUntil } from '../reviewTime';
import { wholeOffer } from '../wholeOffer';
import { OfferRows } from './OfferRows';
import { STATUS_TONE, stateLine } from './stateLine';

export interface AnalysisCardProps {
  /** The visit's id. */
  vid: number;
  a: AnalysisOffer;
  /** Names the visit, where cards of several stand under each other; the card is shorter then. */
  head?: ReactNode;
  /** Rejects when the offer is another by now than the one on the card: nothing is decided on that. */
  check: () => Promise<unknown>;
  /** Hears the rep's choices each time they change, and null once they are sent. */
  onPicks?: (picks: AnalysisPicks | null) => void;
}

interface Step {
  name: 'confirm' | 'dismiss' | 'retry';
  body?: PickBody;
}

/** Here and not in the component: the compiler leaves out whoever holds such a template. */
const stepPath = (vid: number, name: Step['name']) => path('visits', vid, 'analysis', name);

const FINAL = ['confirmed', 'dismissed', 'auto'];

/** What the AI made of a visit's report, for its rep to decide on and for the others to see. */
export function AnalysisCard({ vid, a, head, check, onPicks }: AnalysisCardProps) {
  const { c } = useTheme();
  const today = useToday();
  const toast = useToast();
  const fail = useFailToast();
  const confirm = useConfirm();
  const { status, can_act, can_retry, can_dismiss } = a;
  const offer = a.offer && wholeOffer(a.offer);
  const change = useAction(
    async ({ name, body }: Step) => {
      await check();
      const reply = await api.post<{ message: string }>(stepPath(vid, name), body);
      onPicks?.(null);
      return reply;
    },
    {
      invalidate: ANALYSIS_PATHS,
      untilRead: true,
      queue: ANALYSES,
      onSuccess: ({ message }) => toast(message),
    },
  );
  const busy = change.isPending;
  const send = (step: Step) => change.mutate(step, { onError: fail });
  const dismiss = async () => {
    const sure = await confirm(
      'نادیده گرفتن تحلیل',
      'هیچ‌یک از پیشنهاد‌های این تحلیل در ویزیت ثبت نمی‌شود و این کار برنمی‌گردد. خلاصه و یافته‌های انطباق که پیش‌تر ثبت شده‌اند می‌مانند.',
      'نادیده گرفتن',
    );
    if (sure) send({ name: 'dismiss' });
  };

  const waits = status === 'ready' && can_act;
  const state = stateLine(a, today);
  const mayDismiss = can_dismiss && status !== 'ready';
  return (
    <Card tone={waits ? 'ai' : undefined}>
      {head}
      {!(head && waits) && (
        <Row>
          <Icon name="creation" color={c.teal} />
          <T v="label" style={styles.title}>
            {head ? 'تحلیل گزارش' : 'تحلیل گزارش پس از ثبت'}
          </T>
          <Badge label={a.status_fa} tone={STATUS_TONE[status]} />
        </Row>
      )}
      {state && (
        <T v="small" muted color={state.tone && c[state.tone]}>
          {state.text}
        </T>
      )}
      {can_act && offer && (
        <Review
          key={offerKey(vid, a)}
          offer={offer}
          closesAt={a.closes_at}
          compact={!!head}
          busy={busy}
          onPicks={onPicks}
          onConfirm={(body) => send({ name: 'confirm', body })}
          onChange={() => openPage({ pathname: '/rep/analysis', params: { visit: vid } })}
          onDismiss={dismiss}
        />
      )}
      {!can_act && !FINAL.includes(status) && (can_retry || mayDismiss) && (
        <Row wrap>
          {can_retry && (
            <Button
              small
              icon="refresh"
              title="تلاش دوباره"
              busy={busy}
              onPress={() => send({ name: 'retry' })}
            />
          )}
          {mayDismiss && <Button small kind="ghost" title="نادیده گرفتن" disabled={busy} onPress={dismiss} />}
        </Row>
      )}
    </Card>
  );
}

interface ReviewProps {
  offer: Offer;
  closesAt: string | null | undefined;
  compact: boolean;
  busy: boolean;
  onPicks: ((picks: AnalysisPicks) => void) | undefined;
  onConfirm: (body: PickBody) => void;
  onChange: () => void;
  onDismiss: () => unknown;
}

/** The rep's choices about one offer: they go with it. */
function Review(props: ReviewProps) {
  const { offer, closesAt, compact, busy, onPicks, onConfirm, onChange, onDismiss } = props;
  const today = useToday();
  const [picks, setPicks] = useState(() => firstPicks(offer));
  const until = closesAt && reviewUntil(1, closesAt, today);
  return (
    <>
      <T v="xs" muted>
        {compact
          ? `با «تأیید» ثبت می‌شود${until ? `؛ ${until}` : ''}`
          : `آنچه با «تأیید» در ویزیت ثبت می‌شود؛ آنچه خودتان وارد کرده‌اید می‌ماند.${until ? ` ${until}.` : ''}`}
      </T>
      {/* what is switched while it is sent would be lost */}
      <Stale on={busy} gap={space.s3}>
        <OfferRows
          o={offer}
          p={picks}
          set={(next) => {
            setPicks(next);
            onPicks?.(next);
          }}
          compact={compact}
        />
      </Stale>
      <Row wrap>
        <Button
          kind="primary"
          icon="check"
          title="تأیید"
          busy={busy}
          onPress={() => onConfirm(pickBody(offer, picks))}
        />
        <Button icon="pencil-outline" title="تغییر" disabled={busy} onPress={onChange} />
        <Button kind="ghost" title="نادیده گرفتن" disabled={busy} onPress={onDismiss} />
      </Row>
    </>
  );
}

const styles = StyleSheet.create({ title: { flex: 1 } });

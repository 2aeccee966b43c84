import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { fa, hm, num } from '@/core/format';
import { TRUST_FA } from '@/core/location';
import { Banner } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import {
  ARRIVAL_SLACK_MIN,
  arrivalWindow,
  lateDay,
  type VisitArrival,
  type VisitPosition,
} from '@/visits/state';
import type { CheckinPart } from './checkinPart';
import { GeoProblem } from './GeoProblem';
import { arrivalDistance, type GeoFacts, geoFacts, placeWords } from './geoFacts';
import { LOCATING, SLOW } from './geoLine';

const ASKED_FAR =
  'هنگام ثبت علت مغایرت را می‌پرسیم؛ ویزیت طبق قواعد شرکت خودکار پذیرفته یا برای تأیید مدیر ارسال می‌شود.';

/** All that is known of the rep's presence, and what will be asked about it. */
export function GeoState({ f, now }: { f: CheckinPart; now: number }) {
  const { s, data, checkin, arrival, live } = f;
  const { c } = useTheme();
  if (!data || s.offline) return null;
  if (s.vtype !== 'in_person')
    return (
      <T v="small" muted>
        {`📞 ویزیت ${s.vtype === 'phone' ? 'تلفنی' : 'ورود اطلاعات'}: موقعیت لازم نیست.`}
      </T>
    );
  if (lateDay(s)) return <LateDay isTaken={!!data.late_grace} />;
  if (arrival) return <ArrivalLine f={f} arrival={arrival} now={now} />;
  if (!live) return <NotLive f={f} now={now} />;
  const facts = geoFacts(f);
  if (facts) return <Position f={f} facts={facts} />;
  if (checkin.problem) return <GeoProblem problem={checkin.problem} checkin={checkin} />;
  if (!checkin.slow && !checkin.busy) return null;
  return (
    <T v="small" muted color={checkin.slow ? c.amber : undefined}>
      {checkin.slow ? SLOW : LOCATING}
    </T>
  );
}

function LateDay({ isTaken }: { isTaken: boolean }) {
  const outcome = isTaken
    ? 'ثبت می‌شود'
    : 'ثبت می‌شود و طبق قواعد شرکت خودکار پذیرفته یا برای تأیید مدیر ارسال می‌شود';
  return (
    <Banner tone="amber" icon="clock-alert-outline">
      <T style={styles.grow}>
        <T bold>ثبت با تأخیر</T>
        {`: ویزیت برای روزی پیش از امروز ثبت می‌شود؛ بدون موقعیت ${outcome}. هنگام ثبت علت را می‌پرسیم.`}
      </T>
    </Banner>
  );
}

function NotLive({ f, now }: { f: CheckinPart; now: number }) {
  const window = arrivalWindow(f.s);
  const isOpen = window !== null && now <= window.to;
  const text = `زمان ورود بیش از ${fa(f.liveMin)} دقیقه پیش است و حضور شما در محل ثبت نشده است؛ ویزیت بدون موقعیت ثبت می‌شود و هنگام ثبت علت را می‌پرسیم.`;
  const advice = isOpen
    ? 'اگر هنوز در محل هستید، «ثبت حضور» را بزنید.'
    : `حضور در محل فقط تا ${fa(ARRIVAL_SLACK_MIN)} دقیقه پس از پایان ویزیت ثبت‌شدنی است.`;
  return (
    <Banner tone="amber" icon="map-marker-question-outline">
      <View style={styles.content}>
        <T>{`${text} ${advice}`}</T>
        {isOpen && <Button small icon="map-marker-check-outline" title="ثبت حضور" onPress={f.markArrival} />}
      </View>
    </Banner>
  );
}

function ArrivalLine({ f, arrival, now }: { f: CheckinPart; arrival: VisitArrival; now: number }) {
  const distance = arrivalDistance(f, arrival);
  const max = f.data?.max_m ?? Number.POSITIVE_INFINITY;
  const window = arrivalWindow(f.s);
  const isFar = distance !== null && distance > max;
  const text = `📍 حضور شما ساعت ${hm(arrival.at)} ثبت شد`;
  return (
    <View>
      <Headline
        text={distance === null ? `${text}.` : `${text}؛ `}
        distance={distance}
        max={max}
        button={
          (!window || now <= window.to) && (
            <Button
              small
              kind="ghost"
              icon="map-marker-check-outline"
              title="ثبت حضور دوباره"
              onPress={f.markArrival}
            />
          )
        }
      />
      <Quality
        of={arrival}
        more="گزارش را می‌توانید امروز هر زمان ثبت کنید؛ موقعیت و ساعت حضور با ویزیت فرستاده می‌شود."
      />
      {isFar && <Muted>{ASKED_FAR}</Muted>}
    </View>
  );
}

function Position({ f, facts }: { f: CheckinPart; facts: GeoFacts }) {
  const { proof, busy, refresh } = f.checkin;
  const { distance, isFar, coarse, isMocked } = facts;
  const { of, noun } = placeWords(f);
  const unknown = `📍 موقعیت دقیق ${of} هنوز ثبت نشده است`;
  const then = isMocked
    ? '.'
    : coarse !== null
      ? '؛ موقعیت شما تقریبی است.'
      : `؛ پس از ثبت ویزیت می‌توانید موقعیت خود را به‌عنوان موقعیت ${noun} برای تأیید مدیر بفرستید.`;
  return (
    <View>
      <Headline
        text={distance === null ? unknown + then : '📍 '}
        distance={distance}
        max={f.data?.max_m ?? Number.POSITIVE_INFINITY}
        button={
          <Button small kind="ghost" icon="crosshairs-gps" title="به‌روزرسانی" busy={busy} onPress={refresh} />
        }
      />
      {proof && <Quality of={proof} />}
      {isFar && <Muted>{ASKED_FAR}</Muted>}
      {isMocked && (
        <Banner tone="red" icon="map-marker-alert-outline">
          موقعیت از یک برنامه تغییر GPS می‌آید و قابل اعتماد نیست؛ ویزیت با برچسب «موقعیت ساختگی» برای تأیید
          مدیر ارسال می‌شود. برنامه را خاموش کنید و موقعیت را دوباره بگیرید.
        </Banner>
      )}
    </View>
  );
}

interface HeadlineProps {
  text: string;
  /** From the place; null when it isn't known. */
  distance: number | null;
  max: number;
  /** At the end, or below where there is no room. */
  button: ReactNode;
}

function Headline({ text, distance, max, button }: HeadlineProps) {
  const { c } = useTheme();
  const isFar = distance !== null && distance > max;
  return (
    <View style={styles.headline}>
      <T v="small" style={styles.words}>
        {distance === null ? text : `${text}فاصله تا محل: ${num(distance)} متر `}
        {distance !== null && (
          <T v="small" bold={isFar} color={isFar ? c.amber : c.green}>
            {isFar ? `⚠️ بیش از ${num(max)} متر` : '✓'}
          </T>
        )}
      </T>
      {button}
    </View>
  );
}

/** How far the position can be trusted. */
function Quality({ of, more }: { of: Pick<VisitPosition, 'trust' | 'accuracy'>; more?: string }) {
  const accuracy = of.accuracy === null ? null : `دقت ±${num(of.accuracy)} متر`;
  return <Muted>{[TRUST_FA[of.trust], accuracy, more].filter(Boolean).join(' | ')}</Muted>;
}

function Muted({ children }: { children: string }) {
  return (
    <T v="xs" muted>
      {children}
    </T>
  );
}

const styles = StyleSheet.create({
  grow: { flex: 1 },
  content: { flex: 1, alignItems: 'flex-start', gap: space.s2 },
  headline: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.s2 },
  words: { flexGrow: 1, flexShrink: 1, flexBasis: 160 },
});

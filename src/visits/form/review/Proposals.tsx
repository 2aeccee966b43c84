import { StyleSheet, View } from 'react-native';
import { Chip, Toggle } from '@/core/controls';
import { Row } from '@/core/layout';
import { Banner } from '@/core/status';
import { space } from '@/core/theme';
import type { Proposals as Proposed, ProposedEvent, VisitFormState } from '@/visits/state';
import { HeadLine } from './HeadLine';
import type { ReviewHandle } from './ReviewHandle';

interface ProposalsProps
  extends Pick<ReviewHandle, 'dispatch'>,
    Pick<VisitFormState, 'proposals' | 'eventReqs' | 'requestRank'> {
  /** What an event without a type may become. */
  eventTypes: readonly string[] | null | undefined;
}

/** What the report gives reason to ask the manager for. */
export function Proposals({ proposals, eventReqs, requestRank, eventTypes, dispatch }: ProposalsProps) {
  const events = proposals.events ?? [];
  const grades = gradesText(proposals);
  if (!events.length && !grades) return null;
  return (
    <Banner icon="lightbulb-on-outline">
      <View style={styles.body}>
        <HeadLine title="پیشنهاد‌های گزارش" note="(هر مورد روشن، با ثبت ویزیت برای مدیر ارسال می‌شود)" />
        {events.map((event, i) =>
          event.title ? (
            // biome-ignore lint/suspicious/noArrayIndexKey: the visit names proposed events by their place
            <View key={i} style={styles.event}>
              <Toggle
                label={eventText(event)}
                hint={
                  event.type
                    ? undefined
                    : 'نوع برنامه در فهرست نیست؛ برای ارسال درخواست، نوع آن را انتخاب کنید.'
                }
                value={eventReqs.includes(i)}
                onChange={() => dispatch({ type: 'toggleEvent', i })}
              />
              {!event.type && (
                <Row wrap>
                  {eventTypes?.map((t) => (
                    <Chip key={t} ltr label={t} onPress={() => dispatch({ type: 'setEventType', i, t })} />
                  ))}
                </Row>
              )}
            </View>
          ) : null,
        )}
        {grades && (
          <Toggle
            label={`📝 درخواست اصلاح رتبه: ${grades}`}
            value={requestRank}
            onChange={(isOn) => dispatch({ type: 'set', patch: { requestRank: isOn } })}
          />
        )}
      </View>
    </Banner>
  );
}

const eventText = ({ type, title, products, audience }: ProposedEvent): string =>
  [`👥 درخواست ${type || 'رویداد'}: ${title}`, products?.join('، '), audience].filter(Boolean).join(' | ');

const gradeText = (current: string | null | undefined, stated: string) =>
  `گرید فعلی ${current || 'ثبت نشده'}، طبق گزارش ${stated}`;

/** The doctor's grades as the report has them; empty when it names none. */
function gradesText({ stated_rank, kivos_rank, stated_ranks }: Proposed): string {
  if (stated_ranks?.length)
    return stated_ranks
      .map(({ product, rank, kivos }) => `${product ? `${product}: ` : ''}${gradeText(kivos, rank)}`)
      .join('؛ ');
  return stated_rank ? gradeText(kivos_rank, stated_rank) : '';
}

const styles = StyleSheet.create({ body: { flex: 1, gap: space.s2 }, event: { gap: space.s2 } });

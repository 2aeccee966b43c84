import { StyleSheet, View } from 'react-native';
import { noLocation } from '@/core/badges';
import { TextLink } from '@/core/controls';
import { SectionFold } from '@/core/folding';
import { fa, hm, jdate, num } from '@/core/format';
import { Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { placeLabel, placeLocated, pointOf } from '@/customers/places';
import { Facts } from '@/records/facts';
import type { VisitDetail } from '@/review/VisitDetail';
import { useOpenInMaps } from '@/services/map-apps';
import { reasonFor } from './reasonFor';

const NONE = '—';

/** Where and when it was, and how well that is proven. */
export function TimeFold({ d, last }: { d: VisitDetail; last: boolean }) {
  const { v, place, other_owner } = d;
  const reason = reasonFor(v);
  const isMocked = v.trust === 'mocked';
  return (
    <SectionFold
      title="زمان و موقعیت"
      open={v.review === 'pending'}
      last={last}
      end={
        isMocked ? (
          <Badge tone="red" label="موقعیت ساختگی" />
        ) : (
          v.reason && <Badge tone="amber" label={reason.badge} />
        )
      }
    >
      <Facts
        rows={[
          ['ورود / خروج', `${hm(v.checkin)} – ${hm(v.checkout) || NONE} | ${fa(v.duration ?? 0)} دقیقه`],
          ['محل ویزیت', place && <PlaceOf d={d} />],
          ['موقعیت', <Position key="position" d={d} />],
          ['حضور در محل', v.fix_at && `ساعت ${hm(v.fix_at)}${accuracyText(v.accuracy)}`],
          ['زمان تعیین‌شده', v.off_time && <Marked text={v.off_time} mark="خارج از زمان تعیین‌شده" />],
          ['زمان ثبت', v.late && <Marked text={jdate(v.created_at)} mark="ثبت با تأخیر" />],
          [reason.key, v.reason],
          ['مالکیت', v.other_owner && `⚠️ این مشتری در فهرست ${other_owner?.name || fa(v.other_owner)} است.`],
        ]}
      />
    </SectionFold>
  );
}

const accuracyText = (accuracy: number | null | undefined) =>
  accuracy ? ` | دقت ±${num(accuracy)} متر` : '';

const Marked = ({ text, mark }: { text: string; mark: string }) => (
  <Row wrap>
    <T v="small">{text}</T>
    <Badge tone="amber" label={mark} />
  </Row>
);

function PlaceOf({ d: { v, place } }: { d: VisitDetail }) {
  const openInMaps = useOpenInMaps();
  if (!place) return null;
  const name = placeLabel(place);
  const point = placeLocated(place) && pointOf(place);
  return (
    <View>
      <Row wrap>
        <T v="small" style={styles.shrink}>
          {name}
        </T>
        {point && (
          <TextLink
            label="نقشه"
            onPress={() =>
              openInMaps({ ...point, label: [name, v.customer?.title].filter(Boolean).join(' | ') })
            }
          />
        )}
      </Row>
      {place.address ? (
        <T v="small" muted>
          {fa([place.city, place.address].filter(Boolean).join(' | '))}
        </T>
      ) : null}
    </View>
  );
}

function Position({ d: { v, trust_fa } }: { d: VisitDetail }) {
  const { c } = useTheme();
  const openInMaps = useOpenInMaps();
  const { lat, lng, distance } = v;
  const isMissing = distance == null && noLocation(v);
  const text =
    distance != null ? `${num(distance)} متر تا محل` : isMissing ? 'ثبت نشد؛ فاصله تا محل سنجیده نشد' : NONE;
  const isMocked = v.trust === 'mocked';
  return (
    <Row wrap>
      <T v="small" color={isMissing ? c.amber : undefined} style={styles.shrink}>
        {text}
      </T>
      {trust_fa ? (
        <T v="small" muted bold={isMocked} color={isMocked ? c.red : undefined}>
          {`| ${trust_fa}`}
        </T>
      ) : null}
      {lat != null && lng != null && (
        <TextLink
          label="نقشه"
          onPress={() =>
            openInMaps({
              lat,
              lng,
              label: [`ورود ${hm(v.checkin)}`, v.customer?.title].filter(Boolean).join(' | '),
            })
          }
        />
      )}
    </Row>
  );
}

const styles = StyleSheet.create({ shrink: { flexShrink: 1 } });

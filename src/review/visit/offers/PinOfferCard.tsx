import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { api, path } from '@/core/client';
import { Button, Chip } from '@/core/controls';
import { useFailToast } from '@/core/done';
import { fa, hm, num } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { asSeen } from '@/core/newest';
import { useAction } from '@/core/reads';
import { Icon, T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { useToast } from '@/core/toast';
import type { Place } from '@/customers/Place';
import { PinPicker } from '@/customers/pin';
import { placeLabel, placeLocated, pointOf, type VisitPlaceBody } from '@/customers/places';
import { Labelled } from '@/records/fields/inputs';
import type { PinOffer, VisitDetail } from '@/review/VisitDetail';
import type { Point } from '@/services/map';
import { pinBody } from './pinBody';

const ZOOM = 18;

/** Offers to give one of the customer's places the position that the phone had during the visit. */
export const PinOfferCard = ({ d }: { d: VisitDetail }) =>
  d.pin_offer ? <PinCard d={d} offer={d.pin_offer} /> : null;

function PinCard({ d, offer }: { d: VisitDetail; offer: PinOffer }) {
  const { c } = useTheme();
  const toast = useToast();
  const fail = useFailToast();
  const [chosen, setChosen] = useState(offer.place_id ?? null);
  const [isMapOpen, setMapOpen] = useState(false);
  const { v } = d;
  const visit = path('visits', v.id);
  const customer = path('customers', v.ctype, v.cid);
  const save = useAction(
    async (body: VisitPlaceBody) => {
      // who comes back to the page while it is being saved would find the offer once more
      await asSeen({ path: visit, seen: d, part: ({ pin_offer }) => !!pin_offer });
      return api.post<{ message: string }>(`${customer}/place`, body);
    },
    {
      invalidate: [visit, customer, '/admin/approvals', '/me'],
      untilRead: true,
      queue: visit,
      onSuccess: ({ message }) => toast(message),
    },
  );

  const { places } = offer;
  const offered = pointOf(offer);
  const isChosen = ({ id }: Place) => String(id) === String(chosen);
  const place = places.find(isChosen);
  const name = place ? placeLabel(place) : (offer.label ?? '');
  const { address, city } = place ?? offer;
  const where = fa([address, city].filter(Boolean).join('، '));
  const isDirect = !!offer.auto && !(place && placeLocated(place));
  const confirm = isDirect ? 'ثبت این موقعیت' : 'ارسال برای تأیید مدیر';
  const several = places.length > 1;
  const phone = [
    `موقعیت گوشی هنگام این ویزیت${offer.fix_at ? `، ساعت ${hm(offer.fix_at)}` : ''}`,
    ...(offer.accuracy ? [`دقت ±${num(offer.accuracy)} متر`] : []),
  ];
  const send = (picked: Point | null) =>
    save.mutate(pinBody({ visit: v.id, place: chosen, offered, picked }), {
      onError: fail,
    });

  return (
    <Card>
      <Row>
        <Icon name="map-marker-plus-outline" color={c.blue} />
        <T v="label" style={styles.title}>
          {offer.title}
        </T>
      </Row>
      <T v="small">{offer.text}</T>
      {several && (
        <Labelled label="این موقعیت کدام محل کار است؟">
          <Row wrap>
            {places.map((one) => (
              <Chip
                key={one.id}
                label={`${placeLabel(one)}${placeLocated(one) ? ' · موقعیت دارد' : ''}`}
                on={isChosen(one)}
                onPress={() => setChosen(one.id)}
              />
            ))}
          </Row>
        </Labelled>
      )}
      <T v="small">{`نشانی ثبت‌شده${several && name ? ` «${name}»` : ''}: ${where || '—'}`}</T>
      <T v="small" muted>
        {phone.join(' · ')}
      </T>
      <Row>
        {offered ? (
          <Button
            small
            kind="primary"
            icon="map-search-outline"
            title="دیدن روی نقشه و ثبت"
            busy={save.isPending}
            onPress={() => setMapOpen(true)}
          />
        ) : (
          <Button
            small
            kind="primary"
            icon={isDirect ? 'check' : 'send'}
            title={confirm}
            busy={save.isPending}
            onPress={() => send(null)}
          />
        )}
      </Row>
      {/* each try begins at the offered position */}
      {isMapOpen && offered && (
        <PinPicker
          open
          onClose={() => setMapOpen(false)}
          start={{ ...offered, zoom: ZOOM }}
          title={`موقعیت ${name}`}
          hint={
            where
              ? `نشانی ثبت‌شده: ${where}. نقطه روی نقشه همین‌جاست؟ اگر نه، نشانه را روی ساختمان درست بگذارید.`
              : undefined
          }
          confirm={confirm}
          onPick={(point) => {
            setMapOpen(false);
            send(point);
          }}
        />
      )}
    </Card>
  );
}

const styles = StyleSheet.create({ title: { flex: 1 } });

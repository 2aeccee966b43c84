import { StyleSheet, View } from 'react-native';
import { api, path } from '@/core/client';
import { Button } from '@/core/controls';
import { type DoneReply, useDoneToast, useFailToast } from '@/core/done';
import { fa } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { asSeen } from '@/core/newest';
import { useConfirm } from '@/core/prompts';
import { rows, useAction } from '@/core/reads';
import { Badge } from '@/core/status';
import { Icon, type IconName, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { useOpenInMaps } from '@/services/map-apps';
import type { Customer } from '../Customer';
import { customerPath } from '../customerPath';
import type { Place } from '../Place';
import { placeLabel, placeLocated } from './place';
import type { PlaceStart } from './placeForm';

export interface PlacesProps {
  d: Customer;
  isRep: boolean;
  /** Opens the sheet of a place; absent when the viewer may change none. */
  place?: (start: PlaceStart) => void;
}

/** Where a customer works. */
export function Places({ d, isRep, place: open }: PlacesProps) {
  const places = d.places ?? [];
  const canAdd = open && d.c.ctype === 'doctor';
  if (!places.length && !canAdd) return null;
  return (
    <Card>
      <CardHeader title="محل‌های کار" n={places.length || null} />
      {places.map((one) => (
        <PlaceBlock key={one.id} d={d} isRep={isRep} place={one} open={open} />
      ))}
      {!places.length && (
        <T v="small" muted>
          محل کاری ثبت نشده است.
        </T>
      )}
      {canAdd && (
        <Button
          icon="map-marker-plus-outline"
          title={isRep ? 'پیشنهاد محل کار تازه' : 'افزودن محل کار'}
          onPress={() => open('new')}
        />
      )}
    </Card>
  );
}

const ICONS: Record<string, IconName> = {
  office: 'stethoscope',
  hospital: 'hospital-building',
  clinic: 'medical-bag',
};

interface PlaceBlockProps {
  d: Customer;
  isRep: boolean;
  place: Place;
  open: PlacesProps['place'];
}

function PlaceBlock({ d, isRep, place, open }: PlaceBlockProps) {
  const { c } = useTheme();
  const openInMaps = useOpenInMaps();
  const { id, kind, lat, lng, visits } = place;
  const label = placeLabel(place);
  const isLocated = placeLocated(place);
  const isLeaving = !!d.places_open?.some((one) => one.remove && String(one.place_id) === String(id));
  const mayRemove = isRep ? open && !isLeaving : d.place_direct;
  return (
    <View style={[styles.block, { borderBottomColor: c.line2 }]}>
      <Row>
        <Icon name={ICONS[kind] ?? 'map-marker-outline'} />
        <T bold style={styles.label}>
          {label}
        </T>
        <T v="small" muted>
          {visits ? `${fa(visits)} ویزیت` : 'بدون ویزیت'}
        </T>
      </Row>
      <Row wrap>
        {isLocated ? <Badge tone="green" label="موقعیت ثبت‌شده" /> : <Badge label="بدون موقعیت" />}
        {isLeaving && <Badge tone="amber" label="درخواست برداشتن فرستاده شد" />}
      </Row>
      <T v="small" muted>
        {fa([place.address, place.city].filter(Boolean).join('، ') || 'نشانی ثبت نشده')}
      </T>
      <Row wrap>
        {isLocated && lat && lng ? (
          <Button
            small
            icon="navigation-variant-outline"
            title="مسیریابی"
            onPress={() => openInMaps({ lat, lng, label: `${label} | ${d.c.title}` })}
          />
        ) : null}
        {open && <Button small title={isLocated ? 'اصلاح مکان' : 'ثبت مکان'} onPress={() => open(id)} />}
        {mayRemove && (d.places?.length ?? 0) > 1 && <RemoveButton d={d} isRep={isRep} place={place} />}
      </Row>
    </View>
  );
}

/** A manager removes a place; a rep asks for it. */
function RemoveButton({ d, isRep, place }: Omit<PlaceBlockProps, 'open'>) {
  const { c } = d;
  const { id } = place;
  const label = placeLabel(place);
  const fail = useFailToast();
  const confirm = useConfirm();
  const doneToast = useDoneToast();
  const own = customerPath(c);
  /** A colleague may have made another place of it. One that is gone is for the server to tell. */
  const asked = ({ places }: Customer) => {
    const now = rows(places).find((one) => one.id === id) ?? place;
    return [placeLabel(now), now.address];
  };
  const remove = useAction(
    async () => {
      await asSeen({ path: own, seen: d, part: asked });
      return api.delete<DoneReply>(own + path('places', id));
    },
    { invalidate: [own, '/visit-form'], untilRead: true, onSuccess: doneToast },
  );
  const ask = async () => {
    const isSure = isRep
      ? await confirm(
          'درخواست برداشتن محل کار',
          `پزشک دیگر در «${label}» کار نمی‌کند؟ درخواست برای مدیر فرستاده می‌شود و پس از تأیید، این محل دیگر در ثبت ویزیت نمی‌آید.`,
          'فرستادن درخواست',
        )
      : await confirm(
          'برداشتن محل کار',
          `«${label}» از محل‌های کار ${c.title} برداشته شود؟ ویزیت‌های گذشته آن می‌مانند.`,
          'برداشتن',
        );
    if (isSure) remove.mutate(undefined, { onError: fail });
  };
  return (
    <Button
      small
      kind="ghost"
      icon="delete-outline"
      title={isRep ? 'درخواست برداشتن' : 'برداشتن'}
      busy={remove.isPending}
      onPress={ask}
    />
  );
}

const styles = StyleSheet.create({
  block: { gap: space.s2, paddingBottom: space.s3, borderBottomWidth: 1 },
  label: { flex: 1 },
});

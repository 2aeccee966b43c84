import { useRef, useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/core/controls';
import { fa, num } from '@/core/format';
import { Row } from '@/core/layout';
import { getCheckinProof, LEARN_MAX_ACC_M } from '@/core/location';
import { Banner, errorText } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { useToast } from '@/core/toast';
import type { Customer } from '../Customer';
import { PinPicker } from '../pin';
import { placeLabel } from './place';
import { mapStart, type PlaceChangeView, type PlaceForm } from './placeForm';

interface PlacePositionProps {
  customer: Customer;
  form: PlaceForm;
  view: PlaceChangeView;
  set: (part: Partial<PlaceForm>) => void;
  /** Whether the sheet is still up: a fix can take a long time. */
  isOpen: () => boolean;
}

/** The position of a place: from the phone, for who stands there, or from the map. */
export function PlacePosition({ customer, form, view, set, isOpen }: PlacePositionProps) {
  const toast = useToast();
  const [isLocating, setIsLocating] = useState(false);
  const [isMapOpen, setIsMapOpen] = useState(false);
  /** Grows with each choice of the user, which no late fix may replace. */
  const choices = useRef(0);
  const { fix, point } = form;
  const choose = (chosen: PlaceForm['point']) => {
    choices.current += 1;
    set({ fix: null, point: chosen });
  };

  const locate = async () => {
    const before = choices.current;
    setIsLocating(true);
    try {
      const found = await getCheckinProof();
      if (isOpen() && choices.current === before) set({ fix: found, point: null });
    } catch (error) {
      if (isOpen()) toast(errorText(error), 'red');
    }
    setIsLocating(false);
  };

  const { c } = customer;
  const { place, isNew } = view;
  const name = isNew ? form.name.trim() || 'محل کار تازه' : place ? placeLabel(place) : c.title;
  const address = !isNew && (place?.address || c.address);
  return (
    <View style={{ gap: space.s2 }}>
      <T v="label">موقعیت</T>
      <Row wrap>
        <Button
          small
          icon="crosshairs-gps"
          title={fix ? 'گرفتن دوباره' : 'موقعیت فعلی من'}
          busy={isLocating}
          onPress={locate}
        />
        <Button
          small
          icon="map-search-outline"
          title={point ? 'تغییر نقطه روی نقشه' : 'انتخاب روی نقشه'}
          onPress={() => setIsMapOpen(true)}
        />
        {(fix || point) && <Button small kind="ghost" title="بدون موقعیت" onPress={() => choose(null)} />}
      </Row>
      <T v="small" muted>
        {positionText(form, view)}
      </T>
      {view.isTooCoarse && (
        <Banner tone="amber" icon="crosshairs-question">
          {`دقت کمتر از ${fa(LEARN_MAX_ACC_M)} متر لازم است؛ در فضای باز یا کنار پنجره دوباره بگیرید.`}
        </Banner>
      )}
      <PinPicker
        open={isMapOpen}
        onClose={() => setIsMapOpen(false)}
        start={mapStart(customer, form, view)}
        current={view.from}
        title={`مکان ${name} روی نقشه`}
        hint={address ? `نشانی ثبت‌شده: ${fa(address)}` : undefined}
        onPick={(picked) => {
          choose(picked);
          setIsMapOpen(false);
        }}
      />
    </View>
  );
}

function positionText({ fix, point }: PlaceForm, { distance, hasPosition }: PlaceChangeView): string {
  if (!fix && !point) return 'در محل هستید: «موقعیت فعلی من». جای دیگری هستید: «انتخاب روی نقشه».';
  const source = !fix
    ? 'نقطه انتخاب‌شده روی نقشه'
    : fix.accuracy === null
      ? 'موقعیت گوشی'
      : `موقعیت گوشی، دقت حدود ${num(fix.accuracy)} متر`;
  const change =
    distance !== null
      ? `${num(distance)} متر از مکان ثبت‌شده`
      : hasPosition
        ? null
        : 'این محل تا حالا موقعیتی نداشت';
  return [source, change].filter(Boolean).join(' · ');
}

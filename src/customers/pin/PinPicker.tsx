import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Field } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { getCheckinProof } from '@/core/location';
import { Sheet, useOpening } from '@/core/sheets';
import { Banner, errorText } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { useToast } from '@/core/toast';
import { type MapView, PinMap, type Point } from '@/services/map';
import { parseCoords } from './parseCoords';
import { closedPin, DEFAULT_START, locatePin, movePin, openPin, sendPin } from './pinState';

/** The least zoom at which a point is precise enough to be confirmed. */
const PICK_MIN_ZOOM = 17;

export interface PinPickerProps {
  open: boolean;
  onClose: () => void;
  /** The picker stays open: its owner closes it. */
  onPick: (point: Point) => void;
  start?: MapView;
  /** The stored position; it is marked. */
  current?: Point | null;
  title: string;
  hint?: string;
  /** Title of the confirming button. */
  confirm?: string;
}

/** Puts a place's exact position under a pin in the middle of a map. */
export function PinPicker({
  open,
  onClose,
  onPick,
  start = DEFAULT_START,
  current,
  title,
  hint,
  confirm = 'تأیید این نقطه',
}: PinPickerProps) {
  const { c } = useTheme();
  const toast = useToast();
  const [state, setState] = useState(closedPin);
  if (open && !state.isOpen) setState(openPin(state, start));
  if (!open && state.isOpen) setState({ ...state, isOpen: false });
  const [typed, setTyped] = useState('');
  const [height, setHeight] = useState(0);
  const [isLocating, setIsLocating] = useState(false);
  const opening = useOpening(open);

  const { view, goto, me } = state;
  const tooFar = view.zoom < PICK_MIN_ZOOM;
  const place = [view.lat, view.lng].map((degrees) => fa(degrees.toFixed(5))).join('، ');

  const locate = async () => {
    setIsLocating(true);
    try {
      const fix = await getCheckinProof();
      setState((now) => locatePin(now, fix, Date.now(), state));
    } catch (error) {
      if (opening.isOpen()) toast(errorText(error), 'red');
    }
    setIsLocating(false);
  };
  const go = () => {
    try {
      const point = parseCoords(typed);
      setState((now) => sendPin(now, point, Date.now()));
    } catch (error) {
      toast(errorText(error), 'red');
    }
  };

  return (
    <Sheet
      full
      open={open}
      onClose={onClose}
      title={title}
      footer={
        <View style={styles.footer}>
          {tooFar && (
            <Banner tone="amber" icon="magnify-plus-outline">
              {`برای دقت، نقشه را بیشتر بزرگ کنید (دست‌کم تا ${fa(PICK_MIN_ZOOM)}).`}
            </Banner>
          )}
          <Button
            kind="primary"
            icon="map-marker-check-outline"
            title={confirm}
            disabled={tooFar}
            onPress={() => onPick({ lat: view.lat, lng: view.lng })}
          />
        </View>
      }
    >
      <View style={styles.body}>
        {hint ? (
          <T v="small" bold>
            {hint}
          </T>
        ) : null}
        <T v="small" muted>
          نقشه را جابه‌جا کنید (یا روی نقطه‌ای بزنید) تا نوک نشانه وسط نقشه روی در ورودی مطب یا بیمارستان
          بنشیند.
        </T>
        <View
          style={[styles.map, { borderColor: c.line }]}
          onLayout={({ nativeEvent }) => setHeight(Math.round(nativeEvent.layout.height))}
        >
          {height > 0 && (
            <PinMap
              start={start}
              goto={goto}
              marks={[
                ...(current
                  ? [{ lat: current.lat, lng: current.lng, label: 'مکان ثبت‌شده', color: c.teal }]
                  : []),
                ...(me ? [{ ...me, label: 'شما', color: c.blue }] : []),
              ]}
              pin={c.red}
              onMove={(next) => setState((now) => movePin(now, next))}
              style={[StyleSheet.absoluteFill, { height }]}
            />
          )}
        </View>
        <Row wrap>
          <Button small icon="crosshairs-gps" title="موقعیت من" busy={isLocating} onPress={locate} />
          <T v="small" muted style={styles.place}>
            {`${place} | بزرگ‌نمایی ${fa(Math.round(view.zoom))}`}
          </T>
        </Row>
        <Row>
          <View style={styles.typed}>
            <Field
              placeholder="مختصات یا لینک گوگل‌مپ (اختیاری)"
              value={typed}
              onChangeText={setTyped}
              autoCapitalize="none"
              autoCorrect={false}
              returnKeyType="go"
              onSubmitEditing={go}
            />
          </View>
          <Button small title="برو" disabled={!typed.trim()} onPress={go} />
        </Row>
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1, gap: space.s2, paddingHorizontal: space.s4, paddingBottom: space.s3 },
  map: { flex: 1, minHeight: 120, borderWidth: 1, overflow: 'hidden' },
  place: { flexShrink: 1 },
  typed: { flex: 1 },
  footer: { gap: space.s2 },
});

import { StyleSheet, View } from 'react-native';
import { Button, type ButtonProps } from '@/core/controls';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { refOf } from '@/services/customers';
import { useOpenInMaps } from '@/services/map-apps';
import type { Customer } from '../Customer';
import type { PlaceStart } from '../places';
import { directionsTo } from './directionsTo';
import { firstPhone } from './firstPhone';
import { useCall } from './useCall';

interface ProfileActionsProps {
  d: Customer;
  isRep: boolean;
  onEdit: () => void;
  /** Absent when the viewer may change no places. */
  place?: (start: PlaceStart) => void;
}

/** What can be done with a customer. */
export function ProfileActions({ d, isRep, onEdit, place }: ProfileActionsProps) {
  const call = useCall();
  const openInMaps = useOpenInMaps();
  const { c } = d;
  const isDoctor = c.ctype === 'doctor';
  const customer = refOf(c.ctype, c.id);
  const number = firstPhone(c.mobile || c.phone);
  const target = directionsTo(d);
  const placeTitle = isRep ? 'پیشنهاد مکان/آدرس جدید' : isDoctor ? 'اصلاح یا افزودن مکان' : 'اصلاح مکان';

  return (
    <Row wrap>
      {isRep && (
        <>
          <Action
            kind="primary"
            icon="plus"
            title="ثبت ویزیت"
            onPress={() => openPage({ pathname: '/rep/new', params: { customer } })}
          />
          <Action
            icon="chat-processing-outline"
            title="پرسش از دستیار"
            onPress={() => openPage({ pathname: '/chat', params: { customer } })}
          />
        </>
      )}
      {isRep && isDoctor && d.grading_round ? (
        <Action
          icon="star-check-outline"
          title="گریدینگ"
          onPress={() => openPage({ pathname: '/grading', params: { customer } })}
        />
      ) : null}
      {d.can_edit && <Action kind="primary" icon="pencil-outline" title="ویرایش" onPress={onEdit} />}
      {number && <Action icon="phone-outline" title="تماس" onPress={() => call(number)} />}
      {target && (
        <Action
          icon="navigation-variant-outline"
          title="مسیریابی"
          onPress={() => openInMaps({ ...target, label: c.title })}
        />
      )}
      {place && (
        <Action
          icon="map-marker-plus-outline"
          title={placeTitle}
          onPress={() => place(d.places?.[0]?.id ?? (isDoctor ? 'new' : 0))}
        />
      )}
    </Row>
  );
}

/** As wide as its title, and its share of what is left of the line. */
const Action = (props: ButtonProps) => (
  <View style={styles.action}>
    <Button {...props} />
  </View>
);

const styles = StyleSheet.create({ action: { flexGrow: 1 } });

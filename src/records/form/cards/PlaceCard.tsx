import { View } from 'react-native';
import { Field } from '@/core/controls';
import { T } from '@/core/text';
import { stepSettings } from '@/records/definitions';
import { customerName, ErrorLine } from '@/records/fields/inputs';
import { CustomerPicker } from '@/services/customers';
import type { RecordFormHandle } from '../types';
import { placeShown } from './placeShown';

/** At which customer's an event is held. */
export function PlaceCard({ s }: { s: RecordFormHandle }) {
  const { type, form, errorFor, set } = s;
  const step = type && stepSettings(type.spec, 'place');
  if (!step || !form || !placeShown(s)) return null;
  const { place, placeText } = form;
  const { required } = step;
  return (
    <>
      <View>
        <CustomerPicker
          label={`مکان برگزاری${required ? ' *' : ' (اختیاری)'}`}
          value={place && { ...place, label: customerName(place) }}
          onChange={(picked) =>
            set({
              place: picked && { id: picked.id, label: picked.label, sub: picked.sub },
              placeId: null,
            })
          }
        />
        <ErrorLine text={errorFor('place')} />
      </View>
      {placeText.trim() || (!required && !place) ? (
        <Field
          label="یا نام و نشانی محل، اگر مشتری نیست"
          maxLength={200}
          placeholder="مثلاً سالن همایش یک هتل"
          value={placeText}
          onChangeText={(text) => set({ placeText: text })}
        />
      ) : (
        <T v="small" muted>
          {required ? 'برنامه در محل یک مشتری برگزار می‌شود.' : 'نام مشتری به‌عنوان مکان ثبت می‌شود.'}
        </T>
      )}
    </>
  );
}

import { Chip, Field } from '@/core/controls';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { CustomerPicker } from '@/services/customers';
import type { PlaceKind } from '../Place';
import { chosenCenter, type NewCustomer } from './form';

const KINDS: { id: PlaceKind; label: string }[] = [
  { id: 'office', label: 'مطب' },
  { id: 'hospital', label: 'بیمارستان' },
  { id: 'clinic', label: 'درمانگاه یا کلینیک' },
  { id: 'other', label: 'دیگر' },
];

interface FirstPlaceProps {
  customer: NewCustomer;
  set: (part: Partial<NewCustomer>) => void;
}

/** Where a new doctor works; more places are added on the doctor's page. */
export function FirstPlace({ customer, set }: FirstPlaceProps) {
  const { placeKind, placeName, center } = customer;
  const isKnown = chosenCenter(customer) !== null;
  return (
    <>
      <T v="label">نخستین محل کار</T>
      <Row wrap>
        {KINDS.map(({ id, label }) => (
          <Chip key={id} label={label} on={id === placeKind} onPress={() => set({ placeKind: id })} />
        ))}
      </Row>
      {(placeKind === 'hospital' || placeKind === 'clinic') && (
        <CustomerPicker
          ctype="center"
          label="بیمارستان یا مرکز (اختیاری)"
          placeholder="نام بیمارستان یا مرکز"
          value={center}
          onChange={(picked) => set({ center: picked })}
        />
      )}
      {!isKnown && (
        <Field
          label="نام محل (اختیاری)"
          placeholder={placeKind === 'office' ? 'مثلاً مطب سعادت‌آباد' : undefined}
          maxLength={200}
          value={placeName}
          onChangeText={(text) => set({ placeName: text })}
        />
      )}
      <T v="small" muted>
        {isKnown
          ? 'پزشک در فهرست پزشکان این مرکز می‌آید و اگر مکان مرکز ثبت شده باشد، همان مکان این محل کار است.'
          : 'محل‌های کار دیگر را بعداً از صفحه پزشک بیفزایید.'}
      </T>
    </>
  );
}

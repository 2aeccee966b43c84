import { StyleSheet, View } from 'react-native';
import { Chip, Field } from '@/core/controls';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { CustomerPicker } from '@/services/customers';
import { normHM } from './clock';
import type { SetInput } from './SetInput';
import { type SetUse, setHint } from './setHint';
import { TimesRow } from './TimesRow';

export interface SetFieldsProps {
  v: SetInput;
  onChange: (next: SetInput) => void;
  use: SetUse;
  /** A place in words; without `onPlaceText` none is asked. */
  placeText?: string;
  onPlaceText?: (text: string) => void;
}

const WHERE: { id: SetInput['where']; label: string }[] = [
  { id: 'none', label: 'بدون مشتری' },
  { id: 'customer', label: 'یک مشتری' },
  { id: 'here', label: 'نقطه تعیین‌شده' },
];

function placeLabel(use: SetUse, { where }: SetInput) {
  if (use === 'plan' || use === 'report') return 'محل (اختیاری)';
  return use === 'ahead' && where === 'customer' ? 'جزئیات محل (اختیاری)' : 'نشانی یا نام محل (اختیاری)';
}

/** When and where an event is to be held. Once it is over, its place stays as it was set. */
export function SetFields({ v, onChange, use, placeText = '', onPlaceText }: SetFieldsProps) {
  const change = (patch: Partial<SetInput>) => onChange({ ...v, ...patch });
  const isAhead = use === 'ahead';
  const atCustomer = isAhead && v.where === 'customer';
  const hint = setHint(use, v);
  return (
    <View style={styles.column}>
      <TimesRow
        start={{
          label: 'ساعت شروع (اختیاری)',
          value: normHM(v.time) ?? '',
          onChange: (time) => change(time ? { time } : { time, end: '' }),
        }}
        end={
          v.time
            ? {
                label: 'ساعت پایان (اختیاری)',
                value: normHM(v.end) ?? '',
                onChange: (end) => change({ end }),
              }
            : undefined
        }
      />
      {(isAhead || use === 'after') && <T v="label">مکان برگزاری</T>}
      {isAhead && (
        <Row wrap>
          {WHERE.filter(({ id }) => id !== 'here' || v.here).map(({ id, label }) => (
            <Chip key={id} label={label} on={v.where === id} onPress={() => change({ where: id })} />
          ))}
        </Row>
      )}
      {atCustomer && (
        <CustomerPicker value={v.customer} onChange={(customer) => change({ customer, placeId: null })} />
      )}
      {onPlaceText && (
        <Field
          label={placeLabel(use, v)}
          maxLength={200}
          placeholder={atCustomer ? 'مثلاً: سالن کنفرانس، طبقه دوم' : 'مثلاً: بیمارستان لقمان، سالن کنفرانس'}
          value={placeText}
          onChangeText={onPlaceText}
        />
      )}
      {hint && (
        <T v="small" muted>
          {hint}
        </T>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: space.s3 } });

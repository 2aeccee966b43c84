import { View } from 'react-native';
import { stepSettings } from '@/records/definitions';
import { customerName, ErrorLine } from '@/records/fields/inputs';
import { CustomerPicker } from '@/services/customers';
import type { RecordFormHandle } from '../types';

/** Whom a request is about. */
export function CustomerCard({ s }: { s: RecordFormHandle }) {
  const { type, form, errorFor, set } = s;
  const step = type && stepSettings(type.spec, 'customer');
  if (!step || !form) return null;
  const { customer } = form;
  return (
    <View>
      <CustomerPicker
        label={`مشتری${step.required ? ' *' : ' (اختیاری)'}`}
        placeholder="نام پزشک، داروخانه یا مرکز"
        value={customer && { ...customer, label: customerName(customer) }}
        onChange={(picked) =>
          set({ customer: picked && { id: picked.id, label: picked.label, sub: picked.sub } })
        }
      />
      <ErrorLine text={errorFor('customer')} />
    </View>
  );
}

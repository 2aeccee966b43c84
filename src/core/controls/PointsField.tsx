import { en, fa } from '@/core/format';
import { Field, type FieldProps } from './Field';

interface PointsFieldProps extends Pick<FieldProps, 'label' | 'aria-label' | 'placeholder' | 'error'> {
  value: string;
  onChangeText: (text: string) => void;
  maxLength: number;
}

/** A share of 100 points: in Persian digits, whatever the keyboard writes. */
export const PointsField = ({ value, ...field }: PointsFieldProps) => (
  <Field {...field} keyboardType="decimal-pad" value={fa(en(value))} />
);

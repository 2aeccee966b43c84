import { Select } from '@/core/controls';
import { timeOptions } from './times';

const NONE = 'بدون ساعت';

export interface TimeSelectProps {
  /** None when empty. */
  label?: string;
  /** Such as "07:30"; empty for no time. */
  value: string;
  onChange: (time: string) => void;
  error?: string | null;
}

export function TimeSelect({ label = 'ساعت', value, onChange, error }: TimeSelectProps) {
  return (
    <Select
      label={label}
      value={value}
      options={timeOptions(value)}
      placeholder={NONE}
      allowEmpty={NONE}
      error={error}
      onChange={(time) => onChange(time ?? '')}
    />
  );
}

import { Select } from '@/core/controls';
import { timeOptions } from './times';

const NONE = 'بدون ساعت';

export interface TimeSelectProps {
  /** None when empty. */
  label?: string;
  /** Such as "07:30"; empty for no time. */
  value: string;
  onChange: (time: string) => void;
}

export function TimeSelect({ label = 'ساعت', value, onChange }: TimeSelectProps) {
  return (
    <Select
      label={label}
      value={value}
      options={timeOptions(value)}
      placeholder={NONE}
      allowEmpty={NONE}
      onChange={(time) => onChange(time ?? '')}
    />
  );
}

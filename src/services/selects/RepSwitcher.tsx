import { Select } from '@/core/controls';
import { peopleOptions, type RepChoice } from './options';

export interface RepSwitcherProps {
  reps: readonly RepChoice[] | null | undefined;
  /** The id of the rep whose data shows. */
  value: string | null;
  onChange: (id: string) => void;
  /** Drawn as a chip, which shares its line with others. */
  chip?: boolean;
}

/** Lets a manager look at another rep's data. */
export function RepSwitcher({ reps, value, onChange, chip }: RepSwitcherProps) {
  if (!reps?.length) return null;
  return (
    <Select
      value={value && String(value)}
      options={peopleOptions(reps)}
      placeholder="مدرپ"
      onChange={onChange}
      chip={chip}
    />
  );
}

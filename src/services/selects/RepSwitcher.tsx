import { Select } from '@/core/controls';

export interface RepChoice {
  id: string;
  name: string;
  area?: string | null;
}

export interface RepSwitcherProps {
  reps: readonly RepChoice[] | null | undefined;
  /** The id of the rep whose data shows. */
  value: string | null;
  onChange: (id: string) => void;
}

/** Lets a manager look at another rep's data. */
export function RepSwitcher({ reps, value, onChange }: RepSwitcherProps) {
  if (!reps?.length) return null;
  return (
    <Select
      value={value && String(value)}
      options={reps.map(({ id, name, area }) => ({ value: String(id), label: name, sub: area }))}
      placeholder="مدرپ"
      onChange={onChange}
    />
  );
}

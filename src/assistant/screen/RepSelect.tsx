import { Select } from '@/core/controls';
import { useApi } from '@/core/reads';
import { peopleOptions, type RepChoice } from '@/services/selects';

interface RepSelectProps {
  label: string;
  /** The id of the rep that the conversation is about, or empty. */
  value: string;
  onChange: (id: string) => void;
}

const FRESH_MS = 300_000;

/** Offers the manager's reps; none while they aren't known. */
export function RepSelect({ label, value, onChange }: RepSelectProps) {
  const team = useApi<{ rows?: { rep: RepChoice }[] | null }>('/admin/reps', {}, { staleTime: FRESH_MS });
  return (
    <Select
      label={label}
      placeholder="انتخاب مدرپ…"
      value={value}
      options={peopleOptions(team.data?.rows?.map(({ rep }) => rep))}
      onChange={onChange}
    />
  );
}

import { Select } from '@/core/controls';
import { useApi } from '@/core/reads';

/** The answer of `/companions`: whom a rep may name as a colleague. */
export interface Companions {
  rows: { id: string; name: string; area?: string | null; relation?: string | null }[];
}

interface PersonProps {
  label: string;
  value: unknown;
  /** The colleague's id. */
  onChange: (id: string | undefined) => void;
  /** The rep for whom somebody else fills the form in. */
  rep?: string | null;
}

export function Person({ label, value, onChange, rep }: PersonProps) {
  const read = useApi<Companions>('/companions', rep ? { rep } : {}, { staleTime: 300_000 });
  const chosen = typeof value === 'string' && value ? value : undefined;
  const options = (read.data?.rows ?? []).map(({ id, name, area }) => ({
    value: String(id),
    label: name,
    sub: area,
  }));
  const isKnown = !chosen || options.some((option) => option.value === chosen);
  return (
    <Select
      label={label}
      value={chosen}
      options={isKnown ? options : [...options, { value: chosen, label: chosen }]}
      allowEmpty="هیچ‌کس"
      placeholder={read.isPending ? 'در حال بارگیری…' : 'انتخاب همکار'}
      onChange={(id) => onChange(id ?? undefined)}
    />
  );
}

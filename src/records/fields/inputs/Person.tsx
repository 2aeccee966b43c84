import { Select } from '@/core/controls';
import { useCompanions } from '@/services/companions';

interface PersonProps {
  label: string;
  value: unknown;
  /** The colleague's id. */
  onChange: (id: string | undefined) => void;
  /** The rep for whom somebody else fills the form in. */
  rep?: string | null;
}

export function Person({ label, value, onChange, rep }: PersonProps) {
  const read = useCompanions(rep);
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

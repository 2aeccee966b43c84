import { Select, type SelectOption } from '@/core/controls';

interface FilterSelectProps {
  label: string;
  /** Without one the filter is off. */
  value: string | undefined;
  options: readonly SelectOption<string>[];
  /** What a value is called that isn't among them, where it is an id; any other reads as it is. */
  chosen?: string;
  onChange: (value: string | undefined) => void;
}

/** One filter with its choices, "all" before them. An active one never reads "all", whatever is on offer. */
export const FilterSelect = ({ onChange, chosen, ...select }: FilterSelectProps) => (
  <Select
    {...select}
    chosen={chosen ?? select.value}
    allowEmpty="همه"
    placeholder="همه"
    onChange={(value: string | null) => onChange(value ?? undefined)}
  />
);

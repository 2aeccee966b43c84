import { Select, type SelectOption } from '@/core/controls';

interface FilterSelectProps {
  label: string;
  /** Without one the filter is off. */
  value: string | undefined;
  options: readonly SelectOption<string>[];
  onChange: (value: string | undefined) => void;
}

/** One filter with its choices, "all" before them. An active one never reads "all", whatever is on offer. */
export const FilterSelect = ({ onChange, ...select }: FilterSelectProps) => (
  <Select
    {...select}
    chosen={select.value}
    allowEmpty="همه"
    placeholder="همه"
    onChange={(value: string | null) => onChange(value ?? undefined)}
  />
);

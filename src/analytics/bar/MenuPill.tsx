import { useState } from 'react';
import { SelectList, type SelectOption } from '@/core/controls';
import { Sheet } from '@/core/sheets';
import { Pill } from './Pill';

interface MenuPillProps {
  label: string;
  value: string | undefined;
  options: readonly SelectOption<string>[];
  onPick: (value: string | undefined) => void;
  /** The first row, which takes the filter away. */
  all?: string;
  on?: boolean;
}

/** A filter with its list. */
export function MenuPill({ label, value, options, onPick, all, on }: MenuPillProps) {
  const [open, setOpen] = useState(false);
  const [search, setSearch] = useState('');
  const chosen = options.find((option) => option.value === value)?.label ?? (value ? undefined : all);
  const text = `${label}: ${chosen ?? '—'}`;
  const close = () => {
    setOpen(false);
    setSearch('');
  };
  return (
    <>
      <Pill menu label={text} on={on} onPress={() => setOpen(true)} />
      <Sheet open={open} onClose={close} title={label} scroll={false}>
        <SelectList
          filter
          options={options}
          value={value}
          allowEmpty={all}
          max={undefined}
          search={search}
          setSearch={setSearch}
          pick={(picked) => {
            close();
            onPick(picked ?? undefined);
          }}
        />
      </Sheet>
    </>
  );
}

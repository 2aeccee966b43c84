import type { Role } from '@/core/client';
import { Chip, Chips, Select } from '@/core/controls';
import { useMeta } from '@/core/reads';
import type { CustomerTab } from '@/services/customers/customerTab';
import { type FinderFilters, ownScope } from './FinderFilters';
import { centerOptions, cityOptions } from './placeOptions';
import { useCustomerFilters } from './useCustomerFilters';

export interface FinderBarProps {
  value: FinderFilters;
  onChange: (next: FinderFilters) => void;
  role: Role;
  /** Which controls to offer. */
  show: readonly ('scope' | 'type' | 'spec' | 'city' | 'center')[];
}

const TYPES: { value: CustomerTab; label: string }[] = [
  { value: 'doctor', label: 'پزشک' },
  { value: 'pharmacy', label: 'داروخانه' },
  { value: 'center', label: 'بیمارستان و مرکز' },
  { value: 'other', label: 'سایر' },
];

/** Longer lists are searched. */
const MOST = 60;

/** One line of chips that narrow a search for customers. */
export function FinderBar({ value, onChange, role, show }: FinderBarProps) {
  const specialties = useMeta().data?.labels?.specialty ?? {};
  const choices = useCustomerFilters();
  const { scope, ctype, spec, city, center } = value;
  const own = ownScope[role];
  const set = (part: FinderFilters) => onChange({ ...value, ...part });

  return (
    <Chips>
      {show.includes('scope') && own !== 'all' && (
        <>
          <Chip label="همه" on={scope === 'all'} onPress={() => set({ scope: 'all' })} />
          <Chip
            label={own === 'mine' ? 'مشتریان من' : 'تیم من'}
            on={scope === own}
            onPress={() => set({ scope: own })}
          />
        </>
      )}
      {show.includes('type') && (
        <Select
          chip
          label="نوع"
          allowEmpty="همه"
          value={ctype}
          options={TYPES}
          onChange={(type) =>
            set(
              type === null || type === 'doctor'
                ? { ctype: type ?? undefined }
                : { ctype: type, spec: undefined, center: undefined },
            )
          }
        />
      )}
      {show.includes('spec') && (
        <Select
          chip
          label="تخصص"
          allowEmpty="همه"
          value={spec}
          options={Object.entries(specialties).map(([key, label]) => ({ value: key, label }))}
          onChange={(key) => set(key === null ? { spec: undefined } : { spec: key, ctype: 'doctor' })}
        />
      )}
      {show.includes('city') && (
        <Select
          chip
          label="شهر"
          allowEmpty="همه"
          max={MOST}
          value={city}
          options={() => cityOptions(choices)}
          chosen={city}
          onChange={(name) => set({ city: name ?? undefined })}
        />
      )}
      {show.includes('center') && (
        <Select
          chip
          label="بیمارستان"
          allowEmpty="همه"
          max={MOST}
          value={center}
          options={() => centerOptions(choices, city)}
          chosen={center === undefined ? undefined : choices?.centers?.find(({ id }) => id === center)?.name}
          onChange={(id) => set(id === null ? { center: undefined } : { center: id, ctype: 'doctor' })}
        />
      )}
    </Chips>
  );
}

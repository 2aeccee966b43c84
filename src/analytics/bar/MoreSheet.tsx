import { useState } from 'react';
import type { SelectOption } from '@/core/controls';
import { useOpening } from '@/core/sheets';
import { T } from '@/core/text';
import { FilterFrame, FilterSelect, textOptions } from '@/services/selects';
import type { BiMeta, BiParams, SetParams } from '../context';

/** The filters that are used less. */
export const MORE_KEYS = ['product', 'ctype', 'specialty', 'grade'] as const;

type MoreKey = (typeof MORE_KEYS)[number];

const LABELS: Record<MoreKey, string> = {
  product: 'محصول',
  ctype: 'نوع مشتری',
  specialty: 'تخصص پزشک',
  grade: 'گرید پزشک',
};

interface MoreSheetProps {
  open: boolean;
  onClose: () => void;
  meta: BiMeta;
  p: BiParams;
  set: SetParams;
}

export function MoreSheet(props: MoreSheetProps) {
  const { count } = useOpening(props.open);
  return count > 0 && <MoreForm key={count} {...props} />;
}

function MoreForm({ open, onClose, meta: { filters }, p, set }: MoreSheetProps) {
  const [form, setForm] = useState<Record<MoreKey, string | undefined>>({
    product: p.product,
    ctype: p.ctype,
    specialty: p.specialty,
    grade: p.grade,
  });
  const options: Record<MoreKey, SelectOption<string>[]> = {
    product: textOptions(filters.products),
    ctype: Object.entries(filters.ctypes).map(([value, label]) => ({ value, label })),
    specialty: filters.specialties.map(({ id, label }) => ({ value: String(id), label })),
    grade: textOptions(filters.grades),
  };
  const apply = (chosen: typeof form) => {
    onClose();
    set(chosen);
  };
  return (
    <FilterFrame
      open={open}
      onClose={onClose}
      title="فیلتر‌های بیشتر"
      onApply={() => apply(form)}
      onClear={() => apply({ product: undefined, ctype: undefined, specialty: undefined, grade: undefined })}
    >
      {MORE_KEYS.map((key) => (
        <FilterSelect
          key={key}
          label={LABELS[key]}
          value={form[key]}
          options={options[key]}
          onChange={(value) => setForm((now) => ({ ...now, [key]: value }))}
        />
      ))}
      <T v="small" muted>
        تخصص و گرید فقط ویزیت‌های پزشک را نگه می‌دارند؛ فیلتر‌ها روی همه اعداد، نمودار‌ها و جزئیات این صفحه اعمال
        می‌شوند.
      </T>
    </FilterFrame>
  );
}

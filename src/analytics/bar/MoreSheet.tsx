import { useState } from 'react';
import { Button, Select, type SelectOption } from '@/core/controls';
import { Row } from '@/core/layout';
import { Sheet, useOpening } from '@/core/sheets';
import { T } from '@/core/text';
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

const named = (name: string): SelectOption<string> => ({ value: name, label: name });

function MoreForm({ open, onClose, meta: { filters }, p, set }: MoreSheetProps) {
  const [form, setForm] = useState<Record<MoreKey, string | undefined>>({
    product: p.product,
    ctype: p.ctype,
    specialty: p.specialty,
    grade: p.grade,
  });
  const options: Record<MoreKey, SelectOption<string>[]> = {
    product: filters.products.map(named),
    ctype: Object.entries(filters.ctypes).map(([value, label]) => ({ value, label })),
    specialty: filters.specialties.map(({ id, label }) => ({ value: String(id), label })),
    grade: filters.grades.map(named),
  };
  const apply = (chosen: typeof form) => {
    onClose();
    set(chosen);
  };
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title="فیلتر‌های بیشتر"
      footer={
        <Row>
          <Button kind="primary" grow title="اعمال" onPress={() => apply(form)} />
          <Button
            title="پاک کردن"
            onPress={() =>
              apply({ product: undefined, ctype: undefined, specialty: undefined, grade: undefined })
            }
          />
        </Row>
      }
    >
      {MORE_KEYS.map((key) => (
        <Select
          key={key}
          label={LABELS[key]}
          allowEmpty="همه"
          placeholder="همه"
          value={form[key]}
          options={options[key]}
          onChange={(value) => setForm((now) => ({ ...now, [key]: value ?? undefined }))}
        />
      ))}
      <T v="small" muted>
        تخصص و گرید فقط ویزیت‌های پزشک را نگه می‌دارند؛ فیلتر‌ها روی همه اعداد، نمودار‌ها و جزئیات این صفحه اعمال
        می‌شوند.
      </T>
    </Sheet>
  );
}

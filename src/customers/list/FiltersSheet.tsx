import { useState } from 'react';
import { Chip, Toggle } from '@/core/controls';
import { Row } from '@/core/layout';
import { useOpening } from '@/core/sheets';
import { T } from '@/core/text';
import { FilterFrame, FilterSelect, peopleOptions } from '@/services/selects';
import { type CustomerListFilters, KIND_CHOICES, RANK_CHOICES, wantsTargets } from './filters';
import type { CustomerListPage, ListedRep } from './types';

interface FiltersSheetProps {
  open: boolean;
  onClose: () => void;
  value: CustomerListFilters;
  onApply: (next: CustomerListFilters) => void;
  isRep: boolean;
  reps: readonly ListedRep[];
  products: NonNullable<CustomerListPage['products']>;
  kindLabels: Record<string, string>;
}

/** What narrows the list further than the bar above it. Nothing changes before "apply". */
export function FiltersSheet(props: FiltersSheetProps) {
  return <FiltersForm key={useOpening(props.open).count} {...props} />;
}

function FiltersForm(props: FiltersSheetProps) {
  const { open, onClose, value, onApply, isRep, reps, products, kindLabels } = props;
  const [copy, setCopy] = useState(value);
  const { type, spec, scope, city, center, q } = copy;
  const set = (part: Partial<CustomerListFilters>) => setCopy({ ...copy, ...part });
  const apply = (next: CustomerListFilters) => {
    onApply(next);
    onClose();
  };

  return (
    <FilterFrame
      open={open}
      onClose={onClose}
      title="فیلتر‌های بیشتر"
      onApply={() => apply(copy)}
      onClear={() => apply({ type, q, scope, spec, city, center })}
    >
      {type === 'doctor' && (
        <>
          <FilterSelect
            label="محصول دارای رتبه"
            value={copy.product}
            options={products.map(({ name, line }) => ({ value: name, label: name, sub: line }))}
            onChange={(product) => set({ product })}
          />
          {(!isRep || scope !== 'all') && (
            <Toggle
              label="فقط فهرست هدف"
              value={wantsTargets(copy, isRep)}
              onChange={(on) => set({ target: on ? '1' : '0' })}
            />
          )}
        </>
      )}
      <Choices
        title="رتبه"
        choices={RANK_CHOICES[type].map((rank) => ({ id: rank, label: rank }))}
        value={copy.rank}
        onChange={(rank) => set({ rank })}
        ltr
      />
      <Choices
        title="نوع"
        choices={KIND_CHOICES[type].map((kind) => ({ id: kind, label: kindLabels[kind] ?? kind }))}
        value={copy.kind}
        onChange={(kind) => set({ kind })}
      />
      {!isRep && (
        <FilterSelect
          label="مدرپ"
          value={copy.rep}
          chosen="یک مدرپ"
          options={[{ value: '-', label: 'بدون مدرپ' }, ...peopleOptions(reps)]}
          onChange={(rep) => set({ rep })}
        />
      )}
    </FilterFrame>
  );
}

interface ChoicesProps {
  title: string;
  choices: readonly { id: string; label: string }[];
  value: string | undefined;
  onChange: (id: string | undefined) => void;
  ltr?: boolean;
}

function Choices({ title, choices, value, onChange, ltr }: ChoicesProps) {
  if (choices.length === 0) return null;
  // from an address may come what isn't offered
  const isOffered = value === undefined || choices.some(({ id }) => id === value);
  return (
    <>
      <T v="label">{title}</T>
      <Row wrap>
        <Chip label="همه" on={value === undefined} onPress={() => onChange(undefined)} />
        {!isOffered && <Chip on label={value} ltr={ltr} onPress={() => onChange(undefined)} />}
        {choices.map(({ id, label }) => (
          <Chip
            key={id}
            label={label}
            ltr={ltr}
            on={id === value}
            onPress={() => onChange(id === value ? undefined : id)}
          />
        ))}
      </Row>
    </>
  );
}

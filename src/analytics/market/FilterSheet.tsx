import { useState } from 'react';
import { Button, Chip, Field, Select, type SelectOption } from '@/core/controls';
import { parseJalali } from '@/core/dates';
import { addDays, fa, isoDay, jdate } from '@/core/format';
import { Row } from '@/core/layout';
import { rows } from '@/core/reads';
import { Sheet, useOpening } from '@/core/sheets';
import type { MiData, MiFilter } from './MiData';

const LAST_DAYS = [7, 30, 90];

interface FilterSheetProps {
  open: boolean;
  onClose: () => void;
  filter: MiFilter;
  onApply: (filter: MiFilter) => void;
  /** The last answer: it holds what there is to choose from. */
  lists: MiData;
}

/** Narrows the market information down. Nothing changes before "apply". */
export function FilterSheet(props: FilterSheetProps) {
  return <FilterForm key={useOpening(props.open).count} {...props} />;
}

function FilterForm({ open, onClose, filter, onApply, lists }: FilterSheetProps) {
  const [{ rep, topic, product }, setCopy] = useState(filter);
  const [date, setDate] = useState(jdate(filter.from));
  const from = parseJalali(date);
  const isWrong = date.trim() !== '' && !from;

  const choice = (
    label: string,
    key: 'rep' | 'topic' | 'product',
    options: readonly SelectOption<string>[],
  ) => (
    <Select
      label={label}
      allowEmpty="همه"
      placeholder="همه"
      value={{ rep, topic, product }[key] ?? null}
      options={options}
      onChange={(value) => setCopy((before) => ({ ...before, [key]: value ?? undefined }))}
    />
  );
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title="فیلتر MI"
      footer={
        <Row>
          <Button
            grow
            kind="primary"
            title="اعمال"
            disabled={isWrong}
            onPress={() => onApply({ rep, topic, product, from: from || undefined })}
          />
          <Button title="پاک کردن" onPress={() => onApply({})} />
        </Row>
      }
    >
      {choice(
        'مدرپ',
        'rep',
        rows(lists.reps).map(({ id, name, area }) => ({ value: String(id), label: name, sub: area })),
      )}
      {choice(
        'موضوع',
        'topic',
        rows(lists.all_topics).map((text) => ({ value: text, label: text })),
      )}
      {choice(
        'محصول',
        'product',
        rows(lists.products).map(({ name, line }) => ({ value: name, label: name, sub: line })),
      )}
      <Field
        label="از تاریخ"
        placeholder="۱۴۰۵/۰۷/۰۱"
        keyboardType="numbers-and-punctuation"
        autoCorrect={false}
        value={date}
        onChangeText={setDate}
        hint="تاریخ شمسی"
        error={isWrong ? 'تاریخ را به شکل ۱۴۰۵/۰۷/۰۱ بنویسید.' : undefined}
      />
      <Row wrap>
        {LAST_DAYS.map((days) => (
          <Chip
            key={days}
            label={`${fa(days)} روز اخیر`}
            onPress={() => setDate(jdate(addDays(isoDay(), -days)))}
          />
        ))}
        {date !== '' && <Chip label="بدون تاریخ" onPress={() => setDate('')} />}
      </Row>
    </Sheet>
  );
}

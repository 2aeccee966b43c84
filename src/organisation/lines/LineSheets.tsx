import { useState } from 'react';
import { api, path } from '@/core/client';
import { Button, Field } from '@/core/controls';
import { type DoneReply, useSafeRetry } from '@/core/done';
import { useCloseGuard } from '@/core/navigation';
import { rows } from '@/core/reads';
import { Sheet, useOpening } from '@/core/sheets';
import { Stale } from '@/core/status';
import { latin } from '@/core/text';
import { space } from '@/core/theme';
import { DROPS_CHANGES } from '@/customers/dropsChanges';
import { FailureBanner, useSheetSave } from '@/periods/forms';
import { madeAnyway } from '../madeAnyway';
import { LINES_CHANGED, ORG_CHANGED, type ProductLine } from '../ProductLine';
import type { LineNames, LinesData } from './LinesData';
import { UnitField } from './UnitField';

interface LineSheetProps {
  open: boolean;
  onClose: () => void;
  /** Units in use. */
  units: readonly string[];
}

/** Renames a line, and puts it into a unit. */
export function EditLineSheet(props: LineSheetProps & { line: ProductLine }) {
  const { count } = useOpening(props.open);
  return count > 0 && <EditFormSheet key={count} {...props} />;
}

function EditFormSheet({ line, ...sheet }: LineSheetProps & { line: ProductLine }) {
  return (
    <NamesSheet
      {...sheet}
      title="نام و واحد لاین"
      label="نام"
      hint="نام تازه در پرونده مدرپ‌ها، دوره‌ها، دوره‌ای گریدینگ و فرم‌های ارزیابی این لاین هم می‌نشیند."
      placeholder="مثلاً بیمارستانی یا مطب"
      button="ذخیره"
      begun={{ name: line.name, unit: line.unit ?? '' }}
      shortest={1}
      change={(body) =>
        madeAnyway(
          api.put<DoneReply>(path('admin', 'lines', line.id), body),
          '/admin/lines',
          ({ lines }: LinesData) =>
            rows(lines).some(
              ({ id, name, unit }) => id === line.id && name === body.name && (unit ?? '') === body.unit,
            ),
        )
      }
      invalidate={LINES_CHANGED}
    />
  );
}

/** Opens a line. */
export function NewLineSheet(props: LineSheetProps) {
  const { count } = useOpening(props.open);
  return count > 0 && <NewFormSheet key={count} {...props} />;
}

const NOTHING: LineNames = { name: '', unit: '' };

function NewFormSheet(sheet: LineSheetProps) {
  const post = useSafeRetry((body: LineNames) => api.post<DoneReply>('/admin/lines', body), {
    where: 'فهرست لاین‌ها',
    path: '/admin/lines',
    count: ({ lines }: LinesData, { name }) => rows(lines).filter((line) => line.name === name).length,
  });
  return (
    <NamesSheet
      {...sheet}
      title="لاین تازه"
      label="نام لاین"
      placeholder="مثلاً بیمارستانی"
      button="ساخت لاین"
      begun={NOTHING}
      shortest={2}
      change={post}
      invalidate={ORG_CHANGED}
    />
  );
}

interface NamesSheetProps extends LineSheetProps {
  title: string;
  label: string;
  hint?: string;
  placeholder: string;
  button: string;
  begun: LineNames;
  /** How long the name has to be. */
  shortest: number;
  change: (body: LineNames) => Promise<DoneReply | null>;
  invalidate: readonly string[];
}

function NamesSheet({ open, onClose, units, begun, shortest, ...props }: NamesSheetProps) {
  // what isn't typed follows the line, which a colleague may change meanwhile
  const [typed, setTyped] = useState<Partial<LineNames>>({});
  const form = { ...begun, ...typed };
  const body = { name: form.name.trim(), unit: form.unit.trim() };
  const save = useSheetSave({
    change: props.change,
    invalidate: props.invalidate,
    nameOf: ({ name }) => `لاین ${name}`,
    open,
    onClose,
  });
  const isChanged = form.name !== begun.name || form.unit !== begun.unit;
  const close = useCloseGuard(isChanged, DROPS_CHANGES, onClose, save.isPending);
  return (
    <Sheet
      open={open}
      onClose={close}
      title={props.title}
      footer={
        <Button
          kind="primary"
          title={props.button}
          busy={save.isPending}
          disabled={body.name.length < shortest}
          onPress={() => save.send(body)}
        />
      }
    >
      <FailureBanner text={save.failure} />
      <Stale on={save.isPending} gap={space.s3}>
        <Field
          label={props.label}
          hint={props.hint}
          maxLength={80}
          style={latin}
          value={form.name}
          onChangeText={(name) => setTyped((now) => ({ ...now, name }))}
        />
        <UnitField
          value={form.unit}
          units={units}
          placeholder={props.placeholder}
          onChange={(unit) => setTyped((now) => ({ ...now, unit }))}
        />
      </Stale>
    </Sheet>
  );
}

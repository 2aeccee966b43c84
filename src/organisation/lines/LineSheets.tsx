import { ApiError, api, path } from '@/core/client';
import { Button, Field } from '@/core/controls';
import { type DoneReply, useCertain, useSafeRetry, useSheetSave } from '@/core/done';
import { DROPS_CHANGES, useCloseGuard } from '@/core/navigation';
import { isSame, type Typed, useNewest, useTyped } from '@/core/newest';
import { readNewest, rows } from '@/core/reads';
import { Sheet, useOpening } from '@/core/sheets';
import { FailureBanner, Stale } from '@/core/status';
import { latin } from '@/core/text';
import { space } from '@/core/theme';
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

const GONE = 'این لاین دیگر وجود ندارد؛ چیزی ذخیره نشد.';

const namesOf = ({ name, unit }: ProductLine): LineNames => ({ name, unit: unit ?? '' });
const trimmed = ({ name, unit }: LineNames): LineNames => ({ name: name.trim(), unit: unit.trim() });

function EditFormSheet({ line, ...sheet }: LineSheetProps & { line: ProductLine }) {
  const stored = namesOf(line);
  const lay = useNewest<LineNames>(stored, { name: 'نام', unit: 'واحد' });
  const certain = useCertain<LinesData>('/admin/lines');
  const newest = ({ lines }: LinesData) => rows(lines).find(({ id }) => id === line.id);
  const change = async ({ changed, known }: Typed<LineNames>) => {
    const now = newest(await readNewest<LinesData>('/admin/lines'));
    if (!now) throw new ApiError(404, GONE);
    const body = trimmed(lay(changed, namesOf(now), known));
    return certain({
      change: () => api.put<DoneReply>(path('admin', 'lines', line.id), body),
      isMade: (answer) => {
        const made = newest(answer);
        return !!made && isSame(namesOf(made), body);
      },
    });
  };
  return (
    <NamesSheet
      {...sheet}
      title="نام و واحد لاین"
      label="نام"
      hint="نام تازه در پرونده مدرپ‌ها، دوره‌ها، دوره‌ای گریدینگ و فرم‌های ارزیابی این لاین هم می‌نشیند."
      placeholder="مثلاً بیمارستانی یا مطب"
      button="ذخیره"
      stored={stored}
      shortest={1}
      change={change}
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
      stored={NOTHING}
      shortest={2}
      change={({ form }) => post(trimmed(form))}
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
  stored: LineNames;
  /** How long the name has to be. */
  shortest: number;
  change: (typed: Typed<LineNames>) => Promise<DoneReply | null>;
  invalidate: readonly string[];
}

function NamesSheet({ open, onClose, units, stored, shortest, ...props }: NamesSheetProps) {
  const typed = useTyped(stored);
  const { form, set } = typed;
  const save = useSheetSave({
    change: props.change,
    invalidate: props.invalidate,
    isForm: stored !== NOTHING,
    nameOf: () => `لاین ${form.name}`,
    open,
    onClose,
  });
  const close = useCloseGuard(typed.isChanged, DROPS_CHANGES, onClose, save.isPending);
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
          disabled={form.name.trim().length < shortest}
          onPress={() => save.send(typed)}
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
          onChangeText={(name) => set({ name })}
        />
        <UnitField
          value={form.unit}
          units={units}
          placeholder={props.placeholder}
          onChange={(unit) => set({ unit })}
        />
      </Stale>
    </Sheet>
  );
}

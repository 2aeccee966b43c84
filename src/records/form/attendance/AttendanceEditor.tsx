import { View } from 'react-native';
import { Field } from '@/core/controls';
import { fa } from '@/core/format';
import { Found } from '@/core/reveal';
import { T } from '@/core/text';
import type { StepSettings } from '@/records/definitions';
import { ErrorLine } from '@/records/fields/inputs';
import type { Attendee } from '../types';
import { PeopleSection } from './PeopleSection';

export interface AttendanceEditorProps {
  cfg: StepSettings['attendance'];
  /** After the event: what became of each is asked. */
  marks: boolean;
  rows: readonly Attendee[];
  onChange: (rows: Attendee[]) => void;
  /** How many more came, as typed. */
  others?: string;
  onOthers?: (text: string) => void;
  /** Nobody is invited or taken off any more. */
  fixedInvited?: boolean;
  error?: string | null;
  /** What the server has found wrong there: it is scrolled to. */
  finding?: object;
  /** `false` where the sheet around it is called so already. */
  heading?: boolean;
}

/** Who is invited to an event, and after it who came. */
export function AttendanceEditor(props: AttendanceEditorProps) {
  const { cfg, marks, rows, onChange, others = '', onOthers, fixedInvited = false, error } = props;
  const { heading = true, finding } = props;
  const of = (cat: Attendee['cat']) => rows.filter((row) => row.cat === cat);
  const invited = of('invited');
  const present = of('other');

  const people = {
    marks,
    onAdd: (row: Attendee) => {
      if (!rows.some(({ id }) => id === row.id)) onChange([...rows, row]);
    },
    onMark: (id: string, mark: Attendee['mark']) =>
      onChange(rows.map((row) => (row.id === id ? { ...row, mark } : row))),
    onRemove: (id: string) => onChange(rows.filter((row) => row.id !== id)),
  };
  return (
    <>
      {heading && (
        <Found finding={finding}>
          <T v="title" role="heading">
            {marks ? 'حضور و غیاب' : 'دعوت‌شدگان'}
          </T>
        </Found>
      )}
      {cfg.invite && (!fixedInvited || invited.length > 0) && (
        <PeopleSection
          {...people}
          cat="invited"
          title={marks ? `دعوت‌شدگان (${fa(invited.length)})` : undefined}
          rows={invited}
          none={marks ? 'کسی دعوت نشده بود.' : 'هنوز کسی دعوت نشده است.'}
          add="افزودن دعوت‌شده"
          fixed={fixedInvited}
        />
      )}
      {marks && (
        <PeopleSection
          {...people}
          cat="other"
          title={`${cfg.invite ? 'دیگر حاضران' : 'حاضران'} (${fa(present.length)})`}
          rows={present}
          add={cfg.invite ? 'افزودن حاضری که دعوت نشده بود' : 'افزودن حاضر'}
        />
      )}
      {marks && cfg.others && (
        <Field
          label="شمار دیگر حاضرانِ بی‌نام (اختیاری)"
          keyboardType="number-pad"
          maxLength={5}
          placeholder="مثلاً ۱۲"
          value={fa(others)}
          onChangeText={onOthers}
        />
      )}
      {error ? (
        <View>
          <ErrorLine text={error} />
        </View>
      ) : null}
    </>
  );
}

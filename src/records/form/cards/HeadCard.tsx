import { Field } from '@/core/controls';
import { Found } from '@/core/reveal';
import { familyOfType, type RecordType } from '@/records/definitions';
import { headOf, takesNote } from '../steps';
import type { RecordFormHandle } from '../types';
import { KindPick } from './KindPick';

function titleExample(type: RecordType): string {
  if (type.base === 'leave') return 'مثلاً مرخصی استحقاقی';
  if (type.code === 'office') return 'مثلاً تکمیل گزارش‌های هفته';
  if (type.code !== 'meeting' && (type.base === 'event' || familyOfType(type) === 'activity'))
    return 'مثلاً: ارائه Pralvid برای رزیدنت‌های عفونی';
  return 'مثلاً جلسه با مدیر محصول';
}

type Head = Pick<RecordFormHandle, 'type' | 'form' | 'defs' | 'errorFor' | 'server' | 'set'>;

/** What the record is called, its kind and a note. */
export function HeadCard({ s }: { s: Head }) {
  const { type, form, defs, errorFor, server, set } = s;
  const head = type && headOf(type);
  if (!head || !form) return null;
  return (
    <>
      {head.kind_list && (
        <KindPick
          label={head.kind_label || 'نوع'}
          list={head.kind_list}
          value={form.kind}
          onChange={(kind) => set({ kind })}
          always={familyOfType(type) === 'activity'}
          defs={defs}
          error={errorFor('kind')}
        />
      )}
      {head.title !== 'none' && (
        <Found finding={server?.key === 'title' ? server : undefined}>
          <Field
            label={(head.title_label || 'عنوان') + (head.title === 'required' ? ' *' : '')}
            maxLength={200}
            placeholder={titleExample(type)}
            error={errorFor('title')}
            value={form.title}
            onChangeText={(title) => set({ title })}
          />
        </Found>
      )}
      {takesNote(type) && (
        <Field
          label="یادداشت"
          maxLength={1000}
          multiline
          value={form.note}
          onChangeText={(note) => set({ note })}
        />
      )}
    </>
  );
}

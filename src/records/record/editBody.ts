import type { Moment, RecordType } from '../definitions';
import { editedValues, headOf, type RecordFormState, takesNote } from '../form';
import type { RecordDetail, RecordEdit } from '../RecordDetail';

type HeadKey = 'title' | 'kind' | 'note';

/** What the head of a type's form asks. */
export function headKeys(type: RecordType): HeadKey[] {
  const head = headOf(type);
  const asked = { title: !!head && head.title !== 'none', kind: !!head?.kind_list, note: takesNote(type) };
  return (['title', 'kind', 'note'] as const).filter((key) => asked[key]);
}

/** What an edit changes of a stored record. */
export function editBody(
  type: RecordType,
  stored: Pick<RecordDetail, HeadKey | 'values'>,
  form: Pick<RecordFormState, HeadKey | 'raw'>,
  moment: Moment,
): RecordEdit {
  const texts = headKeys(type).map((key) => [key, form[key].trim()] as const);
  return {
    ...Object.fromEntries(texts.filter(([key, text]) => text !== (stored[key] ?? '').trim())),
    // an answer that hides a field takes its value away
    values: editedValues(type.spec, stored.values, form.raw, moment, { clearHidden: true }),
  };
}

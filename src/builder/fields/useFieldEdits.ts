import { useState } from 'react';
import { useConfirm } from '@/core/prompts';
import { type FieldDef, fieldLabel } from '@/records/definitions';
import type { EditorContext } from '../parts';
import { dependents } from '../spec/conditions';
import { dropField, nextKey, putField, setRetired, tidyField } from '../spec/fields';
import { hidesSettings, keysInSteps, stepRefs } from '../spec/references';

interface Opening {
  field: FieldDef;
  open: boolean;
  /** Each opening is a sheet of its own. */
  count: number;
}

const fieldOf = (fields: readonly FieldDef[] | undefined, key: string) =>
  fields?.find((field) => field.key === key);

/** What is done with the fields of a form, and the one that is open. */
export function useFieldEdits(ctx: EditorContext, onRetired: () => void) {
  const { page, one, spec, loaded, set } = ctx;
  const confirm = useConfirm();
  const [opening, setOpening] = useState<Opening>();

  const open = (field: FieldDef) =>
    setOpening((before) => ({ field, open: true, count: (before?.count ?? 0) + 1 }));
  const close = () => setOpening((before) => before && { ...before, open: false });

  /** No key ever comes back: not that of a field that is gone, nor one that only a step still names. */
  const freshKey = () => {
    const specs = [spec, loaded, one.spec, one.draft];
    return nextKey([
      ...specs.flatMap((each) => (each?.fields ?? []).map((field) => field?.key ?? '')),
      ...specs.flatMap((each) => keysInSteps(each?.steps)),
      ...one.reserved,
      ...Object.keys(one.used),
    ]);
  };

  /** Tells what hangs on a field that goes, and asks. */
  async function askAbout(field: FieldDef, mode: 'remove' | 'retire'): Promise<boolean> {
    const { key } = field;
    const name = fieldLabel(field);
    const others = dependents(spec.fields, key).map((other) => `«${fieldLabel(other)}»`);
    // steps that hide their settings forget the field by themselves
    const shown = spec.steps.filter((entry) => !hidesSettings(entry));
    const refs = stepRefs(shown, page.catalogue, key);
    const isFresh = !fieldOf(loaded.fields, key);
    if (others.length + refs.length === 0 && (mode === 'retire' || isFresh)) return true;
    const text = [
      mode === 'remove' ? `فیلد «${name}» از تعریف این نوع برداشته می‌شود.` : `فیلد «${name}» بازنشسته می‌شود.`,
      others.length > 0 && `شرط ${others.join('، ')} به آن وابسته است؛ آن بخش از شرط‌ها هم برداشته می‌شود.`,
      refs.length > 0 && `${refs.join('، ')} آن را به کار می‌برد؛ تا آن تنظیم عوض نشود، پیش‌نویس ذخیره نمی‌شود.`,
    ];
    return confirm(
      mode === 'remove' ? 'حذف فیلد' : 'بازنشسته کردن فیلد',
      text.filter(Boolean).join(' '),
      mode === 'remove' ? 'حذف' : 'بازنشسته کردن',
    );
  }

  return {
    opening,
    open,
    close,
    add: () => open({ key: freshKey(), kind: 'text', label: '' }),

    async apply(edited: FieldDef) {
      const { key } = edited;
      const before = fieldOf(spec.fields, key);
      const retires = !!edited.retired && !before?.retired;
      if (retires && !(await askAbout(edited, 'retire'))) return;
      const own = fieldOf(loaded.fields, key);
      set((now) => {
        const next = putField(now, tidyField(edited, own));
        return retires ? setRetired(next, key, true, own) : next;
      });
      if (retires) onRetired();
      close();
    },

    async remove(field: FieldDef) {
      if (!(await askAbout(field, 'remove'))) return;
      set((now) => dropField(now, field.key));
      close();
    },

    restore: ({ key }: FieldDef) => set((now) => setRetired(now, key, false, fieldOf(loaded.fields, key))),
  };
}

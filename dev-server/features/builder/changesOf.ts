import type { TypeChanges } from '@/builder/spec/TypeChanges';
import { fieldLabel } from '@/records/definitions/fields';
import type { StepEntry, TypeSpec } from '@/records/definitions/types';
import { catalogue } from './catalogue';

const isOther = (a: unknown, b: unknown) => JSON.stringify(a ?? null) !== JSON.stringify(b ?? null);

const stepName = ({ step }: StepEntry) =>
  `گام «${catalogue.find(({ code }) => code === step)?.label ?? step}»`;

/** What a definition changes against the one before it, as the planning unit reads it. */
export function changesOf(before: TypeSpec | undefined, after: TypeSpec): TypeChanges {
  const old = before ?? { fields: [], steps: [] };
  const fieldBy = (key: string) => old.fields.find((field) => field.key === key);
  const stepBy = (id: string) => old.steps.find((step) => step.id === id);
  const isGone = (key: string) => !after.fields.some((field) => field.key === key);
  const retired = after.fields.filter(({ key, retired }) => retired && fieldBy(key)?.retired !== true);
  const moved =
    old.fields
      .filter(({ key }) => !isGone(key))
      .map(({ key }) => key)
      .join() !==
    after.fields
      .filter(({ key }) => fieldBy(key))
      .map(({ key }) => key)
      .join();
  const named = (field: TypeSpec['fields'][number]) => `فیلد «${fieldLabel(field)}»`;
  return {
    added: [
      ...after.fields.filter(({ key }) => !fieldBy(key)).map(named),
      ...after.steps.filter(({ id }) => !stepBy(id)).map(stepName),
    ],
    removed: [
      ...old.fields.filter(({ key }) => isGone(key)).map(named),
      ...retired.map((field) => `${named(field)} بازنشسته شد`),
      ...old.steps.filter(({ id }) => !after.steps.some((step) => step.id === id)).map(stepName),
    ],
    changed: [
      ...(before && isOther(before.name, after.name) ? [`نام: «${before.name}» به «${after.name}»`] : []),
      ...(before && isOther(before.lines, after.lines) ? ['لاین‌ها'] : []),
      ...(before && isOther(before.counts, after.counts) ? ['شمارش'] : []),
      ...after.fields
        .filter(
          (field) => !retired.includes(field) && fieldBy(field.key) && isOther(fieldBy(field.key), field),
        )
        .map(named),
      ...after.steps.filter((step) => stepBy(step.id) && isOther(stepBy(step.id), step)).map(stepName),
      ...(moved ? ['ترتیب فیلد‌ها'] : []),
    ],
    warnings: after.fields
      .filter(({ key, required }) => required && !fieldBy(key)?.required && before)
      .map((field) => `«${fieldLabel(field)}» از این پس اجباری است.`),
  };
}

import { Locked } from '@/builder/parts';
import { withStage } from '@/builder/spec/fields';
import { STAGE_CHOICES } from '@/builder/spec/stages';
import { Segmented } from '@/core/controls';
import { T } from '@/core/text';
import { type FieldDef, fieldStage } from '@/records/definitions';
import { Labelled } from '@/records/fields/inputs';
import type { FieldDraft } from './useFieldDraft';

/** When a field of an event is asked. */
export function StagePart({ draft, loaded }: { draft: FieldDraft; loaded: FieldDef | undefined }) {
  const stage = fieldStage(draft.field);
  const choice = STAGE_CHOICES.find(({ id }) => id === stage);
  if (draft.field.fixed) return <Locked label="مرحله" value={choice?.label ?? stage} />;
  return (
    <Labelled label="مرحله">
      <Segmented
        value={stage}
        options={STAGE_CHOICES}
        onChange={(id) => draft.replace((field) => withStage(field, id, loaded))}
      />
      <T v="xs" muted>
        {choice?.hint}
      </T>
    </Labelled>
  );
}

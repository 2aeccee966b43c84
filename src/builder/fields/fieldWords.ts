import type { FieldDef } from '@/records/definitions';
import { FIELD_KINDS, fieldStage } from '@/records/definitions';
import { condText, type ListLabel } from '../spec/conditions';
import { STAGE_CHOICES } from '../spec/stages';
import type { FieldKindDef, Named } from '../TypeCatalogue';

interface Words {
  facts: string;
  shownIf: string;
  requiredIf: string;
}

interface Known {
  kinds: readonly FieldKindDef[];
  lists: readonly Named[];
  fields: readonly FieldDef[];
  isEvent: boolean;
  listLabel: ListLabel;
}

/** What the list of fields says of one of them. */
export function fieldWords(field: FieldDef, { kinds, lists, fields, isEvent, listLabel }: Known): Words {
  const { kind, list, required, required_if, show_if, in_card } = field;
  const label = kinds.find((one) => one.kind === kind)?.label ?? FIELD_KINDS[kind]?.label ?? kind;
  const listName = list && lists.find(({ code }) => code === list)?.name;
  const stage = isEvent && STAGE_CHOICES.find(({ id }) => id === fieldStage(field))?.label;
  const facts = [
    listName ? `${label} از «${listName}»` : label,
    required ? 'اجباری' : required_if && 'اجباری با شرط',
    in_card && 'روی کارت',
    stage && `مرحله ${stage}`,
  ];
  return {
    facts: facts.filter(Boolean).join(' · '),
    shownIf: show_if ? `نمایش اگر ${condText(show_if, fields, listLabel)}` : '',
    requiredIf: required_if && !required ? `اجباری اگر ${condText(required_if, fields, listLabel)}` : '',
  };
}

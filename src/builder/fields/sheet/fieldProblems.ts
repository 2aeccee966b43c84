import { boundsProblem } from '@/builder/spec/boundsProblem';
import { condProblem, type KnowsItem } from '@/builder/spec/conditions';
import { byKey, type DraftSpec } from '@/builder/spec/DraftSpec';
import { stageProblem } from '@/builder/spec/stages';
import { stepOn } from '@/builder/spec/steps';
import type { FieldKindDef, StepDef } from '@/builder/TypeCatalogue';
import { type FieldDef, fieldStage } from '@/records/definitions';
import { normHM } from '@/records/form/event-set/clock';
import { type NumberName, type NumberTexts, numberLabel, numberProblem } from './numberInputs';

interface Given {
  field: FieldDef;
  texts: NumberTexts;
  def: FieldKindDef | undefined;
  /** All fields of the form, with this one as it is edited. */
  fields: readonly FieldDef[];
  spec: DraftSpec;
  catalogue: readonly StepDef[];
  isEvent: boolean;
  knows: KnowsItem;
}

const NUMBERS: readonly NumberName[] = ['min', 'max', 'default'];

/** What keeps a field from being taken into the form. */
export function fieldProblems(given: Given): string[] {
  const { field, texts, def, fields, spec, catalogue, isEvent, knows } = given;
  const { key, kind, list, min, max, show_if, required_if } = field;
  const all = byKey(fields);
  const found: (string | false | undefined)[] = [
    def?.listed && !list && 'فهرستی را که این فیلد از آن انتخاب می‌شود انتخاب کنید.',
    ...NUMBERS.map((name) => {
      const problem = numberProblem(field, name, texts[name]);
      return problem && `«${numberLabel(field, name)}»: ${problem}`;
    }),
    kind === 'time' &&
      typeof field.default === 'string' &&
      normHM(field.default) === null &&
      'پیش‌فرض ساعت را به شکل ۰۹:۳۰ بنویسید.',
    typeof min === 'number' && typeof max === 'number' && min > max && 'کمترین از بیشترین بزرگ‌تر است.',
    field.fixed ? undefined : boundsProblem(field),
    prefixed('نمایش اگر', condProblem(show_if, all, key, knows)),
    prefixed('اجباری اگر', condProblem(required_if, all, key, knows)),
  ];
  if (isEvent) {
    const approval = stepOn(spec, 'approval_before', catalogue);
    const isMeasured = approval?.people_field === key || approval?.budget_field === key;
    found.push(
      stageProblem(field, all),
      isMeasured &&
        fieldStage(field) !== 'plan' &&
        'تأیید پیش از برگزاری این فیلد را می‌سنجد: مرحله آن باید «برنامه» باشد تا پیش از برگزاری پرسیده شود و پس از تأیید عوض نشود.',
    );
  }
  return found.filter((text) => typeof text === 'string');
}

const prefixed = (what: string, problem: string | undefined) => problem && `${what}: ${problem}`;

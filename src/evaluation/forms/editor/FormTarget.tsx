import { router } from 'expo-router';
import { Button, Segmented, Select } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Badge, Banner } from '@/core/status';
import { T } from '@/core/text';
import type { EvalForm, EvalFormsPage } from '@/evaluation/EvalForm';
import { Labelled } from '@/records/fields/inputs';
import { combo } from './combo';
import { type Edit, setForm } from './edits';
import type { FormDraft } from './FormDraft';

const ALL_LINES = 'همه لاین‌ها';

interface FormTargetProps {
  draft: FormDraft;
  page: EvalFormsPage;
  /** The active form that a new one would clash with. */
  clash: EvalForm | undefined;
  edit: (change: Edit) => void;
}

/** Whose double visits the form is for. It is chosen once, for a new form. */
export function FormTarget({ draft, page, clash, edit }: FormTargetProps) {
  const { code, ctype, line } = draft;
  const { ctypes, lines, forms } = page;
  const customers = ctypes[ctype] ?? ctype;
  if (code)
    return (
      <>
        <Row wrap>
          <Badge tone="teal" label={customers} />
          <Badge label={line || ALL_LINES} />
        </Row>
        <T v="xs" muted>
          لاین و نوع مشتری یک فرم عوض نمی‌شود.
        </T>
      </>
    );

  const formFor = (one: string) => forms.find((form) => combo(form) === combo({ ctype, line: one }));
  const labelled = (label: string, form: EvalForm | undefined) => (form ? `${label} (فرم دارد)` : label);
  const all = labelled(ALL_LINES, formFor(''));
  return (
    <>
      <Labelled label="نوع مشتری">
        <Segmented
          value={ctype}
          options={Object.entries(ctypes).map(([id, label]) => ({ id, label }))}
          onChange={(id) => edit(setForm({ ctype: id }))}
        />
      </Labelled>
      <Select
        label="لاین"
        value={line}
        chosen={line}
        placeholder={all}
        allowEmpty={all}
        options={lines.map((value) => {
          const form = formFor(value);
          return {
            value,
            label: labelled(value, form),
            sub: form && `«${form.title}»، نسخه ${fa(form.version)}؛ همان را ویرایش کنید`,
          };
        })}
        onChange={(value) => edit(setForm({ line: value ?? '' }))}
      />
      {clash && (
        <>
          <Banner tone="amber" icon="alert-outline">
            {`برای «${customers}» و «${line || ALL_LINES}» فرم «${clash.title}» هست؛ هر لاین و نوع مشتری یک فرم فعال دارد. لاین دیگری انتخاب کنید یا همان فرم را ویرایش کنید.`}
          </Banner>
          <Row>
            <Button
              small
              title="ویرایش همان فرم"
              onPress={() =>
                router.replace({ pathname: '/admin/eval-form/[code]', params: { code: clash.code } })
              }
            />
          </Row>
        </>
      )}
    </>
  );
}

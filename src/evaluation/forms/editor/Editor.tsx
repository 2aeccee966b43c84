import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button, Field, Segmented } from '@/core/controls';
import { useSteps } from '@/core/data';
import { fa } from '@/core/format';
import { Card, CardHeader, Row, Screen } from '@/core/layout';
import { Stale } from '@/core/status';
import { T } from '@/core/text';
import type { EvalForm, EvalFormsPage } from '@/evaluation/EvalForm';
import { DimEditor } from './DimEditor';
import { EditorFooter } from './EditorFooter';
import { addDim, equalize, setForm } from './edits';
import { LIMITS } from './FormDraft';
import { FormTarget } from './FormTarget';
import { previewOf } from './formBody';
import { LevelsEditor } from './LevelsEditor';
import { Preview } from './Preview';
import { useFormEditor } from './useFormEditor';

interface EditorProps {
  page: EvalFormsPage;
  /** None for a new one. */
  form?: EvalForm;
  /** Starts with the preview. */
  preview: boolean;
}

const TABS = [
  { id: 'edit', label: 'ویرایش' },
  { id: 'preview', label: 'پیش‌نمایش (نمای ارزیاب)' },
] as const;

/** Makes a form, or the next version of one. */
export function Editor({ page, form, preview }: EditorProps) {
  const editor = useFormEditor(page, form);
  const [tab, setTab] = useState<'edit' | 'preview'>(preview ? 'preview' : 'edit');
  const { draft, clash, edit } = editor;
  const { dims, version } = draft;
  const drawn = useSteps(dims.length, 3);
  return (
    <Screen
      title={form ? 'ویرایش فرم ارزیابی' : 'فرم ارزیابی تازه'}
      footerInput
      footer={<EditorFooter editor={editor} />}
    >
      <Segmented value={tab} options={TABS} onChange={setTab} />
      {tab === 'preview' ? (
        <Preview form={previewOf(draft, form?.title ?? '')} close={() => setTab('edit')} />
      ) : (
        <Stale on={editor.isBusy}>
          <Card>
            <CardHeader title={form ? `ویرایش فرم (نسخه ${fa(version)} ← ${fa(version + 1)})` : 'فرم تازه'} />
            <T v="small" muted>
              {form
                ? 'ذخیره، نسخه تازه‌ای از همین فرم می‌سازد؛ ارزیابی‌های ثبت‌شده امتیاز و معیار‌های نسخه خودشان را نگه می‌دارند.'
                : 'فرم تازه برای یک لاین یا یک نوع مشتری؛ برای هر لاین و نوع مشتری یک فرم فعال هست.'}
            </T>
            <Field
              label="عنوان"
              placeholder="فرم ارزیابی ویزیت (همراهی سرپرست)"
              maxLength={120}
              value={draft.title}
              onChangeText={(title) => edit(setForm({ title }))}
            />
            <FormTarget draft={draft} page={page} clash={clash} edit={edit} />
          </Card>
          <Row wrap>
            <T v="title" role="heading" style={styles.title}>
              ابعاد ارزیابی
              <T v="small" muted>{`  ${fa(dims.length)} از ${fa(LIMITS.dims)}`}</T>
            </T>
            <Button small title="تقسیم مساوی وزن‌ها" disabled={!dims.length} onPress={() => edit(equalize)} />
          </Row>
          {dims.slice(0, drawn).map((dim, at) => (
            <DimEditor key={dim.id} dim={dim} at={at} count={dims.length} edit={edit} />
          ))}
          <Button
            icon="plus"
            title="افزودن بعد"
            disabled={dims.length >= LIMITS.dims}
            onPress={() => edit(addDim)}
          />
          <LevelsEditor levels={draft.levels} edit={edit} />
        </Stale>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({ title: { flexGrow: 1 } });

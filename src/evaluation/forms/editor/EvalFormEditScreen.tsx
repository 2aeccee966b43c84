import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { Screen } from '@/core/layout';
import { useGoBack } from '@/core/navigation';
import { useApi } from '@/core/reads';
import { Banner, QueryView } from '@/core/status';
import type { EvalFormsPage } from '@/evaluation/EvalForm';
import { useUser } from '@/services/session';
import { type SentEvalFormsPage, wholeForms } from '../wholeForms';
import { Editor } from './Editor';
import { previewOf } from './formBody';
import { Preview } from './Preview';
import { startDraft } from './startDraft';

/** One evaluation form: the planning unit edits it, everybody else sees it as an evaluator does. */
export function EvalFormEditScreen() {
  const { code, view } = useLocalSearchParams<{ code: string; view?: string }>();
  const read = useApi<SentEvalFormsPage>('/admin/eval-forms');
  if (!read.data)
    return (
      <Screen refreshing={read.isFetching} onRefresh={read.refetch}>
        <QueryView q={read}>{() => null}</QueryView>
      </Screen>
    );
  return <Opened key={code} code={code} page={wholeForms(read.data)} preview={view === 'preview'} />;
}

interface OpenedProps {
  code: string;
  page: EvalFormsPage;
  preview: boolean;
}

function Opened({ code, page, preview }: OpenedProps) {
  const isNew = !code || code === 'new';
  const found = page.forms.find((form) => form.code === code);
  // retired meanwhile: that doesn't take away what is being typed
  const [last, setLast] = useState(found);
  if (found && found !== last) setLast(found);
  const form = found ?? last;
  const isAdmin = useUser().role === 'admin';
  if (!form && !isNew)
    return (
      <Screen>
        <Banner tone="amber">این فرم پیدا نشد یا کنار گذاشته شده است.</Banner>
      </Screen>
    );
  return isAdmin ? (
    <Editor page={page} form={form} preview={preview} />
  ) : (
    <ReadOnly page={page} form={form} />
  );
}

function ReadOnly({ page, form }: Pick<Parameters<typeof Editor>[0], 'page' | 'form'>) {
  const goBack = useGoBack('/admin/eval-forms');
  return (
    <Screen title="پیش‌نمایش فرم ارزیابی">
      <Banner icon="eye-outline">
        فرم‌ها را واحد برنامه‌ریزی (ادمین) تغییر می‌دهد؛ این پیش‌نمایش همان چیزی است که ارزیاب می‌بیند.
      </Banner>
      <Preview form={form ?? previewOf(startDraft(page), '')} close={goBack} />
    </Screen>
  );
}

import { Button } from '@/core/controls';
import { fa, round2 } from '@/core/format';
import { ActionBar } from '@/core/layout';
import { useGoBack } from '@/core/navigation';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { isWhole, weightSum } from './problemsOf';
import type { useFormEditor } from './useFormEditor';

/** Whether the form can be saved, and what keeps it from that. */
export function EditorFooter({ editor }: { editor: ReturnType<typeof useFormEditor> }) {
  const { c } = useTheme();
  const goBack = useGoBack('/admin/eval-forms');
  const { draft, problems, isChanged, isBusy, save } = editor;
  const sum = weightSum(draft);
  const [problem] = problems;
  const ready = draft.code ? `ذخیره، نسخه ${fa(draft.version + 1)} را می‌سازد` : 'آماده ذخیره';
  return (
    <ActionBar
      state={
        <>
          <T v="small">
            {'جمع وزن‌ها: '}
            <T v="small" bold color={isWhole(sum) ? c.green : c.red}>
              {fa(round2(sum))}
            </T>
            {' از ۱۰۰'}
          </T>
          <T v="xs" muted color={problem ? c.red : isChanged ? c.amber : undefined} numberOfLines={3}>
            {problem ?? (isChanged ? 'ذخیره نشده' : ready)}
          </T>
        </>
      }
    >
      <Button title="انصراف" onPress={goBack} />
      <Button
        grow
        kind="primary"
        title={draft.code ? 'ذخیره نسخه تازه' : 'ساخت فرم'}
        busy={isBusy}
        disabled={problems.length > 0}
        onPress={save}
      />
    </ActionBar>
  );
}

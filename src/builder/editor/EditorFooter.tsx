import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { ActionBar } from '@/core/layout';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { TypeOfDetail } from '../TypeDetail';
import type { FooterState } from './footerState';
import type { Work } from './useTypeWork';

interface EditorFooterProps {
  state: FooterState;
  type: TypeOfDetail;
  isChanged: boolean;
  canSave: boolean;
  hasDraft: boolean;
  /** What runs now. */
  work: Work | undefined;
  save: () => void;
  discard: () => void;
  publish: () => void;
}

/** How the work on the type stands, and what comes next. */
export function EditorFooter(props: EditorFooterProps) {
  const { state, type, isChanged, canSave, hasDraft, work, save, discard, publish } = props;
  const { c } = useTheme();
  return (
    <ActionBar
      state={
        <>
          <T v="small" bold color={c[state.tone]}>
            {state.title}
          </T>
          <T v="xs" muted color={state.tone === 'red' ? c.red : undefined} numberOfLines={3}>
            {state.text}
          </T>
        </>
      }
    >
      {isChanged ? (
        <Button
          grow
          kind="primary"
          icon="content-save-outline"
          title="ذخیره پیش‌نویس"
          busy={work === 'save'}
          disabled={!canSave || !!work}
          onPress={save}
        />
      ) : (
        hasDraft && (
          <>
            <Button
              small
              kind="ghost"
              title="کنار گذاشتن پیش‌نویس"
              busy={work === 'discard'}
              disabled={!!work}
              onPress={discard}
            />
            <Button
              grow
              kind="primary"
              icon="publish"
              title={`انتشار نسخه ${fa(type.version + 1)}`}
              disabled={type.status === 'retired' || !!work}
              onPress={publish}
            />
          </>
        )
      )}
    </ActionBar>
  );
}

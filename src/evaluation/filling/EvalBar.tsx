import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { ActionBar } from '@/core/layout';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { ScoreTotal } from '../scores';
import type { EvalFormHandle } from './EvalFormHandle';

/** How far the evaluation is, and the two ways to save it. */
export function EvalBar({ f }: { f: EvalFormHandle }) {
  const { c } = useTheme();
  const { score, levels, dirty, save, over } = f;
  if (!score) return null;
  const left = score.missing.length;
  const scored = `${fa(score.scored)} از ${fa(score.count)} معیار`;
  return (
    <ActionBar
      state={
        <>
          {left > 0 ? (
            <T bold>{scored}</T>
          ) : (
            <ScoreTotal total={score.total} level={score.level} levels={levels} size="title" />
          )}
          {over ? (
            // the notice may be far above
            <T v="xs" color={c.amber}>
              این ارزیابی دیگر ثبت نمی‌شود
            </T>
          ) : (
            <T v="xs" muted color={dirty ? c.amber : undefined} numberOfLines={2}>
              {left > 0 ? (
                <T v="xs" role="link" color={c.blue} onPress={f.reveal}>
                  {`${fa(left)} معیار مانده؛ امتیاز و سطح پس از پاسخ به همه`}
                </T>
              ) : (
                scored
              )}
              {dirty && ' · ذخیره نشده'}
            </T>
          )}
        </>
      }
    >
      <Button
        title="پیش‌نویس"
        busy={save === 'draft'}
        disabled={!!save || !!over}
        onPress={() => f.send(false)}
      />
      <Button
        grow
        kind="primary"
        icon="check-decagram-outline"
        title="ثبت نهایی"
        busy={save === 'final'}
        disabled={!!save || !!over || left > 0}
        onPress={() => f.send(true)}
      />
    </ActionBar>
  );
}

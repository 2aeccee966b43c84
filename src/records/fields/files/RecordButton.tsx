import { Button } from '@/core/controls';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { RecorderHandle } from './useRecorder';

export interface RecordButtonProps {
  rec: RecorderHandle;
  /** How many messages there are already. */
  count: number;
  /** Recording is the main thing to do here. */
  main?: boolean;
  disabled?: boolean;
}

/** Starts a recording; `RecordingBar` ends it. */
export function RecordButton({ rec, count, main, disabled }: RecordButtonProps) {
  const { c } = useTheme();
  if (rec.on)
    return (
      <T v="small" color={c.red}>
        ● در حال ضبط؛ دکمه «پایان ضبط» پایین صفحه است.
      </T>
    );
  return (
    <Button
      icon="microphone"
      title={count > 0 ? 'ضبط پیام بعدی' : 'ضبط پیام صوتی'}
      kind={main ? 'primary' : 'default'}
      busy={rec.starting || rec.stopping}
      disabled={disabled}
      onPress={rec.start}
    />
  );
}

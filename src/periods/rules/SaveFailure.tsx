import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { isOutdated, leavesOpen } from '@/core/client';
import { useReveal } from '@/core/reveal';
import { Banner, errorText } from '@/core/status';

interface SaveFailureProps {
  error: unknown;
  /** Something is left to save. */
  isOpen: boolean;
}

/** What became of a save that failed. It stands at the end of a long page, so that comes into view. */
export function SaveFailure({ error, isOpen }: SaveFailureProps) {
  const reveal = useReveal();
  const view = useRef<View>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each failure is shown
  useEffect(() => reveal(view.current), [reveal, error]);
  return (
    <View ref={view}>
      {leavesOpen(error) && !isOpen ? (
        <Banner tone="green">قواعد ذخیره شده است؛ فقط پاسخ سرور نرسیده بود.</Banner>
      ) : (
        <Banner tone={isOutdated(error) ? 'amber' : 'red'}>{errorText(error)}</Banner>
      )}
    </View>
  );
}

import { Sheet } from '@/core/sheets';
import { Busy, Stale } from '@/core/status';
import { T } from '@/core/text';
import { ThreadRow } from './ThreadRow';
import type { SupportThread } from './types';

interface ThreadsSheetProps {
  open: boolean;
  onClose: () => void;
  threads: readonly SupportThread[];
  current: number | null;
  onPick: (thread: number) => void;
  /** A message waits for its answer: until then no other thread opens. */
  waiting: boolean;
}

export function ThreadsSheet({ open, onClose, threads, current, onPick, waiting }: ThreadsSheetProps) {
  return (
    <Sheet open={open} onClose={onClose} title="گفتگو‌های قبلی">
      {threads.length === 0 && <T muted>هنوز گفتگویی ندارید.</T>}
      {waiting && <Busy label="در حال نوشتن پاسخ" />}
      <Stale on={waiting} gap={0}>
        {threads.map((thread) => (
          <ThreadRow
            key={thread.id}
            t={thread}
            on={thread.id === current}
            last={thread === threads.at(-1)}
            onPress={() => onPick(thread.id)}
          />
        ))}
      </Stale>
    </Sheet>
  );
}

import { useState } from 'react';
import { useNoted } from '@/records/decisions';
import type { ApprovalsQueue } from './ApprovalsQueue';
import { itemsIn, keyOf, type QueueItem, type QueueSegment, segmentsOf } from './segments';

interface Drawn {
  queue?: ApprovalsQueue;
  items: readonly QueueItem[];
}

/** The queue's segments. A card that somebody else has decided stays while a note about it is typed. */
export function useSegments(queue: ApprovalsQueue | undefined): QueueSegment[] {
  const [drawn, setDrawn] = useState<Drawn>({ items: [] });
  const waiting = new Set(queue && segmentsOf(queue).flatMap(itemsIn).map(keyOf));
  const noted = useNoted(drawn.items.map(keyOf).filter((key) => !waiting.has(key)));
  const segments = queue ? segmentsOf(queue, drawn.items, noted) : [];
  if (queue !== drawn.queue) setDrawn({ queue, items: segments.flatMap(itemsIn) });
  return segments;
}

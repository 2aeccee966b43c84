import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { path } from '@/core/client';
import { markStale, useApi } from '@/core/reads';
import { useToast } from '@/core/toast';
import type { AiRun, AiRunsAnswer } from './types';
import { isWaiting, watch } from './watch';

const EVERY_MS = 15_000;

/** The AI's runs on a record. While one waits they are read again, and when it ends, so is whatever shows the record. */
export function useAiRuns(rid: number, paths: readonly string[]): readonly AiRun[] {
  const toast = useToast();
  const [runs, setRuns] = useState<readonly AiRun[]>([]);
  const { data } = useApi<AiRunsAnswer>(path('records', rid, 'ai'), undefined, {
    retry: false,
    staleTime: 0,
    refetchInterval: runs.some(isWaiting) ? EVERY_MS : undefined,
  });
  // an answer without a list is no answer: the runs may go on
  const newest = Array.isArray(data?.runs) ? data.runs : runs;
  if (newest !== runs) setRuns(newest);

  const watched = useRef<ReadonlySet<string>>(new Set());
  const look = useEffectEvent(() => {
    const { waiting, hasEnded, hasLeft } = watch(watched.current, runs);
    watched.current = waiting;
    if (hasEnded) void markStale(paths);
    if (hasLeft) toast('هوش مصنوعی گزارش را خواند و فیلد‌های خالی را پر کرد.');
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each answer is looked at once
  useEffect(() => look(), [runs]);
  return runs;
}

import type { ToneName } from '@/core/theme';
import type { AiReportEntry } from './AiReport';

export const STATUS_TONE: Partial<Record<string, ToneName>> = {
  queued: 'neutral',
  running: 'blue',
  done: 'green',
  failed: 'red',
};

/** The server still works on it. */
export const isBuilding = ({ status }: Pick<AiReportEntry, 'status'>): boolean =>
  status === 'queued' || status === 'running';

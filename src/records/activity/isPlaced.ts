import type { EventRecord } from './types';

/** Whether a place belongs to an event. */
export const isPlaced = ({ placed, kind }: Pick<EventRecord, 'placed' | 'kind'>): boolean =>
  placed ?? kind === 'group';

import { type LevelName, level } from '@/core/data';

/** How what is done stands to what is expected by today. */
export const paceTone = ({ done, expected }: { done: number; expected?: number | null }): LevelName =>
  expected ? level(done / expected, 0.9, 0.7) : 'ok';

import type { ApiRead } from '@/core/reads';
import type { CoachingData } from './types';
import type { SentCoachingData } from './wholeCoaching';

/** What both faces of the coaching screen are given. */
export interface CoachingView {
  read: ApiRead<SentCoachingData>;
  data: CoachingData;
  /** The dimension by which evaluations are sorted. It outlasts the choice of another rep. */
  dim: string | null;
  setDim: (dim: string | null) => void;
}

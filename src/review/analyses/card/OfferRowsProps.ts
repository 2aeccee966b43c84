import type { AnalysisPicks } from '../picks';
import type { Offer } from '../types';

export interface OfferRowsProps {
  o: Offer;
  p: AnalysisPicks;
  set: (picks: AnalysisPicks) => void;
  /** Among other offers: requests are folded away. */
  compact?: boolean;
}

import type { Offer } from '@/review/AnalysisOffer';
import type { AnalysisPicks } from '../picks';

export interface OfferRowsProps {
  o: Offer;
  p: AnalysisPicks;
  set: (picks: AnalysisPicks) => void;
  /** Among other offers: requests are folded away. */
  compact?: boolean;
}

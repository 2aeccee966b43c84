import { Banner } from '@/core/status';
import type { PeriodSelection } from '@/periods/model';
import { stateText } from './stateText';

interface StateBannerProps {
  d: PeriodSelection;
  /** The period hasn't begun. */
  ahead: boolean;
}

export function StateBanner({ d, ahead }: StateBannerProps) {
  const said = stateText(d, ahead);
  return (
    said && (
      <Banner tone={said.tone} icon={said.icon}>
        {said.text}
      </Banner>
    )
  );
}

import { Banner } from '@/core/status';

/** Why the last save failed, at the top of its sheet. */
export const FailureBanner = ({ text }: { text: string | undefined }) =>
  text ? (
    <Banner tone="red" icon="alert-circle-outline">
      {text}
    </Banner>
  ) : null;

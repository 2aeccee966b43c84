import { Badge, type BadgeProps } from '@/core/status';

const LOOKS: Partial<Record<string, BadgeProps>> = {
  flag: { label: 'منتظر بررسی', tone: 'amber' },
  escalated: { label: 'ارجاع به واحد پزشکی', tone: 'red' },
};

/** How far the review of a visit's findings has come. */
export const ComplianceStatus = ({ s }: { s: string | null | undefined }) => (
  <Badge {...(LOOKS[s ?? ''] ?? { label: 'بررسی شد', tone: 'green' })} />
);

import { useMeta } from '@/core/reads';
import { Badge, type BadgeProps } from '@/core/status';

const STATUSES: Record<string, BadgeProps> = {
  pending: { label: 'منتظر تأیید', tone: 'amber' },
  open: { label: 'باز', tone: 'amber' },
  approved: { label: 'تأییدشده', tone: 'green' },
  done: { label: 'انجام‌شده', tone: 'green' },
  rejected: { label: 'ردشده', tone: 'red' },
  reported: { label: 'گزارش‌شده', tone: 'blue' },
};

/** The state of a record, request or activity; the server can give a state another name. */
export function StatusBadge({ s }: { s: string | null | undefined }) {
  const names = useMeta().data?.labels?.status;
  if (!s) return null;
  const known = STATUSES[s];
  return <Badge label={names?.[s] || known?.label || s} tone={known?.tone} />;
}

const SOURCES: Record<string, BadgeProps> = {
  bale: { label: 'بات بله (قدیم)', tone: 'teal' },
  panel: { label: 'پنل', tone: 'blue' },
  app: { label: 'اپ', tone: 'blue' },
  kivos: { label: 'سامانه کیوس', tone: 'green' },
  dormilan: { label: 'سابقه کیوس' },
};

/** Where a record came from. */
export function SourceBadge({ s }: { s: string | null | undefined }) {
  return <Badge {...(SOURCES[s ?? ''] ?? { label: 'سابقه' })} />;
}

import { Badge } from '@/core/status';

/** The product line that something is for. */
export const LineBadge = ({ line }: { line: string | null | undefined }) =>
  line ? <Badge label={line} tone="blue" /> : <Badge label="همه لاین‌ها" />;

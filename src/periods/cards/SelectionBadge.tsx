import { Badge } from '@/core/status';
import { SELECTION_FA, STATUS_TONE } from '@/periods/model';

interface SelectionBadgeProps {
  status: string;
  /** The server's own name of the state. */
  label?: string | null;
}

export function SelectionBadge({ status, label }: SelectionBadgeProps) {
  return <Badge label={label || SELECTION_FA[status] || status} tone={STATUS_TONE[status]} />;
}

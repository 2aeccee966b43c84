import type { BadgeProps } from '@/core/status';
import type { IconName } from '@/core/text';

const ICONS: Partial<Record<string, IconName>> = {
  compliance: 'shield-alert-outline',
  visit: 'map-marker-check-outline',
  double: 'account-multiple-check-outline',
  grading: 'star-check-outline',
  month: 'calendar-month-outline',
  activity: 'account-group-outline',
  held: 'map-marker-radius-outline',
  request: 'file-document-edit-outline',
  plan: 'calendar-edit',
  sample: 'robot-outline',
};

export const todoIcon = (kind: string): IconName => ICONS[kind] ?? 'checkbox-blank-circle-outline';

const LOW: BadgeProps = { label: 'بررسی', tone: 'neutral' };
const LEVELS: Partial<Record<string, BadgeProps>> = {
  high: { label: 'فوری', tone: 'red' },
  mid: { label: 'تصمیم', tone: 'amber' },
};

export const todoLevel = (level: string | null | undefined): BadgeProps => LEVELS[level ?? ''] ?? LOW;

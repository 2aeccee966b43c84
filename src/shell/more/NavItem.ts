import type { Href } from 'expo-router';
import type { IconName } from '@/core/text';

/** One entry of a menu. */
export interface NavItem {
  href: Href;
  icon: IconName;
  label: string;
  /** A second line. */
  sub?: string;
  /** Shows when above 0. */
  badge?: number | null;
}

export interface NavGroup {
  title: string;
  items: NavItem[];
}

import type { Palette, ToneName } from '@/core/theme';

/** How a figure stands against what is expected by now. */
export type BiStatus = 'ahead' | 'on' | 'watch' | 'behind' | 'none';

export const STATUS_TONE: Readonly<Record<BiStatus, ToneName>> = {
  ahead: 'blue',
  on: 'green',
  watch: 'amber',
  behind: 'red',
  none: 'neutral',
};

/** The frame around demonstration data. */
export const mockFrame = ({ violet }: Palette) => ({ borderStyle: 'dashed', borderColor: violet }) as const;

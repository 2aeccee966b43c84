import type { ToneName } from '@/core/theme';

export interface ToastAction {
  label: string;
  onPress: () => void;
}

export interface Toast {
  text: string;
  tone: ToneName;
  action: ToastAction | undefined;
}

export interface Shown {
  toast: Toast;
  /** It ends with the session that it was shown in. */
  session: number;
  /** It has had its time and is fading. */
  leaving: boolean;
}

export const FADE_IN = 150;
export const FADE_OUT = 250;

/** Long texts need longer to read, and an action needs time to be decided on. */
export function showTime({ text, action }: Pick<Toast, 'text' | 'action'>): number {
  return Math.min(9000, Math.max(action ? 7000 : 3500, 1500 + 60 * text.length));
}

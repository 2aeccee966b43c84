import { useTheme } from '@/core/theme';
import { tilesAddress } from '@/platform/build-settings';
import type { PageLook } from './types';

/** How the map page looks in the app's theme. `colors` are those of its marks. */
export function usePageLook(colors: Readonly<Record<string, string>> = {}): PageLook {
  const { c, dark } = useTheme();
  const { bg, surface, ink, muted, line, blue, onBlue } = c;
  return {
    tiles: tilesAddress,
    colors: { ground: bg, surface, ink, muted, line, blue, onBlue, ...colors },
    isDark: dark,
  };
}

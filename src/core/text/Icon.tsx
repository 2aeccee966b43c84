import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { ComponentProps } from 'react';
import { useTheme } from '@/core/theme';

export type IconName = ComponentProps<typeof MaterialCommunityIcons>['name'];

export interface IconProps {
  name: IconName;
  size?: number;
  color?: string;
}

/** Decoration: whoever can be pressed carries the spoken label. */
export function Icon({ name, size = 20, color }: IconProps) {
  const { c } = useTheme();
  return <MaterialCommunityIcons aria-hidden name={name} size={size} color={color ?? c.muted} />;
}

/** The server names icons too; one that this build lacks must not be asked for. */
export function hasIcon(name: string): name is IconName {
  return Object.hasOwn(MaterialCommunityIcons.glyphMap, name);
}

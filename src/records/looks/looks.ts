import { hasIcon, type IconName } from '@/core/text';
import type { ToneName } from '@/core/theme';

/** What a badge or a tile needs to know of a type: the type itself, or the server's short form of it. */
export interface TypeLook {
  code?: string | null;
  name?: string | null;
  icon?: string | null;
  colour?: string | null;
}

const TONES: readonly string[] = [
  'neutral',
  'blue',
  'green',
  'amber',
  'red',
  'teal',
  'violet',
] satisfies ToneName[];

// The company picks both from lists that may be newer than this build.

export const toneOf = (colour: string | null | undefined): ToneName =>
  colour && TONES.includes(colour) ? (colour as ToneName) : 'neutral';

export const iconOf = (
  icon: string | null | undefined,
  otherwise: IconName = 'file-document-outline',
): IconName => (icon && hasIcon(icon) ? icon : otherwise);

/** The type that the company set up, as an event, a request or another record names it. */
export interface TypeOf extends TypeLook {
  code: string;
  base?: string | null;
}

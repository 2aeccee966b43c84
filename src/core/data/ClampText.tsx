import { useState } from 'react';
import { Pressable } from 'react-native';
import { T, type Variant } from '@/core/text';
import { useTheme } from '@/core/theme';

export interface ClampTextProps {
  text: string;
  lines?: number;
  v?: Variant;
  ltr?: boolean;
  muted?: boolean;
}

/** A line of the phone holds some 60 characters. */
const isLong = (text: string, lines: number) => text.length > lines * 60 || text.split('\n').length > lines;

/** A long text, cut to its first lines until it is tapped. */
export function ClampText({ text, lines = 3, v = 'small', ltr, muted }: ClampTextProps) {
  const { c } = useTheme();
  const [open, setOpen] = useState(false);
  if (!isLong(text, lines))
    return (
      <T v={v} ltr={ltr} muted={muted}>
        {text}
      </T>
    );
  return (
    <Pressable role="button" aria-expanded={open} onPress={() => setOpen(!open)}>
      <T v={v} ltr={ltr} muted={muted} numberOfLines={open ? undefined : lines}>
        {text}
      </T>
      <T v="xs" color={c.blue}>
        {open ? 'کمتر' : 'بیشتر'}
      </T>
    </Pressable>
  );
}

import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { Steady, SteadyCards } from '@/core/press';

interface UnmovedProps {
  /** What its buttons are about. */
  about: string;
  gap?: number;
  children: ReactNode;
}

/**
 * A notice that comes or goes above moves what stands here under a thumb that is on its way, and so does another visit
 * in its place: for a moment nothing here takes a touch.
 */
export function Unmoved({ about, gap, children }: UnmovedProps) {
  const [top, setTop] = useState<number>();
  return (
    <View onLayout={({ nativeEvent }) => setTop(Math.round(nativeEvent.layout.y))}>
      <SteadyCards list={top === undefined ? 'new' : 'drawn'} keys={[String(top), about]}>
        <Steady gap={gap}>{children}</Steady>
      </SteadyCards>
    </View>
  );
}

import { useEffect, useState } from 'react';
import { Animated, Platform } from 'react-native';
import { Button } from '@/core/controls';
import { Row } from '@/core/layout';
import { Elapsed } from '@/core/status';
import { Icon, T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { Bubble } from '../answer/Bubble';

/** An answer that the server still works on. */
export function Pending({ stop }: { stop?: () => void }) {
  const { c } = useTheme();
  return (
    <Bubble>
      <Row wrap>
        <Pulse>
          <Icon name="creation" color={c.brandCyan} />
        </Pulse>
        <T v="small" muted aria-live="polite">
          در حال بررسی داده‌ها …
        </T>
        <Elapsed />
        {stop && <Button small kind="ghost" title="توقف" icon="stop-circle-outline" onPress={stop} />}
      </Row>
    </Bubble>
  );
}

const HALF = 650;
const FAINT = 0.35;

function Pulse({ children }: { children: React.ReactNode }) {
  const [opacity] = useState(() => new Animated.Value(FAINT));
  useEffect(() => {
    const to = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: HALF, useNativeDriver: Platform.OS !== 'web' });
    const pulse = Animated.loop(Animated.sequence([to(1), to(FAINT)]));
    pulse.start();
    return () => pulse.stop();
  }, [opacity]);
  return <Animated.View style={{ opacity }}>{children}</Animated.View>;
}

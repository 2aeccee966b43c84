import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { useReveal } from '@/core/reveal';
import { Banner } from './Banner';

/** Why the last save failed. Its sheet may be scrolled away from it, so it comes into view. */
export const FailureBanner = ({ text }: { text: string | undefined }) =>
  text ? <Failure text={text} /> : null;

function Failure({ text }: { text: string }) {
  const reveal = useReveal();
  const view = useRef<View>(null);
  useEffect(() => reveal(view.current), [reveal]);
  return (
    <View ref={view}>
      <Banner tone="red" icon="alert-circle-outline">
        {text}
      </Banner>
    </View>
  );
}

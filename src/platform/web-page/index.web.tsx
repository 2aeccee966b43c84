import { useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import { useBridge, withBridge } from './bridge';
import type { WebPageProps } from './types';

/** Closed in its sandbox, the page reaches nothing of the app but the messages. */
export function WebPage(props: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const receive = useBridge(props, (text) => frame.current?.contentWindow?.postMessage(text, '*'));
  const hear = useEffectEvent(({ source, data }: MessageEvent) => {
    if (source && source === frame.current?.contentWindow) receive(data);
  });
  useEffect(() => {
    const listen = (event: MessageEvent) => hear(event);
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);
  return (
    <View style={props.style}>
      <iframe
        ref={frame}
        title="page"
        sandbox="allow-scripts"
        srcDoc={withBridge(props.html)}
        style={{ flex: 1, border: 0 }}
      />
    </View>
  );
}

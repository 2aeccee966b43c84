import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';
import { callOf, useBridge, withBridge } from './bridge';
import type { WebPageProps } from './types';

export function WebPage(props: WebPageProps) {
  const view = useRef<WebView>(null);
  const [life, setLife] = useState(0);
  const receive = useBridge(props, (text) => view.current?.injectJavaScript(callOf(text)));
  return (
    <View style={props.style}>
      <WebView
        key={life}
        ref={view}
        source={{ html: withBridge(props.html) }}
        onMessage={({ nativeEvent }) => receive(nativeEvent.data)}
        // The page stays the only one: a link in it leads nowhere.
        originWhitelist={['*']}
        onShouldStartLoadWithRequest={() => false}
        setSupportMultipleWindows={false}
        // Android ends the page's process when memory is short.
        onRenderProcessGone={() => setLife(life + 1)}
        nestedScrollEnabled={props.drags}
        textZoom={props.isMap ? 100 : undefined}
        overScrollMode="never"
        style={styles.clear}
      />
    </View>
  );
}

const styles = StyleSheet.create({ clear: { backgroundColor: 'transparent' } });

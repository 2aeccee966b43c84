import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { radius, useTheme } from '@/core/theme';
import { openAddress } from '@/platform/open';
import { WebPage } from '@/platform/web-page';
import type { DocumentNews } from './messages';
import page from './page.json';

/** Before the page has told how high it is, and when it never does. */
const FIRST_HEIGHT = 640;

/** By this the page knows its own script from whatever the document brings. */
const newNonce = () => Math.random().toString(36).slice(2);

/** A report as the server has laid it out. It is shown, and never run. */
export function ReportDocument({ document, title }: { document: string; title: string }) {
  const { c, dark } = useTheme();
  const [html] = useState(() => page.html.replaceAll('NONCE', newNonce()));
  const [height, setHeight] = useState(0);
  const hear = (news: DocumentNews) => {
    if (Number.isFinite(news.height)) setHeight(Number(news.height));
    if (/^https?:\/\//i.test(news.link ?? '')) return openAddress(news.link as string).catch(() => {});
  };
  return (
    <View style={[styles.frame, { borderColor: c.line, backgroundColor: c.surface }]}>
      <WebPage
        html={html}
        data={{
          document: dark ? document.replace('data-theme="light"', 'data-theme="dark"') : document,
          title,
          isWhole: height > 0,
        }}
        onMessage={(message) => hear((message ?? {}) as DocumentNews)}
        drags={height <= 0}
        style={{ height: height > 0 ? height : FIRST_HEIGHT }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { borderWidth: 1, borderRadius: radius.md, overflow: 'hidden' },
});

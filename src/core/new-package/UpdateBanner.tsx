import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fileUrl, ownRuntimeVersion, ownVersionCode } from '@/core/client';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { useApi } from '@/core/reads';
import { Banner } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { useToast } from '@/core/toast';
import { openAddress } from '@/platform/open';
import type { AppRelease } from './AppRelease';
import { needsNewApk } from './needsNewApk';

const HALF_AN_HOUR = 1_800_000;

/** Offers the new package to those whom over-the-air updates can't reach. Comes back with its screen. */
export function UpdateBanner() {
  const [closed, setClosed] = useState(false);
  const toast = useToast();
  const { data } = useApi<{ android?: AppRelease }>('/app-version', {}, { staleTime: HALF_AN_HOUR });
  const release = data?.android;
  const own = { versionCode: ownVersionCode(), runtimeVersion: ownRuntimeVersion() };
  if (closed || !needsNewApk(release, own)) return null;

  const version = release.version ? ` (${fa(release.version)})` : '';
  const title = `نسخه تازه زلوان${version} آماده است.`;
  const download = () => {
    openAddress(fileUrl(release.url)).catch(() => toast('مرورگر گوشی باز نشد.', 'red'));
  };

  return (
    <Banner icon="cellphone-arrow-down">
      <View style={styles.content}>
        <T bold>{title}</T>
        {!!release.notes && <T v="small">{release.notes}</T>}
        <Row wrap>
          <Button small kind="primary" icon="download" title="دریافت و نصب" onPress={download} />
          <Button small kind="ghost" title="بعداً" onPress={() => setClosed(true)} />
        </Row>
      </View>
    </Banner>
  );
}

const styles = StyleSheet.create({ content: { flex: 1, gap: space.s2 } });

import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, CardHeader } from '@/core/layout';
import type { ApiRead } from '@/core/reads';
import { Empty, QueryView } from '@/core/status';
import { T } from '@/core/text';
import { DeviceRow } from './DeviceRow';
import type { Device } from './types';

/** How many show at first. */
const FEW = 5;

export function DevicesCard({ devices }: { devices: ApiRead<Device[]> }) {
  return (
    <Card>
      <CardHeader title="دستگاه‌های واردشده" n={devices.data?.length} />
      <T v="xs" muted>
        اگر دستگاهی را نمی‌شناسید، دسترسی آن را لغو کنید؛ لغو دسترسی همین دستگاه شما را از حساب خارج می‌کند.
      </T>
      <QueryView q={devices}>{(list) => <Devices list={list} />}</QueryView>
    </Card>
  );
}

function Devices({ list }: { list: Device[] }) {
  const [all, setAll] = useState(false);
  if (list.length === 0) return <Empty text="دستگاهی وارد نشده است." />;
  const shown = all ? list : list.slice(0, FEW);
  return (
    <View>
      {shown.map((device) => (
        <DeviceRow key={device.id} device={device} last={device === shown.at(-1)} />
      ))}
      {list.length > FEW && (
        <Button
          small
          kind="ghost"
          title={all ? 'نمایش کمتر' : `نمایش همه (${fa(list.length)})`}
          onPress={() => setAll(!all)}
        />
      )}
    </View>
  );
}

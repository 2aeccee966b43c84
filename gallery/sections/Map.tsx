import { useState } from 'react';
import { Button } from '@/core/controls';
import { Card, CardHeader } from '@/core/layout';
import { T } from '@/core/text';
import { PinPicker } from '@/customers/pin';
import type { Point } from '@/services/map';

/** Without the development server the map is empty; all else works. */
export default function MapSection() {
  const [open, setOpen] = useState(false);
  const [point, setPoint] = useState<Point | null>(null);
  return (
    <Card>
      <CardHeader title="PinPicker" />
      <T ltr>{point ? `${point.lat}, ${point.lng}` : '-'}</T>
      <Button title="انتخاب روی نقشه" onPress={() => setOpen(true)} />
      <PinPicker
        open={open}
        onClose={() => setOpen(false)}
        onPick={(picked) => {
          setPoint(picked);
          setOpen(false);
        }}
        current={point}
        title="مکان دقیق مطب"
        hint="دکتر شهرام نیک‌پور، مطب"
      />
    </Card>
  );
}

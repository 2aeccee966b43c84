import { useEffect, useRef, useState } from 'react';
import type { View } from 'react-native';
import { Button } from '@/core/controls';
import { num } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { useReveal } from '@/core/reveal';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { Events } from './Events';
import type { HeroFace } from './heroFace';
import { NextVisit } from './NextVisit';
import { NoPlan } from './NoPlan';

interface HeroProps {
  face: HeroFace;
  today: string;
  /** Doctors who weren't visited as often as they should be. */
  overdue: number;
  /** The week takes changes with a reason only. */
  isLocked: boolean;
}

/** What the rep does next. */
export function Hero({ face: newest, today, overdue, isLocked }: HeroProps) {
  const { c } = useTheme();
  // a plan that comes meanwhile doesn't take the sheet from under the rep's fingers
  const [isFilling, setIsFilling] = useState(false);
  const face: HeroFace = isFilling ? { kind: 'empty' } : newest;
  // small phones have it below their edge when notices stand above it
  const start = useRef<View>(null);
  const reveal = useReveal();
  useEffect(() => reveal(start.current, 'first'), [reveal]);
  return (
    <Card tone="ai">
      <T v="small" bold color={c.brand}>
        {face.kind === 'next' ? 'ویزیت بعدی' : 'برنامه امروز'}
      </T>
      {face.kind === 'next' && (
        <NextVisit item={face.item} customer={face.customer} today={today} start={start} />
      )}
      {face.kind === 'holiday' && (
        <>
          <T v="title">{`امروز تعطیل است (${face.holiday})`}</T>
          <T muted>برنامه پیشنهادی برای روز تعطیل ساخته نمی‌شود؛ اگر ویزیتی داشتید، آن را ثبت کنید.</T>
          <RecordOrPlan />
        </>
      )}
      {face.kind === 'events' && (
        <>
          <T v="title">{`امروز ${num(face.events.length)} رویداد دارید و ویزیتی در برنامه نیست`}</T>
          <Events events={face.events} />
          <RecordOrPlan />
        </>
      )}
      {face.kind === 'finished' && (
        <>
          <T v="title">ویزیت برنامه‌ریزی‌شده‌ای باقی نمانده است</T>
          <RecordOrPlan />
        </>
      )}
      {face.kind === 'empty' && (
        <NoPlan
          today={today}
          overdue={overdue}
          isLocked={isLocked}
          isFilling={isFilling}
          setIsFilling={setIsFilling}
        />
      )}
    </Card>
  );
}

function RecordOrPlan() {
  return (
    <Row wrap>
      <Button kind="primary" icon="plus" title="ثبت ویزیت" onPress={() => openPage('/rep/new')} />
      <Button title="تقویم" onPress={() => openPage('/rep/calendar')} />
    </Row>
  );
}

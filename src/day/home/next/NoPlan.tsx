import { Button } from '@/core/controls';
import { num } from '@/core/format';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { T } from '@/core/text';
import { usePlanOps } from '@/day/plans';
import { DayPreviewSheet } from '@/day/suggestions';

interface NoPlanProps {
  today: string;
  overdue: number;
  isLocked: boolean;
  /** The sheet with the proposals is open. */
  isFilling: boolean;
  setIsFilling: (isFilling: boolean) => void;
}

/** Nothing is planned for today: the doctors who wait longest can fill it. */
export function NoPlan({ today, overdue, isLocked, isFilling, setIsFilling }: NoPlanProps) {
  const ops = usePlanOps();
  return (
    <>
      <T v="title">برای امروز برنامه‌ای ندارید</T>
      <T muted>
        {overdue > 0
          ? `${num(overdue)} پزشک عقب‌تر از فرکانس ویزیت هستند.`
          : 'پزشکی از فرکانس ویزیت عقب نیست؛ ویزیت‌های امروز را در تقویم اضافه کنید.'}
      </T>
      <Row wrap>
        {overdue > 0 ? (
          <Button
            kind="primary"
            icon="lightning-bolt"
            title="ساخت برنامه امروز از پیشنهاد‌ها"
            busy={ops.autoDay.isPending}
            onPress={() => setIsFilling(true)}
          />
        ) : (
          <Button
            kind="primary"
            icon="calendar-plus"
            title="افزودن به برنامه امروز"
            onPress={() => openPage('/rep/calendar')}
          />
        )}
        <Button icon="plus" title="ثبت ویزیت" onPress={() => openPage('/rep/new')} />
      </Row>
      {isFilling && (
        <DayPreviewSheet day={today} ops={ops} locked={isLocked} onClose={() => setIsFilling(false)} />
      )}
      {ops.promptNode}
    </>
  );
}

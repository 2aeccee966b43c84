import { Button } from '@/core/controls';
import { Card, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Loading } from '@/core/status';
import { T } from '@/core/text';

/** What the phone has is of an earlier day: its plan would send the rep to the wrong doctors. */
export function OldDay({ isLoading }: { isLoading: boolean }) {
  return (
    <Card tone="ai">
      {isLoading ? (
        <Loading label="برنامه امروز گرفته می‌شود…" />
      ) : (
        <>
          <T>برنامه امروز هنوز گرفته نشده است و با برگشتن اینترنت نشان داده می‌شود.</T>
          <Row wrap>
            <Button kind="primary" icon="plus" title="ثبت ویزیت" onPress={() => openPage('/rep/new')} />
          </Row>
        </>
      )}
    </Card>
  );
}

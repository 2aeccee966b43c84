import { Button } from '@/core/controls';
import { Screen } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Empty, Loading } from '@/core/status';
import { useVisitsRead } from '../readVisits';
import { useDrafts } from '../useDrafts';
import { DraftList } from './DraftList';

/** All visits that are on this phone alone: half done, waiting to be sent, or refused. */
export function DraftsScreen() {
  const isRead = useVisitsRead();
  const isEmpty = useDrafts().length === 0;
  return (
    <Screen>
      {!isRead && <Loading />}
      {isRead && isEmpty && (
        <Empty
          icon="tray-full"
          text="ویزیت نیمه‌کاره یا ارسال‌نشده‌ای روی این گوشی نیست."
          action={
            <Button kind="primary" icon="plus" title="ثبت ویزیت" onPress={() => openPage('/rep/new')} />
          }
        />
      )}
      <DraftList open={(draft) => openPage({ pathname: '/rep/new', params: { draft } })} />
    </Screen>
  );
}

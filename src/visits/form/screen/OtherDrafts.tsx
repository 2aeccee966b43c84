import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { useDrafts } from '@/visits/drafts';
import type { VisitFormHandle } from '../controller/VisitFormHandle';
import { useDropVisit } from './useDropVisit';

/** The ways out of this visit: to a new one, to none, or to those that wait on the phone. */
export function OtherDrafts({ f }: { f: VisitFormHandle }) {
  const dropVisit = useDropVisit(f);
  const others = useDrafts().filter(({ id }) => id !== f.draftId);
  const waiting = others.filter(({ state }) => state !== 'draft').length;
  const queue = waiting ? ` · صف ارسال (${fa(waiting)})` : '';
  return (
    <Row wrap>
      <Button small icon="plus" title="ویزیت جدید" disabled={f.held} onPress={f.newVisit} />
      <Button small icon="close" title="انصراف از این ویزیت" disabled={f.held} onPress={dropVisit} />
      {others.length > 0 && (
        <Button
          small
          icon="tray-full"
          title={`پیش‌نویس‌ها (${fa(others.length - waiting)})${queue}`}
          onPress={() => openPage('/rep/drafts')}
        />
      )}
    </Row>
  );
}

import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { useDrafts } from '@/visits/drafts';
import { type Part, shows } from '../controller/part';
import { useDropVisit } from './useDropVisit';

export const OTHER_DRAFTS = shows(
  ['customer'],
  ['data', 'draftId', 'held', 'latest', 'newVisit', 'startOver'],
);

/** The ways out of this visit: to a new one, to none, or to those that wait on the phone. */
export function OtherDrafts({ f }: { f: Part<typeof OTHER_DRAFTS> }) {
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

import { Button } from '@/core/controls';
import { Card, CardHeader, Row } from '@/core/layout';
import { Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { UNFINISHED_FA } from '../fields';
import { FieldsCard, FormOver, HeadCard } from '../form/cards';
import type { useRecordEdit } from './useRecordEdit';

interface EditCardProps {
  edit: ReturnType<typeof useRecordEdit>;
  saving: boolean;
  /** The record can't be edited any more; what is typed stays. */
  isOver: boolean;
  onSave: () => void;
  onClose: () => void;
}

/** What a record is called, and what was known of it beforehand. */
export function EditCard({ edit, saving, isOver, onSave, onClose }: EditCardProps) {
  const { issue, unfinished } = edit;
  const note = unfinished ? UNFINISHED_FA[unfinished] : issue?.text;
  return (
    <Card>
      <CardHeader title="ویرایش" />
      {isOver && <FormOver />}
      <Stale on={saving} gap={space.s3}>
        <HeadCard s={edit} />
        <FieldsCard s={edit} />
      </Stale>
      <Row wrap>
        <Button
          kind="primary"
          title="ذخیره"
          busy={saving}
          disabled={note !== undefined || isOver}
          onPress={onSave}
        />
        <Button kind="ghost" title="انصراف" disabled={saving} onPress={onClose} />
      </Row>
      {note && (
        <T v="small" muted aria-live="polite">
          {note}
        </T>
      )}
    </Card>
  );
}

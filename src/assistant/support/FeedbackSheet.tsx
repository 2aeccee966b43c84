import { useState } from 'react';
import { Button, Field, Segmented } from '@/core/controls';
import { Sheet } from '@/core/sheets';
import { FEEDBACK_KINDS, type FeedbackKind } from './feedbackKinds';

interface FeedbackSheetProps {
  open: boolean;
  onClose: () => void;
  /** False when the text isn't taken. */
  onSend: (text: string) => boolean;
  /** The kind that is chosen when the sheet opens. */
  start?: FeedbackKind;
}

export function FeedbackSheet({ open, onClose, onSend, start = 'bug' }: FeedbackSheetProps) {
  const [text, setText] = useState('');
  const [id, setId] = useState<FeedbackKind>(start);
  const [wasOpen, setWasOpen] = useState(open);
  if (open !== wasOpen) {
    setWasOpen(open);
    if (open) setId(start);
  }
  const kind = FEEDBACK_KINDS.find((one) => one.id === id) ?? FEEDBACK_KINDS[0];

  const send = () => {
    if (!onSend(`${kind.lead}: ${text.trim()}`)) return;
    setText('');
    onClose();
  };

  return (
    <Sheet
      open={open}
      onClose={onClose}
      title="ارسال پیشنهاد یا گزارش مشکل"
      footer={
        <Button
          kind="primary"
          title="ارسال برای تیم توسعه"
          icon="send-outline"
          disabled={!text.trim()}
          onPress={send}
        />
      }
    >
      <Segmented value={id} options={FEEDBACK_KINDS} onChange={setId} />
      <Field
        multiline
        maxLength={1800}
        placeholder={kind.hint}
        hint="پشتیبانی آن را ثبت می‌کند و به تیم توسعه زلوان می‌رساند."
        value={text}
        onChangeText={setText}
      />
    </Sheet>
  );
}

import { Button } from '@/core/controls';
import { useConfirm } from '@/core/prompts';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { Chat } from '../conversation/useChat';

const TITLE = 'گفتگوی جدید';
const WARNING =
  'گفتگوی فعلی از این صفحه پاک می‌شود و دستیار آن را به یاد نمی‌آورد. نسخه‌ای از آن برای بازبینی مدیر می‌ماند.';

export function NewChat({ chat }: { chat: Chat }) {
  const { turns, busy, restarting, restart } = chat;
  const confirm = useConfirm();
  const toast = useToast();

  const press = async () => {
    if (turns.length > 0 && !(await confirm(TITLE, WARNING, 'شروع گفتگوی جدید'))) return;
    restart().catch((error) => toast(errorText(error), 'red'));
  };

  return (
    <Button
      small
      kind="ghost"
      title={TITLE}
      icon="chat-plus-outline"
      busy={restarting}
      disabled={busy}
      onPress={() => void press()}
    />
  );
}

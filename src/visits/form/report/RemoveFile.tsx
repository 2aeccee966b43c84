import { Button } from '@/core/controls';
import { useConfirm } from '@/core/prompts';
import type { ClipItem } from '@/visits/state';
import type { ReportPart } from './reportPart';

interface RemoveFileProps {
  f: ReportPart;
  file: Pick<ClipItem, 'key' | 'status'>;
  /** Of the question. */
  title: string;
  message: string;
}

/** Takes a file out of the report, once the rep has confirmed it. */
export function RemoveFile({ f, file, title, message }: RemoveFileProps) {
  const confirm = useConfirm();
  return (
    <Button
      small
      kind="ghost"
      icon="delete-outline"
      title="حذف"
      disabled={file.status === 'uploading' || f.saving}
      onPress={async () => {
        if (await confirm(title, message, 'حذف')) await f.remove(file.key);
      }}
    />
  );
}

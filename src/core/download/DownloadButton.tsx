import { type Query, url } from '@/core/client';
import { Button, type ButtonProps, useOneAtATime } from '@/core/controls';
import { downloadAuthed } from '@/core/files';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';

export interface DownloadButtonProps
  extends Pick<ButtonProps, 'title' | 'icon' | 'disabled' | 'kind' | 'small'> {
  path: string;
  query?: Query;
  /** Of the file, with its ending. */
  name: string;
  /** Hears when a download begins and ends. */
  onBusy?: (busy: boolean) => void;
}

/** Hands a file of the server's to another app. */
export function DownloadButton({ path, query, name, onBusy, ...look }: DownloadButtonProps) {
  const toast = useToast();
  const [busy, run] = useOneAtATime();
  const share = () => {
    onBusy?.(true);
    return downloadAuthed(url(path, query), name)
      .catch((error) => toast(errorText(error), 'red'))
      .finally(() => onBusy?.(false));
  };
  return <Button small icon="download" {...look} busy={busy} onPress={() => run(share)} />;
}

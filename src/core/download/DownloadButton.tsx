import { type Query, url } from '@/core/client';
import { Button, useOneAtATime } from '@/core/controls';
import { downloadAuthed } from '@/core/files';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';

export interface DownloadButtonProps {
  title: string;
  path: string;
  query?: Query;
  /** Of the file, with its ending. */
  name: string;
}

/** Hands a file of the server's to another app. */
export function DownloadButton({ title, path, query, name }: DownloadButtonProps) {
  const toast = useToast();
  const [busy, run] = useOneAtATime();
  const share = () => downloadAuthed(url(path, query), name).catch((error) => toast(errorText(error), 'red'));
  return <Button small icon="download" title={title} busy={busy} onPress={() => run(share)} />;
}

import { UNFINISHED_FA } from '@/records/fields';
import { sendTitle } from '../sendTitle';
import type { RecordFormHandle } from '../types';
import { SendFooter } from './SendFooter';

export interface RecordFooterProps {
  s: RecordFormHandle;
  /** It is being sent. */
  busy: boolean;
  onSend: () => void;
}

/** The first thing that is missing, and the button that says what sending will do. */
export function RecordFooter({ s, busy, onSend }: RecordFooterProps) {
  const { form, issues, server, unfinished } = s;
  return (
    <SendFooter
      // a photo on its way would also count as missing: the nearer reason comes first
      note={unfinished ? UNFINISHED_FA[unfinished] : (issues[0]?.text ?? server?.text)}
      title={sendTitle(s)}
      busy={busy}
      disabled={!form || issues.length > 0 || unfinished !== undefined}
      onPress={onSend}
    />
  );
}

import { useState } from 'react';
import { useAskAssistant } from '@/assistant';
import { api, whileItLasts } from '@/core/client';
import { useOneAtATime } from '@/core/controls';
import { useInView } from '@/core/reads';
import { useOpening } from '@/core/sheets';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { BiInsight } from '../context';
import type { PageSubject } from './PageSubject';

/** Takes a question about a finding to the assistant, one at a time. */
export function useAskAbout(body: PageSubject, about: string | null | undefined) {
  const toast = useToast();
  const open = useAskAssistant();
  const inView = useInView();
  const card = useOpening();
  const [busy, run] = useOneAtATime();
  const [asked, setAsked] = useState<BiInsight>();

  const prepare = async ({ title }: BiInsight) => {
    const subject = about ?? (await whileItLasts(api.post<{ about: string }>('/bi/ask', body))).about;
    // whoever has gone on meanwhile isn't called back
    if (!card.isOpen() || !inView()) return;
    open({
      about: subject,
      q: `درباره این یافته بیشتر توضیح بده: «${title}». داده پشت آن چیست و چه اقدامی پیشنهاد می‌کنی؟`,
    });
  };
  const ask = (finding: BiInsight) =>
    run(() => {
      setAsked(finding);
      return prepare(finding).catch((error) => toast(errorText(error), 'red'));
    });
  return { ask, busy, asked: busy ? asked : undefined };
}

import { useEffect, useRef } from 'react';
import { api, currentMode, noAnswer, sessionNumber } from '@/core/client';
import { fa } from '@/core/format';
import { useConfirm } from '@/core/prompts';
import { refreshBriefly, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { AnalysesPage, AnalysisOffer, PickBody } from '@/review/AnalysisOffer';
import { ANALYSES, ANALYSIS_PATHS } from '../paths';
import { offerKey } from '../picks';
import { type ChangedPicks, confirmAll } from './confirmAll';

interface ConfirmAll {
  /** Asks, then confirms every analysis as its card shows it. */
  start: () => Promise<void>;
  busy: boolean;
  /** Hears what a rep has changed on a card; null when the card itself has sent it. */
  keep: (vid: number, a: AnalysisOffer, body: PickBody | null) => void;
}

export function useConfirmAll(page: AnalysesPage | undefined): ConfirmAll {
  const confirm = useConfirm();
  const toast = useToast();
  const changed = useRef(new Map<string, ChangedPicks>());

  useEffect(() => {
    if (!page) return;
    const shown = new Set(page.rows.map(({ id, analysis }) => offerKey(id, analysis)));
    for (const card of changed.current.keys()) if (!shown.has(card)) changed.current.delete(card);
  }, [page]);

  const send = async (mode: ReturnType<typeof currentMode>) => {
    const server = api.with({ session: sessionNumber() });
    try {
      return await confirmAll(changed.current, async (path, body) => {
        if (currentMode() !== mode) throw noAnswer('stopped');
        return server.post(path, body);
      });
    } finally {
      // also after a failure: some may be confirmed
      await refreshBriefly(ANALYSIS_PATHS);
    }
  };
  const run = useAction(send, { queue: ANALYSES });

  const start = async () => {
    const sure = await confirm(
      'تأیید همه تحلیل‌ها',
      `پیشنهاد‌های ${fa(page?.ready ?? 0)} تحلیل همان‌طور که در هر کارت نمایش داده شده در ویزیت‌ها ثبت می‌شود: پیگیری‌های روشن ایجاد می‌شود و درخواست‌ها فقط اگر روشنشان کرده باشید ارسال می‌شود.`,
      'تأیید همه',
      'primary',
    );
    if (!sure) return;
    run.mutate(currentMode(), {
      onSuccess: (message) => toast(message),
      onError: (error) => toast(errorText(error), 'red'),
    });
  };

  const keep: ConfirmAll['keep'] = (vid, a, body) => {
    const card = offerKey(vid, a);
    if (body) changed.current.set(card, { vid, body });
    else changed.current.delete(card);
  };
  return { start, busy: run.isPending, keep };
}

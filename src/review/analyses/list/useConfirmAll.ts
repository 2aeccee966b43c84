import { useEffect, useRef } from 'react';
import { api, currentMode, noAnswer, sessionNumber } from '@/core/client';
import { fa } from '@/core/format';
import { useConfirm } from '@/core/prompts';
import { fetchOnce, refreshBriefly, rows, useAction } from '@/core/reads';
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

const readyCards = (page: AnalysesPage | undefined): string[] =>
  rows(page?.rows).flatMap(({ id, analysis }) => (analysis?.can_act ? offerKey(id, analysis) : []));

export function useConfirmAll(page: AnalysesPage | undefined): ConfirmAll {
  const confirm = useConfirm();
  const toast = useToast();
  const changed = useRef(new Map<string, ChangedPicks>());

  useEffect(() => {
    if (!page) return;
    const shown = new Set(page.rows.map(({ id, analysis }) => offerKey(id, analysis)));
    for (const card of changed.current.keys()) if (!shown.has(card)) changed.current.delete(card);
  }, [page]);

  /** What became ready since the rep was asked has follow-ups that nobody has read. */
  const areSeen = async (seen: Set<string>): Promise<boolean> => {
    const newest = await fetchOnce<AnalysesPage>('/rep/analyses', {}, 0);
    const more = readyCards(newest).filter((card) => !seen.has(card));
    if (!more.length) return true;
    const sure = await confirm(
      'تأیید همه تحلیل‌ها',
      `در این میان تحلیل ${fa(more.length)} ویزیت دیگر هم آماده شده است. برای دیدن آن «انصراف» را بزنید؛ با «تأیید همه» آن هم همان‌طور که پیشنهاد شده ثبت می‌شود.`,
      'تأیید همه',
      'primary',
    );
    return sure && areSeen(new Set([...seen, ...more]));
  };

  const send = async ({ mode, seen }: { mode: ReturnType<typeof currentMode>; seen: Set<string> }) => {
    const server = api.with({ session: sessionNumber() });
    try {
      const post = async (path: string, body: unknown) => {
        if (currentMode() !== mode) throw noAnswer('stopped');
        return server.post<{ message: string }>(path, body);
      };
      return await confirmAll(changed.current, post, () => areSeen(seen));
    } finally {
      // also after a failure: some may be confirmed
      await refreshBriefly(ANALYSIS_PATHS);
    }
  };
  const run = useAction(send, { queue: ANALYSES });

  const start = async () => {
    const seen = new Set(readyCards(page));
    const sure = await confirm(
      'تأیید همه تحلیل‌ها',
      `پیشنهاد‌های ${fa(page?.ready ?? 0)} تحلیل همان‌طور که در هر کارت نمایش داده شده در ویزیت‌ها ثبت می‌شود: پیگیری‌های روشن ایجاد می‌شود و درخواست‌ها فقط اگر روشنشان کرده باشید ارسال می‌شود.`,
      'تأیید همه',
      'primary',
    );
    if (!sure) return;
    const sent = { mode: currentMode(), seen };
    run.mutate(sent, {
      onSuccess: (message) => message && toast(message),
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

import { useEffect, useRef } from 'react';
import { ApiError, api, currentMode, noAnswer, sessionNumber } from '@/core/client';
import { fa } from '@/core/format';
import { isSame } from '@/core/newest';
import { useConfirm } from '@/core/prompts';
import { readNewest, refreshBriefly, rows, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { AnalysesPage, AnalysisOffer } from '@/review/AnalysisOffer';
import { ANALYSES, ANALYSIS_PATHS } from '../paths';
import { type AnalysisPicks, offerKey } from '../picks';
import { type ChangedPicks, confirmAll } from './confirmAll';

interface ConfirmAll {
  /** Asks, then confirms every analysis as its card shows it. */
  start: () => Promise<void>;
  busy: boolean;
  /** Hears what a rep has changed on a card; null when the card itself has sent it. */
  keep: (vid: number, a: AnalysisOffer, picks: AnalysisPicks | null) => void;
}

const readyCards = (page: AnalysesPage | undefined): string[] =>
  rows(page?.rows).flatMap(({ id, analysis }) => (analysis?.can_act ? offerKey(id, analysis) : []));

const OTHER_OFFER =
  'پیشنهاد کارتی که تغییر داده‌اید در این میان عوض شده است، پس چیزی ثبت نشد. آن را ببینید و دوباره «تأیید همه» را بزنید.';

/** Puts the rep's choices on what is offered by now; says whether that is another offer than the one he chose from. */
function takeOver(changed: Map<string, ChangedPicks>, { rows: newest }: AnalysesPage): boolean {
  let isOther = false;
  for (const { id, analysis } of rows(newest)) {
    const card = analysis && offerKey(id, analysis);
    const mine = card && changed.get(card);
    if (!mine || !analysis.offer || isSame(mine.offer, analysis.offer)) continue;
    changed.set(card, { ...mine, offer: analysis.offer });
    isOther = true;
  }
  return isOther;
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

  /** What became ready since the rep was asked has follow-ups that nobody has read. */
  const areSeen = async (seen: Set<string>): Promise<boolean> => {
    const newest = await readNewest<AnalysesPage>('/rep/analyses');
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
      const newest = await readNewest<AnalysesPage>('/rep/analyses');
      if (takeOver(changed.current, newest)) throw new ApiError(409, OTHER_OFFER);
      return await confirmAll(changed.current, new Set(readyCards(newest)), post, () => areSeen(seen));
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

  const keep: ConfirmAll['keep'] = (vid, a, picks) => {
    const card = offerKey(vid, a);
    if (picks && a.offer) changed.current.set(card, { vid, offer: a.offer, picks });
    else changed.current.delete(card);
  };
  return { start, busy: run.isPending, keep };
}

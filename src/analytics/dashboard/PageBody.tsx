import { memo } from 'react';
import { openPage } from '@/core/navigation';
import { Empty } from '@/core/status';
import { BlockList } from '../blocks';
import {
  apiQuery,
  type BiMeta,
  type BiParams,
  type BiView,
  type BlockEnv,
  ctxOf,
  pageCtx,
  type SentBiAnswer,
  type SetParams,
  wholeAnswer,
} from '../context';
import { InsightsCard } from '../findings';
import { TileGrid } from '../tiles';
import { MockNote } from './MockNote';
import { viewPath, viewQuery } from './shownView';

interface PageBodyProps {
  answer: SentBiAnswer;
  meta: BiMeta;
  p: BiParams;
  view: BiView;
  set: SetParams;
  onIssue: (metric: string) => void;
}

/** All figures of a page: drawn again only when they change, not with each sheet that opens. */
export const PageBody = memo(({ answer: sent, meta, p, view, set, onIssue }: PageBodyProps) => {
  const answer = wholeAnswer(sent);
  const query = viewQuery(p, view.id);
  const { empty, mock, tiles, insights, blocks, context } = answer;
  // the answer of the view before stays, dimmed, until the next one comes
  const isOwn = answer.view === view.id;
  const ctx = pageCtx(p, view, isOwn ? answer : undefined);
  const env: BlockEnv = {
    meta,
    ctx,
    context,
    set,
    view: answer.view,
    source: { path: viewPath(answer.view), query: viewQuery(p, answer.view) },
    openRep: (rep) => openPage({ pathname: '/bi', params: { ...ctxOf(p), view: 'rep', rep: String(rep) } }),
  };
  if (empty) return <Empty icon="account-search-outline" text={`${empty} فیلتر‌ها را تغییر دهید.`} />;
  return (
    <>
      {isOwn && mock && <MockNote />}
      {tiles.length > 0 && (
        <TileGrid
          tiles={tiles}
          meta={meta}
          ctx={ctx}
          against={context?.compare?.label}
          view={answer.view}
          onIssue={onIssue}
        />
      )}
      <InsightsCard
        key={answer.view + JSON.stringify(query)}
        items={insights?.items ?? []}
        more={insights?.more ?? 0}
        ctx={ctx}
        page={{ view: answer.view, params: apiQuery(ctx, query.mock ? { mock: query.mock } : undefined) }}
      />
      <BlockList blocks={blocks} env={env} />
    </>
  );
});

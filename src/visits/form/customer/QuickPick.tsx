import { useState } from 'react';
import { useOffline } from '@/core/client';
import { useToday } from '@/core/clock';
import { Segmented } from '@/core/controls';
import { ago, fa, hm, isoDay, localStamp } from '@/core/format';
import { Card, CardHeader, ListRow } from '@/core/layout';
import { Steady, SteadyCards } from '@/core/press';
import { Empty, ErrorView, Loading } from '@/core/status';
import { T } from '@/core/text';
import type { RepHomeData } from '@/services/rep-home';
import { useUser } from '@/services/session';
import { useKeptHome, useMadeVisits } from '@/visits/drafts';
import type { VisitFormHandle } from '../controller/VisitFormHandle';
import { type QuickList, quickTabs } from './quickLists';

const MOST = 8;

/** The customers of the day, each one tap away. */
export function QuickPick({ dispatch }: Pick<VisitFormHandle, 'dispatch'>) {
  const today = useToday();
  const { q, data, keptAt } = useKeptHome(useUser().id);
  const cause = useOffline() ? 'بدون اینترنت' : 'سرور هنوز پاسخ نداده است';
  if (!data && q.isPending)
    return (
      <Card>
        <Loading />
      </Card>
    );
  const at = keptAt !== null && localStamp(keptAt);
  return (
    <Card>
      <CardHeader title="انتخاب سریع مشتری" />
      {at && (
        <T v="small" muted>
          {`${cause}؛ فهرست‌ها از ${ago(at, today)} ${hm(at)}`}
        </T>
      )}
      {data ? (
        <Lists home={data} answeredAt={keptAt ?? q.answeredAt} dispatch={dispatch} />
      ) : (
        <ErrorView error={q.error} retry={q.refetch} />
      )}
    </Card>
  );
}

interface ListsProps extends Pick<VisitFormHandle, 'dispatch'> {
  home: RepHomeData;
  answeredAt: number | undefined;
}

function Lists({ home, answeredAt, dispatch }: ListsProps) {
  const [chosen, choose] = useState<QuickList>();
  const today = useToday();
  const isOld = answeredAt !== undefined && isoDay(answeredAt) !== today;
  const tabs = quickTabs(home, today, useMadeVisits(answeredAt), isOld);
  const tab = tabs.find(({ id }) => id === chosen) ?? tabs.find(({ rows }) => rows.length > 0) ?? tabs[0];
  if (!tab) return null;
  const rows = tab.rows.slice(0, MOST);
  return (
    <>
      <Segmented
        value={tab.id}
        options={tabs.map(({ id, label, n }) => ({ id, label, n: n || null }))}
        onChange={choose}
      />
      {rows.length === 0 && <Empty icon="check-all" text={tab.none} />}
      {/* the server's answer may put another customer under the thumb */}
      <SteadyCards list={chosen ?? ''} keys={rows.map(({ key }) => key)}>
        <Steady>
          {rows.map(({ key, title, meta, time, customer }, at) => (
            <ListRow
              key={`${tab.id} ${key}`}
              title={title}
              meta={fa(meta)}
              start={time && <T bold>{time}</T>}
              last={at === rows.length - 1}
              onPress={() => dispatch({ type: 'customer', customer })}
            />
          ))}
        </Steady>
      </SteadyCards>
      {rows.length > 0 && tab.n > rows.length && (
        <T v="small" muted>
          {`${fa(rows.length)} مورد از ${fa(tab.n)}؛ بقیه را با جستجوی مشتری پیدا کنید.`}
        </T>
      )}
    </>
  );
}

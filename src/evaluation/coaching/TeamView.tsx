import { useState } from 'react';
import { Segmented, Select } from '@/core/controls';
import { jdate } from '@/core/format';
import { Card, CardHeader, Columns, Screen } from '@/core/layout';
import { shownData, useApi } from '@/core/reads';
import { Banner, Empty, QueryView, Stale } from '@/core/status';
import { T } from '@/core/text';
import { peopleOptions } from '@/services/selects';
import { useUser } from '@/services/session';
import { DimBars } from '../scores';
import { CoachingAiCard } from './ai/CoachingAiCard';
import type { CoachingView } from './CoachingView';
import { Joined } from './doubles/Joined';
import { Waiting } from './doubles/Waiting';
import { DimSorted } from './evaluations/DimSorted';
import { EvalItem } from './evaluations/EvalItem';
import { OwnCard } from './evaluations/OwnCard';
import { byDimension, dimRows, usable } from './figures/figures';
import { Numbers } from './figures/Numbers';
import { Weakest } from './figures/Weakest';
import { EvaluatorsCard } from './team/EvaluatorsCard';
import { RepsCard } from './team/RepsCard';
import { type SentCoachingData, wholeCoaching } from './wholeCoaching';

interface TeamViewProps extends CoachingView {
  /** Id of the rep that was asked for. */
  asked: string | undefined;
  /** Null for the whole team. */
  choose: (rep: string | null) => void;
}

/** What evaluations say to those who lead reps: of the whole team, or of one rep beside it. */
export function TeamView({ read, data, dim, setDim, asked, choose }: TeamViewProps) {
  const isRep = useUser().role === 'rep';
  const [tab, setTab] = useState<'all' | 'given'>('all');
  const chosen = data.rep == null ? null : String(data.rep);
  const isShown = shownData(read) !== undefined;
  const isOutside = !!asked && !chosen && isShown && !read.isPrevious;
  const whole = useApi<SentCoachingData>(asked && chosen ? '/coaching' : null).data;

  const team = chosen && whole?.scope === 'team' ? wholeCoaching(whole) : undefined;
  const company = usable(data.company);
  const { stats, given, evaluations, reps = [], evaluators = [] } = data;
  const byRep = (chosen ? team?.by_rep : data.by_rep) ?? [];
  const name = reps.find(({ id }) => String(id) === chosen)?.name ?? 'مدرپ';
  const who = chosen ? name : 'تیم';
  const listed = tab === 'all' ? byDimension(evaluations, dim) : given;
  const rows = isShown ? listed : [];
  const repsCard = byRep.length > 0 && <RepsCard rows={byRep} chosen={chosen} choose={choose} />;

  return (
    <Screen
      refreshing={read.isRefetching}
      onRefresh={read.refetch}
      list={{
        card: true,
        rows,
        rowKey: ({ id }) => String(id),
        row: (row, at) => (
          <Stale on={read.isPrevious}>
            <EvalItem
              row={row}
              mode={tab === 'all' ? 'both' : 'rep'}
              dim={tab === 'all' ? dim : null}
              last={at === rows.length - 1}
            />
          </Stale>
        ),
      }}
    >
      <QueryView
        q={read}
        controls={() => (
          <>
            {isOutside && (
              <Banner tone="amber" icon="account-alert-outline">
                این مدرپ در محدوده شما نیست؛ ارزیابی‌های همه تیم نشان داده می‌شود.
              </Banner>
            )}
            {reps.length > 1 && (
              <Select
                label="مدرپ"
                allowEmpty="همه تیم"
                placeholder="همه تیم"
                value={read.isPrevious ? asked || null : chosen}
                chosen="یک مدرپ"
                options={peopleOptions(reps)}
                onChange={choose}
              />
            )}
          </>
        )}
      >
        {() => (
          <>
            <Waiting rows={data.waiting} />
            <Joined rows={data.joined} />
            <OwnCard own={data.own} company={company} />
            <Card>
              <CardHeader title={`امتیاز ${who}`} />
              <T v="small" muted>{`ارزیابی‌های نهایی ۹۰ روز اخیر (از ${jdate(data.since, true)})`}</T>
              {stats?.n ? (
                <Numbers stats={stats} who={who} company={company} reps={chosen ? undefined : byRep} />
              ) : (
                <Empty icon="account-star-outline" text="در ۹۰ روز اخیر ارزیابی نهایی‌ای ثبت نشده است." />
              )}
            </Card>
            {!chosen && !isRep && <CoachingAiCard />}
            {stats?.n ? (
              <Columns>
                <Card>
                  <CardHeader title="امتیاز به تفکیک بعد (از ۱۰۰)" />
                  <T v="small" muted>
                    هر بعد را بزنید تا ارزیابی‌های زیر به ترتیب امتیاز آن بیایند.
                  </T>
                  <DimBars
                    rows={dimRows(stats, chosen ? team?.stats : company)}
                    refLabel={chosen ? 'میانگین تیم' : 'میانگین شرکت'}
                    selected={dim}
                    onPress={({ key }) => {
                      setDim(key === dim ? null : key);
                      setTab('all');
                    }}
                  />
                  <Weakest stats={stats} who={who} />
                </Card>
                {repsCard}
                {evaluators.length > 0 && <EvaluatorsCard rows={evaluators} />}
              </Columns>
            ) : (
              chosen && repsCard
            )}
            <Segmented
              value={tab}
              onChange={setTab}
              options={[
                { id: 'all', label: `ارزیابی‌های ${who}`, n: evaluations.length },
                { id: 'given', label: 'ثبت‌شده توسط من', n: given.length },
              ]}
            />
            {tab === 'all' && <DimSorted dim={dim} clear={() => setDim(null)} />}
            {rows.length === 0 && (
              <Card>
                <Empty
                  icon="account-star-outline"
                  text={
                    tab === 'all' ? 'ارزیابی‌ای ثبت نشده است.' : 'شما هنوز دابل ویزیتی را ارزیابی نکرده‌اید.'
                  }
                />
              </Card>
            )}
          </>
        )}
      </QueryView>
    </Screen>
  );
}

import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { api } from '@/core/client';
import { Button } from '@/core/controls';
import { type DoneReply, useFailToast } from '@/core/done';
import { FoldCard } from '@/core/folding';
import { isoDay } from '@/core/format';
import { Card, Row, Screen } from '@/core/layout';
import { useConfirm } from '@/core/prompts';
import { useAction, useApi } from '@/core/reads';
import { Empty, QueryView } from '@/core/status';
import { T } from '@/core/text';
import { useToast } from '@/core/toast';
import type { GradingRound, GradingRounds } from './GradingRound';
import { NewRoundSheet } from './NewRoundSheet';
import { OpenRound } from './OpenRound';
import { PastRound } from './PastRound';
import { ROUND_PATHS } from './paths';
import { isDeleted } from './roundRules';
import { type SentGradingRounds, wholeRounds } from './wholeRounds';

/** The rounds in which reps grade their doctors. */
export function GradingRoundsScreen() {
  const read = useApi<SentGradingRounds>('/admin/grading');
  return (
    <Screen refreshing={read.isRefetching} onRefresh={read.refetch}>
      <QueryView q={read}>{(data) => <Rounds data={wholeRounds(data)} />}</QueryView>
    </Screen>
  );
}

function Rounds({ data: { rounds, can_edit, lines, every_line } }: { data: GradingRounds }) {
  const [isNew, setNew] = useState(false);
  const end = useEnding();
  const of = (state: GradingRound['state']) => rounds.filter((one) => one.state === state);
  const open = of('open');
  const list = (some: GradingRound[], canEdit: boolean) => (
    <View>
      {some.map((r, at) => (
        <PastRound
          key={r.id}
          r={r}
          last={at === some.length - 1}
          canEdit={canEdit}
          busy={end.isEnding(r)}
          onDelete={() => end.ask(r)}
        />
      ))}
    </View>
  );
  const [planned, closed] = [of('planned'), of('closed')];
  return (
    <>
      <Row wrap>
        <T v="small" muted style={styles.intro}>
          در دوره باز، گرید و KOL پزشکان هدف همان لحظه ثبت می‌شود؛ بیرون از دوره، تغییر گرید درخواستی برای مدیر
          است.
        </T>
        {can_edit && <Button kind="primary" icon="plus" title="دوره جدید" onPress={() => setNew(true)} />}
      </Row>
      {open.length > 0 ? (
        open.map((r) => (
          <OpenRound key={r.id} r={r} canEdit={can_edit} busy={end.isEnding(r)} onClose={() => end.ask(r)} />
        ))
      ) : (
        <Card>
          <Empty icon="star-check-outline" text="دوره گریدینگ بازی نیست." />
        </Card>
      )}
      {planned.length > 0 && (
        <FoldCard title="دوره‌های برنامه‌ریزی‌شده" n={planned.length} open>
          {list(planned, can_edit)}
        </FoldCard>
      )}
      {closed.length > 0 && (
        <FoldCard title="دوره‌های بسته‌شده" n={closed.length}>
          {list(closed, false)}
        </FoldCard>
      )}
      <NewRoundSheet
        open={isNew}
        onClose={() => setNew(false)}
        lines={lines}
        everyLine={every_line ?? true}
      />
    </>
  );
}

/** Closes a round, or deletes one that hasn't really begun. */
function useEnding() {
  const toast = useToast();
  const onError = useFailToast();
  const confirm = useConfirm();
  const end = useAction(
    ({ id }: GradingRound) => api.post<DoneReply>(`/admin/grading/rounds/${id}/close`, {}),
    {
      invalidate: ROUND_PATHS,
      untilRead: true,
      onSuccess: ({ message }) => toast(message),
    },
  );
  return {
    isEnding: ({ id }: GradingRound) => end.pending.some((one) => one.id === id),
    ask: async (round: GradingRound) => {
      const [title, what] = isDeleted(round, isoDay())
        ? ['حذف دوره', `دوره «${round.title}» هنوز شروع نشده است (یا از امروز شروع شده) و حذف می‌شود.`]
        : [
            'بستن دوره',
            `دوره «${round.title}» از امروز بسته می‌شود. گرید‌های ثبت‌شده می‌ماند؛ پس از آن تغییر گرید به‌صورت درخواست برای مدیر می‌رود.`,
          ];
      if (await confirm(title, what, title)) end.mutate(round, { onError });
    },
  };
}

const styles = StyleSheet.create({ intro: { flexGrow: 1, flexShrink: 1, flexBasis: 200 } });

import { View } from 'react-native';
import { hm, jdate, num } from '@/core/format';
import { Card, CardHeader, Columns, Row } from '@/core/layout';
import { Badge, Banner } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { CapacityCard, GradeCountsCard, PeriodHead, ProgressCard } from '@/periods/cards';
import type { PeriodSelection } from '@/periods/model';
import { ItemOver, useNoted } from '@/records/decisions';
import { PlanningDecide } from '../PlanningDecide';
import type { WaitingSelection } from '../PlanningQueue';
import { ChosenDoctors } from './ChosenDoctors';
import { Comparison } from './Comparison';
import { selectionAsSeen } from './selectionAsSeen';

interface ReviewProps {
  d: PeriodSelection;
  sid: number;
  /** What the approvals queue says of it. */
  pending?: WaitingSelection;
  onDecided: () => void;
}

export function Review({ d, sid, pending, onDecided }: ReviewProps) {
  const { state, capacity, counts } = d;
  const isWaiting = state.status === 'submitted';
  // a colleague may decide while a note is typed
  const key = `selection ${sid}`;
  const isNoted = useNoted([key]).includes(key);
  return (
    <>
      <PeriodHead p={d.period} state={state}>
        <Who d={d} isLate={!!pending?.late} />
        {!!state.note && (
          <Banner tone={state.status === 'returned' ? 'red' : 'blue'} icon="comment-text-outline">
            {`توضیح مدیر: ${state.note}`}
          </Banner>
        )}
      </PeriodHead>
      {(isWaiting || isNoted) && (
        <Card tone="warn">
          <CardHeader title="بررسی و تصمیم" />
          {isWaiting && (
            <T v="small" muted>
              با تأیید، این پزشکان لیست هدف مدرپ می‌شوند و برنامه‌ریزی و پوشش او با آن سنجیده می‌شود. با برگشت،
              مدرپ انتخاب را اصلاح و دوباره ارسال می‌کند.
            </T>
          )}
          <ItemOver value={!isWaiting}>
            <PlanningDecide
              key={sid}
              kind="selection"
              id={sid}
              look={() => selectionAsSeen(sid, d)}
              warn={capacity.over ? overText(capacity) : undefined}
              onDone={onDecided}
            />
          </ItemOver>
        </Card>
      )}
      {state.status === 'draft' && (
        <Banner icon="information-outline">مدرپ هنوز این انتخاب را برای تأیید نفرستاده است.</Banner>
      )}
      <Columns min={300}>
        <GradeCountsCard counts={counts} period={d.period} grades={d.grades} />
        <View style={{ gap: space.s4 }}>
          <CapacityCard cap={capacity} who="مدرپ" forManager />
          <Comparison d={d} pending={pending} />
        </View>
      </Columns>
      {d.progress.need > 0 && <ProgressCard pr={d.progress} title="پیشرفت مدرپ در دوره" />}
      <ChosenDoctors d={d} />
      {d.doctors.length > 0 && (
        <T v="small" muted center>{`${num(counts.n)} پزشک | ${num(counts.need)} ویزیت لازم`}</T>
      )}
    </>
  );
}

const overText = ({ left, room }: PeriodSelection['capacity']) =>
  `این انتخاب ${num(left)} ویزیت دیگر لازم دارد و ظرفیت روز‌های مانده مدرپ ${num(room)} ویزیت است (${num(left - room)} بیش از ظرفیت). با تأیید، همین لیست هدف او می‌شود.`;

function Who({ d, isLate }: { d: PeriodSelection; isLate: boolean }) {
  const { rep, state, decider } = d;
  const { submitted_at: sent, decided_at: decided } = state;
  const word = state.status === 'approved' ? 'تأیید' : 'برگشت';
  return (
    <>
      {rep && (
        <Row texts>
          <T bold>{rep.name}</T>
          {!!rep.area && (
            <T v="small" muted>
              {rep.area}
            </T>
          )}
        </Row>
      )}
      {!!sent && (
        <Row wrap>
          <T v="small" muted>{`ارسال ${jdate(sent)} ${hm(sent)}`}</T>
          {isLate && <Badge tone="amber" label="با تأخیر" />}
        </Row>
      )}
      {state.status !== 'submitted' && decider && (
        <T v="small" muted>
          {`${word} توسط ${d.self_decided ? 'خود' : decider.name}${decided ? ` | ${jdate(decided)}` : ''}`}
        </T>
      )}
    </>
  );
}

import { useLocalSearchParams } from 'expo-router';
import { View } from 'react-native';
import { path } from '@/core/client';
import { Row, Screen } from '@/core/layout';
import { DROPS_CHANGES, useLeaveGuard } from '@/core/navigation';
import { type TellTyped, useStayingRead, useTellTyped, useTyped } from '@/core/newest';
import { rows, useApi } from '@/core/reads';
import { Badge, Banner, errorText, QueryView } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { CapacityCard } from './CapacityCard';
import { ProductsCard, RepsCard } from './cards';
import type { LineData, LineVisits } from './LineData';
import { LineVisitsCard } from './LineVisitsCard';
import { capacityText, isSameNumber, visitTexts } from './lineNumbers';
import { Unsaved } from './Unsaved';
import { useLineSave } from './useLineSave';

/** One product line, for those who lead it. */
export function LineScreen() {
  const { id } = useLocalSearchParams<{ id?: string }>();
  const newest = useApi<LineData>(id ? path('admin', 'lines', id) : null);
  const [read, onTyped, isOver] = useStayingRead(newest, withoutRights);
  return (
    <Screen refreshing={read.isRefetching} onRefresh={read.refetch}>
      <QueryView q={read}>
        {(data) => data.line && <Line data={data} isOver={isOver} onTyped={onTyped} />}
      </QueryView>
    </Screen>
  );
}

const withoutRights = (data: LineData): LineData => ({
  ...data,
  visits: data.visits && { ...data.visits, can_edit: false, can_lock: false },
});

const NO_VISITS: LineVisits = { grades: [] };

interface LineProps {
  data: LineData;
  /** The line is the viewer's no more. */
  isOver: boolean;
  onTyped: TellTyped;
}

function Line({ data, isOver, onTyped }: LineProps) {
  const { line } = data;
  const visits = data.visits && { ...data.visits, grades: rows(data.visits.grades) };
  const capacity = useTyped(capacityText(data), isSameNumber);
  const grades = useTyped(visitTexts(visits ?? NO_VISITS), isSameNumber);
  const saveCapacity = useLineSave(line.id, ['/admin/reps', '/admin/home', '/admin/org']);
  const saveVisits = useLineSave(line.id, [
    '/admin/grade-rules',
    '/admin/periods',
    '/period',
    '/rep/home',
    '/calendar',
  ]);
  const isTyped = capacity.isChanged || grades.isChanged;
  useTellTyped(isTyped, onTyped);
  const forget = () => {
    capacity.forget();
    grades.forget();
  };
  useLeaveGuard(isTyped, DROPS_CHANGES, {
    saving: saveCapacity.isPending || saveVisits.isPending,
  });

  return (
    <>
      <Head data={data} />
      {isOver && <Unsaved why="این لاین دیگر به شما سپرده نیست." onDrop={forget} />}
      <CapacityCard
        data={data}
        isOver={isOver}
        typed={capacity}
        busy={saveCapacity.isPending}
        send={saveCapacity.send}
      />
      {visits && (
        <LineVisitsCard
          data={data}
          visits={visits}
          isOver={isOver}
          typed={grades}
          busy={saveVisits.isPending}
          send={saveVisits.send}
        />
      )}
      <ProductsCard data={data} />
      <RepsCard data={data} />
      {saveCapacity.isError && (
        <Banner tone="red" icon="alert-circle-outline">
          {errorText(saveCapacity.error)}
        </Banner>
      )}
    </>
  );
}

function Head({ data: { line, managers } }: { data: LineData }) {
  const held = rows(managers);
  return (
    <View style={{ gap: space.s2 }}>
      <T v="h1" role="heading" ltr>
        {line.name}
      </T>
      <Row wrap gap={space.s1}>
        {line.unit ? <Badge tone="teal" label={`واحد ${line.unit}`} /> : <Badge label="بدون واحد" />}
        {held.length === 0 && <Badge tone="amber" label="بدون مدیر" />}
        {held.map(({ id, name }) => (
          <Badge key={id} tone="blue" label={`مدیر: ${name}`} />
        ))}
        {!line.active && <Badge label="غیرفعال" />}
      </Row>
    </View>
  );
}

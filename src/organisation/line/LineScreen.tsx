import { useLocalSearchParams } from 'expo-router';
import { View } from 'react-native';
import { path } from '@/core/client';
import { Row, Screen } from '@/core/layout';
import { useLeaveGuard } from '@/core/navigation';
import { useTyped } from '@/core/newest';
import { rows, useApi, useRefetchOnFocus } from '@/core/reads';
import { Badge, Banner, errorText, QueryView } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { DROPS_CHANGES } from '@/customers/dropsChanges';
import { CapacityCard } from './CapacityCard';
import { ProductsCard, RepsCard } from './cards';
import type { LineData, LineVisits } from './LineData';
import { LineVisitsCard } from './LineVisitsCard';
import { capacityText, isSameNumber, visitTexts } from './lineNumbers';
import { useLineSave } from './useLineSave';

/** One product line, for those who lead it. */
export function LineScreen() {
  const { id } = useLocalSearchParams<{ id?: string }>();
  const read = useApi<LineData>(id ? path('admin', 'lines', id) : null);
  // its products and reps are set on other pages
  useRefetchOnFocus(read.refetch);
  return (
    <Screen refreshing={read.isRefetching} onRefresh={read.refetch}>
      <QueryView q={read}>{(data) => data.line && <Line data={data} />}</QueryView>
    </Screen>
  );
}

const NO_VISITS: LineVisits = { grades: [] };

function Line({ data }: { data: LineData }) {
  const { line } = data;
  const visits = data.visits && { ...data.visits, grades: rows(data.visits.grades) };
  const capacity = useTyped(capacityText(data), isSameNumber);
  const grades = useTyped(visitTexts(visits ?? NO_VISITS), isSameNumber);
  const saveCapacity = useLineSave(line.id, ['/admin/reps', '/admin/home', '/admin/org']);
  const saveVisits = useLineSave(line.id, [
    ...['/admin/grade-rules', '/admin/periods', '/period', '/rep/home', '/calendar'],
  ]);
  useLeaveGuard(capacity.isChanged || grades.isChanged, DROPS_CHANGES, {
    saving: saveCapacity.isPending || saveVisits.isPending,
  });

  return (
    <>
      <Head data={data} />
      <CapacityCard data={data} typed={capacity} busy={saveCapacity.isPending} send={saveCapacity.send} />
      {visits && (
        <LineVisitsCard
          data={data}
          visits={visits}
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

import { StyleSheet, View } from 'react-native';
import { Card, CardHeader, type ScreenList } from '@/core/layout';
import { Empty } from '@/core/status';
import { space } from '@/core/theme';
import type { Customer, CustomerVisit } from '@/customers/Customer';
import { FollowupRow } from '@/customers/followups';
import { MiRow } from './MiRow';
import { VisitRow } from './VisitRow';

const VISITS = 'سابقه ویزیت';

/** All visits, for the list of the screen: a doctor may have been visited for years. */
export const visitList = (visits: Customer['visits']): ScreenList<CustomerVisit> => ({
  card: true,
  rows: visits,
  rowKey: ({ id }) => String(id),
  row: (visit, at) => (
    <>
      {at === 0 && (
        <View style={styles.head}>
          <CardHeader title={VISITS} n={visits.length} />
        </View>
      )}
      <VisitRow long v={visit} last={at === visits.length - 1} />
    </>
  ),
});

export const NoVisits = () => (
  <Card>
    <CardHeader title={VISITS} n={0} />
    <Empty text="ویزیتی ثبت نشده است." />
  </Card>
);

/** What the visits brought. */
export function Outcomes({ d: { mi, fus } }: { d: Customer }) {
  return (
    <>
      <Card>
        <CardHeader title="اطلاعات بازار (MI)" />
        {mi.length === 0 && <Empty text="موردی ثبت نشده است." />}
        {mi.map((piece, at) => (
          <MiRow key={piece.id} date m={piece} last={at === mi.length - 1} />
        ))}
      </Card>
      {fus.length > 0 && (
        <Card>
          <CardHeader title="همه پیگیری‌ها" n={fus.length} />
          {fus.map((task, at) => (
            <FollowupRow key={task.id} f={task} showCustomer={false} last={at === fus.length - 1} />
          ))}
        </Card>
      )}
    </>
  );
}

// as in any other card
const styles = StyleSheet.create({ head: { paddingTop: space.s4 - space.s2, paddingBottom: space.s1 } });

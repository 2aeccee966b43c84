import { useLocalSearchParams, useNavigation } from 'expo-router';
import { Screen } from '@/core/layout';
import { useApi } from '@/core/reads';
import { Empty, QueryView } from '@/core/status';
import { type SentPeriodSelection, wholeSelection } from '@/periods/selection';
import type { PlanningQueue } from '../PlanningQueue';
import { Review } from './Review';

/** A manager looks at what a rep has chosen for a period, and decides about it. */
export function SelectionScreen() {
  const { sid } = useLocalSearchParams<{ sid: string }>();
  const id = Number(sid);
  const isNumber = Number.isFinite(id) && id > 0;
  const read = useApi<SentPeriodSelection>(isNumber ? `/admin/selections/${id}` : null);
  const { data: queue } = useApi<PlanningQueue>(isNumber ? '/admin/approvals' : null);
  const navigation = useNavigation();
  const goBack = () => {
    if (navigation.isFocused() && navigation.canGoBack()) navigation.goBack();
  };
  if (!isNumber)
    return (
      <Screen>
        <Empty text="پیدا نشد." />
      </Screen>
    );
  return (
    <Screen refreshing={read.isRefetching} onRefresh={read.refetch}>
      <QueryView q={read}>
        {(d) => (
          <Review
            d={wholeSelection(d)}
            sid={id}
            pending={queue?.selections?.find((one) => String(one.id) === String(id))}
            onDecided={goBack}
          />
        )}
      </QueryView>
    </Screen>
  );
}

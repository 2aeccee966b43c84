import { Screen } from '@/core/layout';
import { Empty } from '@/core/status';

/** Stands at every address whose screen is still to come. */
export function NotBuiltYet() {
  return (
    <Screen>
      <Empty icon="hammer-wrench" text="این صفحه هنوز ساخته نشده است." />
    </Screen>
  );
}

import { useEffect, useState } from 'react';
import { AppState, StyleSheet, View } from 'react-native';
import { Button, Toggle } from '@/core/controls';
import { WEEK_FA, WORKDAYS } from '@/core/format';
import { Card } from '@/core/layout';
import { Banner } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { openAppSettings } from '@/platform/open';
import { cancel, permitted, supported } from './notifications';
import { setRemindersOn, useRemindersOn } from './preference';
import { remind } from './remind';

const DAYS = WORKDAYS.map((place) => WEEK_FA[place]);
const HINT = `${DAYS[0]} تا ${DAYS.at(-1)}، ساعت ۸:۳۰ «برنامه امروز» و ساعت ۱۹ «پایان روز»؛ روی همین گوشی`;
const REFUSED =
  'اجازه نمایش اعلان به زلوان داده نشده است؛ برای دریافت یادآوری‌ها آن را در تنظیمات گوشی روشن کنید.';

export function RemindersCard() {
  const on = useRemindersOn();
  /** Null until the phone has answered. */
  const [allowed, setAllowed] = useState<boolean | null>(null);

  useEffect(() => {
    void permitted(false).then(setAllowed);
    // the user may come back from the phone's settings, where notifications were allowed
    const listener = AppState.addEventListener('change', (state) => {
      if (state === 'active') void remind(false).then(setAllowed);
    });
    return () => listener.remove();
  }, []);

  const change = (next: boolean) => {
    setRemindersOn(next);
    if (next) void remind(true).then(setAllowed);
    else void cancel();
  };

  if (!supported) return null;
  return (
    <Card>
      <Toggle label="یادآوری‌ها" value={on} onChange={change} hint={HINT} />
      {on && allowed === false && (
        <Banner tone="amber" icon="bell-off-outline">
          <View style={styles.refused}>
            <T>{REFUSED}</T>
            <Button
              small
              title="تنظیمات گوشی"
              icon="cog-outline"
              onPress={() => void openAppSettings().catch(() => {})}
            />
          </View>
        </Banner>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  refused: { flex: 1, gap: space.s2, alignItems: 'flex-start' },
});

import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { GEO_MESSAGE, type LocationProblem } from '@/core/location';
import { type IconName, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { CheckinWatch } from '../controller/VisitFormHandle';

const PROBLEMS: Record<LocationProblem, { text: string; button: string; icon: IconName }> = {
  denied: { text: 'اجازه دسترسی به موقعیت داده نشده است', button: 'اجازه دادن', icon: 'crosshairs-gps' },
  blocked: {
    text: 'اجازه موقعیت در تنظیمات برنامه بسته است',
    button: 'باز کردن تنظیمات',
    icon: 'cog-outline',
  },
  coarse: { text: 'فقط موقعیت تقریبی مجاز است', button: 'موقعیت دقیق', icon: 'crosshairs-gps' },
  off: { text: 'موقعیت مکانی (GPS) گوشی خاموش است', button: 'روشن کردن موقعیت', icon: 'crosshairs-gps' },
};

const OUTCOME = 'ویزیت برای تأیید مدیر ارسال می‌شود و هنگام ثبت علت را می‌پرسیم.';

interface GeoProblemProps {
  problem: LocationProblem;
  checkin: CheckinWatch;
  /** On one line, as the closed card has room for. */
  short?: boolean;
}

/** Why there is no position, and the way to mend it. */
export function GeoProblem({ problem, checkin: { busy, refresh }, short }: GeoProblemProps) {
  const { c } = useTheme();
  const { text, button, icon } = PROBLEMS[problem];
  const message = GEO_MESSAGE[problem].replace(/\.\s*$/, '');
  return (
    <View style={short ? styles.row : styles.column}>
      <T v="small" color={c.amber} style={short && styles.text}>
        {short ? `📍 ${text}؛ بدون موقعیت، ${OUTCOME}` : `📍 موقعیت در دسترس نیست: ${message}؛ ${OUTCOME}`}
      </T>
      <Button small icon={icon} title={button} busy={busy} onPress={refresh} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s2 },
  column: { alignItems: 'flex-start', gap: space.s2 },
  text: { flex: 1 },
});

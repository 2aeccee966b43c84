import { StyleSheet, View } from 'react-native';
import { useToday } from '@/core/clock';
import { Button } from '@/core/controls';
import { ago, fa, hm, localStamp } from '@/core/format';
import { Banner } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { type Part, shows } from '../controller/part';
import { useDropVisit } from './useDropVisit';
import { visitName } from './visitName';

export const RESTORED = shows(['customer', 'offline'], ['restored', 'data', 'held', 'latest', 'startOver']);

/** Says where the visit on the form comes from, when the rep hasn't just begun it. */
export function Restored({ f }: { f: Part<typeof RESTORED> }) {
  const today = useToday();
  const dropVisit = useDropVisit(f);
  const { restored, held, s } = f;
  if (!restored) return null;
  const { error, lost } = restored;
  const recordedAt = s.offline?.recordedAt;
  const isOld = error !== undefined || recordedAt !== undefined;
  const at = localStamp(restored.at);
  const name = visitName(f).trim();
  return (
    <Banner
      tone={error !== undefined ? 'red' : isOld ? 'amber' : 'blue'}
      icon={error !== undefined ? 'alert-circle-outline' : isOld ? 'tray-full' : 'history'}
    >
      <View style={styles.content}>
        {error !== undefined && <T>{`سرور این ویزیت را نپذیرفت: ${error}`}</T>}
        {recordedAt && (
          <T v="small">
            {`ثبت روی گوشی: ${ago(recordedAt, today)} ساعت ${hm(recordedAt)}؛ با همین زمان و موقعیت فرستاده می‌شود. پس از اصلاح، دوباره «ثبت ویزیت» را بزنید.`}
          </T>
        )}
        {!isOld && <T>{`فرم نیمه‌کاره ${name && `${name} `}(${ago(at, today)} ${hm(at)}) بازیابی شد.`}</T>}
        {lost > 0 && (
          <T v={isOld ? 'small' : 'body'}>
            {`${fa(lost)} فایل در حال بارگذاری بود و از دست رفت؛ آن را دوباره انتخاب کنید.`}
          </T>
        )}
        {!isOld && (
          <View style={styles.start}>
            <Button small title="شروع ویزیت تازه" disabled={held} onPress={dropVisit} />
          </View>
        )}
      </View>
    </Banner>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, gap: space.s2 },
  start: { alignSelf: 'flex-start' },
});

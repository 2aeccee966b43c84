import { View } from 'react-native';
import { TextLink } from '@/core/controls';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { FilterKey } from '../context';

const FILTER_FA: Record<FilterKey, string> = {
  line: 'لاین',
  manager: 'تیم',
  province: 'استان',
  rep: 'فیلتر مدرپ',
  product: 'فیلتر محصول',
  ctype: 'فیلتر نوع مشتری',
  specialty: 'فیلتر تخصص',
  grade: 'فیلتر گرید',
};

/** Says which of the chosen filters the figures below don't go by. */
export function Ignored({ keys, clear }: { keys: readonly FilterKey[]; clear: () => void }) {
  const { c } = useTheme();
  const names = keys.map((key) => FILTER_FA[key]).join('، ');
  return (
    <View>
      <T v="small" color={c.amber}>
        {`${names} در این نما اعمال ${keys.length > 1 ? 'نمی‌شوند' : 'نمی‌شود'}: این نما کل شرکت را به تفکیک لاین و استان نشان می‌دهد؛ برای یک مدرپ «عملکرد مدرپ» را باز کنید.`}
      </T>
      <TextLink label="حذف" onPress={clear} />
    </View>
  );
}

import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { Banner } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { useForm } from '../controller/FormContext';
import { visitName } from './visitName';

interface LinkedElsewhereProps {
  keep: () => void;
  drop: () => void;
}

/** Another screen wants a new visit, and the one on the form isn't saved. */
export function LinkedElsewhere({ keep, drop }: LinkedElsewhereProps) {
  const f = useForm();
  return (
    <Banner tone="amber" icon="alert-outline">
      <View style={styles.content}>
        <T>{`ویزیت${visitName(f)} هنوز ثبت نشده است و گزارش و پیوست‌های آن روی فرم است.`}</T>
        <Button kind="primary" title="ادامه همین ویزیت" onPress={keep} />
        <Button title="رها کردن و ویزیت تازه" disabled={f.held} onPress={drop} />
      </View>
    </Banner>
  );
}

const styles = StyleSheet.create({ content: { flex: 1, gap: space.s2 } });

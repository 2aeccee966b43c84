import { useNavigation } from 'expo-router';
import { StyleSheet } from 'react-native';
import { Button, useOneAtATime } from '@/core/controls';
import { Row, Screen } from '@/core/layout';
import { useGoBack } from '@/core/navigation';
import { Empty } from '@/core/status';
import { refetchDefs } from '@/records/definitions';

/** The phone has no forms yet. */
export function NoDefs() {
  const [busy, run] = useOneAtATime();
  return (
    <Screen title="فرم">
      <Empty
        icon="file-question-outline"
        text="فرم‌ها هنوز روی گوشی نیستند؛ با اتصال به اینترنت گرفته می‌شوند."
        action={<Button title="تلاش دوباره" busy={busy} onPress={() => run(refetchDefs)} />}
      />
    </Screen>
  );
}

interface GoneProps {
  text: string;
  /** Newer forms may have it. */
  retry?: boolean;
}

/** The form that the address asks for isn't there. */
export function Gone({ text, retry }: GoneProps) {
  const canGoBack = useNavigation().canGoBack();
  const goBack = useGoBack();
  return (
    <Screen title="فرم">
      <Empty
        icon="file-cancel-outline"
        text={text}
        action={
          <Row wrap style={styles.buttons}>
            {canGoBack && <Button title="بازگشت" onPress={goBack} />}
            {retry && <Button title="به‌روزرسانی فرم‌ها" onPress={() => void refetchDefs()} />}
          </Row>
        }
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ buttons: { justifyContent: 'center' } });

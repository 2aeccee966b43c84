import { StyleSheet, View } from 'react-native';
import { Toggle } from '@/core/controls';
import { Bullets } from '@/core/data';
import { Banner } from '@/core/status';
import { space } from '@/core/theme';
import { HeadLine } from './HeadLine';
import type { ReviewHandle } from './ReviewHandle';

interface MedicalProps extends Pick<ReviewHandle, 'dispatch'> {
  questions: readonly string[];
  isRequested: boolean;
}

/** Questions that the medical unit alone may answer. */
export function Medical({ questions, isRequested, dispatch }: MedicalProps) {
  if (!questions.length) return null;
  return (
    <Banner tone="amber" icon="stethoscope">
      <View style={styles.body}>
        <HeadLine title="پرسش علمی پزشک" note="(پاسخ باید از واحد پزشکی گرفته شود)" />
        <Bullets items={questions} />
        <Toggle
          label="ثبت Medical request با ثبت ویزیت"
          value={isRequested}
          onChange={(requestMedical) => dispatch({ type: 'set', patch: { requestMedical } })}
        />
      </View>
    </Banner>
  );
}

const styles = StyleSheet.create({ body: { flex: 1, gap: space.s1 } });

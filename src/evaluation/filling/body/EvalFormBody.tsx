import { StyleSheet, View } from 'react-native';
import { Button, Field } from '@/core/controls';
import { useSteps } from '@/core/data';
import { Card, Row } from '@/core/layout';
import { OverNotice } from '@/core/newest';
import { Stale } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { EvalFields } from '../EvalFormHandle';
import { RejectDouble } from '../RejectDouble';
import { AgreedAction } from './AgreedAction';
import { DimSection } from './DimSection';

/** The company's form, as the companion of a double visit fills it in. */
export function EvalFormBody({ f }: { f: EvalFields }) {
  const { c } = useTheme();
  const { form, a, score, showMissing, patch, setScore, setNote, setOpen, reject } = f;
  const drawn = useSteps(form?.spec.dims.length ?? 0, 2);
  if (!form || !score) return null;
  return (
    <Stale on={f.save === 'final'}>
      <Card>
        <View>
          <Row>
            <Icon name="clipboard-edit-outline" color={c.blue} />
            <T v="title" role="heading" style={styles.title}>
              ارزیابی دابل ویزیت
            </T>
            <Button small kind="ghost" title="بستن" onPress={() => setOpen(false)} />
          </Row>
          <T v="small" muted>
            {f.sub}
          </T>
        </View>
        {f.over && <OverNotice why={f.over} />}
        <T v="small">
          هر معیار را از ۱ (ضعیف) تا ۵ (عالی) امتیاز دهید؛ امتیاز کل و سطح در نوار پایین صفحه حساب می‌شود.
        </T>
        <Field
          label="هدف ویزیت"
          placeholder="مدرپ در این ویزیت چه می‌خواست؟"
          maxLength={300}
          value={a.goal}
          onChangeText={(goal) => patch({ goal })}
        />
        {/* a form of 80 criteria can be begun at once */}
        {form.spec.dims.slice(0, drawn).map((dim) => (
          <DimSection
            key={dim.key}
            dim={dim}
            got={score.got[dim.key] ?? 0}
            scores={a.scores}
            notes={a.notes}
            showMissing={showMissing}
            setScore={setScore}
            setNote={setNote}
          />
        ))}
        <View style={[styles.divider, { backgroundColor: c.line }]} />
        <Field
          multiline
          label="نقاط قوت"
          placeholder="آنچه مدرپ خوب انجام داد"
          maxLength={1500}
          value={a.strengths}
          onChangeText={(strengths) => patch({ strengths })}
        />
        <Field
          multiline
          label="نکات کوچینگ (اقدام اصلاحی)"
          placeholder="یک رفتار مشخص برای بهتر شدن، نه همه ویزیت"
          maxLength={1500}
          value={a.coaching}
          onChangeText={(coaching) => patch({ coaching })}
        />
        <AgreedAction
          agreed={a.agreed}
          due={a.due}
          patch={patch}
          setDueUnread={f.setDueUnread}
          dueFinding={f.dueFinding}
        />
        {reject !== null && <RejectDouble ghost id={reject} onReject={f.onReject} />}
      </Card>
    </Stale>
  );
}

const styles = StyleSheet.create({
  title: { flex: 1 },
  divider: { height: 1, marginVertical: space.s1 },
});

import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { Steady, SteadyCards } from '@/core/press';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { type EditorContext, Note } from '../parts';
import { canSwitch } from '../spec/rights';
import { defOf } from '../spec/settings';
import { STAGE_FA, STAGES } from '../spec/stages';
import { LlmStepEditor, newLlmStep } from './llm';
import { StepCard } from './StepCard';

/** What a record of the type goes through, from the plan to its effects. */
export function StepsSection({ ctx }: { ctx: EditorContext }) {
  const { page, one, spec, ro, level, set } = ctx;
  const { c } = useTheme();
  const steps = spec.steps.map((entry) => ({ entry, def: defOf(page.catalogue, entry.step) }));
  const unknown = steps.filter(({ def }) => !def).map(({ entry }) => entry.step);
  const canAddAi = !ro && !!defOf(page.catalogue, 'llm') && canSwitch('llm', one.switchable, level);
  return (
    <Card>
      <T v="small" muted>
        هر رکورد این نوع به همین ترتیب از این مرحله‌ها می‌گذرد. گام‌ها را خانواده این نوع می‌آورد؛ آنچه در هر گام
        تنظیم‌پذیر است اینجا تغییر می‌کند.
      </T>
      <View>
        {STAGES.map((stage, at) => {
          const own = steps.flatMap(({ entry, def }) => (def?.stage === stage ? [{ entry, def }] : []));
          const isUsed = own.length > 0;
          const offersAi = stage === 'process' && canAddAi;
          return (
            <View key={stage} style={styles.stage}>
              <View style={styles.rail}>
                <View
                  style={[
                    styles.mark,
                    isUsed
                      ? { borderColor: c.blue, backgroundColor: c.blueSoft }
                      : { borderColor: c.line, backgroundColor: c.surface },
                  ]}
                />
                {at < STAGES.length - 1 && <View style={[styles.line, { backgroundColor: c.line }]} />}
              </View>
              <View style={styles.steps}>
                <T v="label" muted={!isUsed}>{`${fa(at + 1)}. ${STAGE_FA[stage]}`}</T>
                {isUsed && (
                  <SteadyCards list="" keys={own.map(({ entry }) => entry.id)}>
                    <Steady gap={space.s2}>
                      {own.map((step) =>
                        step.entry.step === 'llm' ? (
                          <LlmStepEditor key={step.entry.id} ctx={ctx} {...step} />
                        ) : (
                          <StepCard key={step.entry.id} ctx={ctx} {...step} />
                        ),
                      )}
                    </Steady>
                  </SteadyCards>
                )}
                {!isUsed && !offersAi && (
                  <T v="xs" muted>
                    گامی در این مرحله نیست.
                  </T>
                )}
                {offersAi && (
                  <Row>
                    <Button
                      small
                      icon="robot-outline"
                      title="افزودن گام هوش مصنوعی"
                      onPress={() => set((now) => ({ ...now, steps: [...now.steps, newLlmStep(now.steps)] }))}
                    />
                  </Row>
                )}
              </View>
            </View>
          );
        })}
      </View>
      {unknown.length > 0 && (
        <Note
          icon="alert-outline"
          text={`گام ${unknown.join('، ')} در این نسخه برنامه شناخته نیست و همان‌طور می‌ماند.`}
        />
      )}
    </Card>
  );
}

const MARK = 14;

const styles = StyleSheet.create({
  stage: { flexDirection: 'row', gap: space.s3 },
  rail: { width: MARK, alignItems: 'center' },
  mark: { width: MARK, height: MARK, marginTop: 3, borderRadius: MARK / 2, borderWidth: 2 },
  line: { flex: 1, width: 2, marginTop: 2, marginBottom: -1 },
  steps: { flex: 1, gap: space.s2, paddingBottom: space.s4 },
});

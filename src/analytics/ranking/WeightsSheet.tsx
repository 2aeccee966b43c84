import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { api } from '@/core/client';
import { Button, PointsField } from '@/core/controls';
import { useFailToast } from '@/core/done';
import { fa, round2 } from '@/core/format';
import { Row } from '@/core/layout';
import { useCloseGuard } from '@/core/navigation';
import { useNewest } from '@/core/newest';
import { readNewest, useAction } from '@/core/reads';
import { Sheet, useOpening } from '@/core/sheets';
import { errorText, FailureBanner, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { useToast } from '@/core/toast';
import { type BlockEnv, type ScorecardBlock, type SentBiAnswer, wholeAnswer } from '../context';
import { isUnsaved, readWeights, typedWeight, type WeightTexts, weightsText, weightTexts } from './weights';

interface WeightsSheetProps {
  open: boolean;
  onClose: () => void;
  b: ScorecardBlock;
  source: BlockEnv['source'];
}

/** What the ranking of reps goes by. */
export function WeightsSheet(props: WeightsSheetProps) {
  const { count } = useOpening(props.open);
  return count > 0 && <WeightsForm key={count} {...props} />;
}

const DROPS = 'وزن‌هایی که تغییر داده‌اید ذخیره نشده است.';

function WeightsForm({ open, onClose, b, source }: WeightsSheetProps) {
  const { c } = useTheme();
  const toast = useToast();
  const fail = useFailToast();
  const [begun] = useState(() => ({ components: b.components, texts: weightTexts(b.components, b.weights) }));
  const [texts, setTexts] = useState(begun.texts);
  const [failure, setFailure] = useState<string>();
  const opening = useOpening(open);
  const { sum, valid } = readWeights(texts);

  // together they make 100, so they are changed as one
  const lay = useNewest<{ all: WeightTexts }>(
    { all: begun.texts },
    { all: (all) => weightsText(begun.components, all) },
  );
  const save = useAction(
    async () => {
      const now = await readNewest<SentBiAnswer>(source.path, source.query);
      const known = wholeAnswer(now).blocks.find((one) => one.kind === 'scorecard' && one.id === b.id);
      const stored = known?.kind === 'scorecard' ? weightTexts(begun.components, known.weights) : begun.texts;
      const { all } = lay({ all: texts }, { all: stored });
      return api.put<{ message: string }>('/admin/bi/weights', { weights: readWeights(all).weights });
    },
    {
      invalidate: ['/bi'],
      isForm: true,
      refreshWhenUnsure: true,
      onSuccess: ({ message }) => {
        toast(message);
        if (opening.isOpen()) onClose();
      },
    },
  );
  const saved = weightTexts(begun.components, b.weights);
  const close = useCloseGuard(isUnsaved(texts, begun.texts, saved), DROPS, onClose, save.isPending);
  const send = () => {
    setFailure(undefined);
    save.mutate(undefined, {
      // in the sheet it can be read while the weights are compared
      onError: (error, input, mayBeMade) => {
        if (opening.isOpen()) setFailure(errorText(error, mayBeMade));
        else fail(error, input, mayBeMade);
      },
    });
  };

  return (
    <Sheet
      open={open}
      onClose={close}
      title="وزن‌های امتیاز عملکرد"
      footer={
        <View style={styles.footer}>
          <T v="small" color={valid ? c.green : c.red}>
            {`جمع: ${fa(round2(sum))} از ۱۰۰${valid ? '' : ' (باید دقیقاً ۱۰۰ باشد)'}`}
          </T>
          <Button kind="primary" title="ذخیره وزن‌ها" disabled={!valid} busy={save.isPending} onPress={send} />
        </View>
      }
    >
      <FailureBanner text={failure} />
      <Stale on={save.isPending} gap={space.s3}>
        <T v="small" muted>
          وزن هر جزء بین ۰ تا ۱۰۰؛ جمع همه ۱۰۰. امتیاز همه مدرپ‌ها با وزن‌های تازه دوباره حساب می‌شود و تغییر در
          گزارش فعالیت ثبت می‌شود.
        </T>
        {Object.entries(begun.components).map(([key, { label, mock }]) => (
          <Row key={key} gap={space.s3}>
            <View style={styles.label}>
              <T>{label}</T>
              {mock && (
                <T v="xs" color={c.violet}>
                  داده نمایشی
                </T>
              )}
            </View>
            <View style={styles.input}>
              <PointsField
                aria-label={`وزن ${label}`}
                maxLength={5}
                value={texts[key] ?? ''}
                onChangeText={(text) => setTexts((all) => ({ ...all, [key]: fa(typedWeight(text)) }))}
              />
            </View>
          </Row>
        ))}
      </Stale>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  footer: { gap: space.s2 },
  label: { flex: 1 },
  input: { width: 96 },
});

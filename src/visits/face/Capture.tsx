import { useIsFocused } from 'expo-router/react-navigation';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { useReveal } from '@/core/reveal';
import { errorText } from '@/core/status';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { useToast } from '@/core/toast';
import { FaceCamera, useCameraPermission } from '@/platform/face-camera';
import type { FaceCameraHandle } from '@/platform/face-camera/types';
import { STEP_FA } from './labels';
import { runCheck } from './runCheck';
import { Cancelled } from './sleep';
import type { FaceMode, FaceResult } from './types';

interface CaptureProps {
  mode: FaceMode;
  /** Null when the check came to no result. */
  onEnd: (result: FaceResult | null) => void;
}

/** What the rest of the page takes: its header, the card's words and the button under the picture. */
const OTHERS = 300;
const HIGHEST = 373;
const LOWEST = 200;
/** Of the picture. */
const SHAPE = 3 / 4;

/** Leads the user through one check, which begins as soon as the camera sees something. */
export function Capture({ mode, onEnd }: CaptureProps) {
  const { c } = useTheme();
  const toast = useToast();
  const isFocused = useIsFocused();
  const height = Math.max(LOWEST, Math.min(HIGHEST, useWindowDimensions().height - OTHERS));
  const card = useRef<View>(null);
  const reveal = useReveal();
  const [permission, ask] = useCameraPermission();
  const isAllowed = permission?.granted === true;
  useEffect(() => {
    if (!isAllowed) return;
    const timer = setTimeout(() => reveal(card.current, 'whole'));
    return () => clearTimeout(timer);
  }, [isAllowed, reveal]);
  const camera = useRef<FaceCameraHandle>(null);
  const [control] = useState(() => new AbortController());
  const [step, setStep] = useState<{ name: string; index: number; count: number }>();
  const [hint, setHint] = useState({ text: '', seen: false });

  const isOver = useRef(false);
  const end = (result: FaceResult | null) => {
    if (isOver.current) return;
    isOver.current = true;
    onEnd(result);
  };
  const leave = useEffectEvent(() => {
    control.abort();
    end(null);
  });
  useEffect(() => (isFocused ? () => leave() : undefined), [isFocused]);

  const mayAsk = permission !== null && !permission.granted && permission.canAskAgain;
  const askNow = useEffectEvent(() => void ask());
  useEffect(() => {
    if (mayAsk) askNow();
  }, [mayAsk]);

  const isBegun = useRef(false);
  const begin = async () => {
    if (isBegun.current) return;
    isBegun.current = true;
    try {
      end(
        await runCheck(mode, {
          shoot: async () => {
            if (!camera.current) throw new Cancelled();
            return camera.current.shoot();
          },
          onStep: (name, index, count) => setStep({ name, index, count }),
          onHint: (text, seen) => setHint({ text, seen }),
          signal: control.signal,
        }),
      );
    } catch (failure) {
      if (!isOver.current && !(failure instanceof Cancelled)) toast(errorText(failure), 'red');
      end(null);
    }
  };

  if (permission && !permission.granted)
    return (
      <Card>
        <T>اجازه دسترسی به دوربین داده نشد؛ از تنظیمات گوشی یا مرورگر آن را مجاز کنید.</T>
        <Row wrap>
          {mayAsk && <Button title="اجازه دوربین" onPress={ask} />}
          <Button kind="ghost" title="بازگشت" onPress={() => end(null)} />
        </Row>
      </Card>
    );
  return (
    <View ref={card}>
      <Card style={styles.card}>
        <View aria-live="polite">
          <T v="title" center>
            {step ? (STEP_FA[step.name] ?? step.name) : 'دوربین در حال آماده شدن…'}
          </T>
          {step && step.count > 1 && (
            <T v="small" muted center>
              {`مرحله ${fa(step.index + 1)} از ${fa(step.count)}`}
            </T>
          )}
        </View>
        <View style={[styles.preview, { height, width: height * SHAPE }]}>
          {permission && <FaceCamera ref={camera} onReady={begin} style={StyleSheet.absoluteFill} />}
          <View style={[styles.guide, { borderColor: hint.seen ? c.green : c.blue }]} />
          {step?.name === 'left' && <T style={[styles.arrow, styles.left]}>◀</T>}
          {step?.name === 'right' && <T style={[styles.arrow, styles.right]}>▶</T>}
        </View>
        <View style={styles.hint}>
          <T center color={hint.seen ? c.green : c.amber} numberOfLines={2} aria-live="polite">
            {hint.text}
          </T>
        </View>
        <Button kind="ghost" title="انصراف" onPress={() => control.abort()} />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center' },
  preview: {
    maxWidth: '100%',
    overflow: 'hidden',
    borderRadius: radius.lg,
    backgroundColor: '#000',
  },
  guide: {
    position: 'absolute',
    top: '13%',
    bottom: '16%',
    start: '18%',
    end: '18%',
    borderWidth: 3,
    borderRadius: '50%',
  },
  arrow: { position: 'absolute', top: '43%', color: '#fff', fontSize: 28, lineHeight: 36 },
  // the layout begins at the right
  left: { end: space.s3 },
  right: { start: space.s3 },
  hint: { height: 48, justifyContent: 'center' },
});

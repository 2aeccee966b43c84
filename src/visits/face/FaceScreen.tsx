import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isUnknownPath } from '@/core/client';
import { Button } from '@/core/controls';
import { Card, CardHeader, Row, Screen } from '@/core/layout';
import { useApi } from '@/core/reads';
import { Badge, Banner, QueryView } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space } from '@/core/theme';
import { useUser } from '@/services/session';
import { Attempts } from './Attempts';
import { Capture } from './Capture';
import { ResultCard } from './ResultCard';
import type { FaceAttempt, FaceMode, FaceResult, FaceStatus } from './types';

/** Tries whether the phone knows its owner's face. */
export function FaceScreen() {
  const isRep = useUser().role === 'rep';
  const status = useApi<FaceStatus>('/faceproof/status');
  const isOn = status.data !== undefined;
  const mine = useApi<FaceAttempt[]>(isOn ? '/faceproof/mine' : null);
  const team = useApi<FaceAttempt[]>(isOn && !isRep ? '/faceproof/team' : null);
  const [running, setRunning] = useState<FaceMode | null>(null);
  const [result, setResult] = useState<FaceResult | null>(null);

  const readAgain = () =>
    Promise.all(
      [status, ...(isOn ? [mine] : []), ...(isOn && !isRep ? [team] : [])].map(({ refetch }) => refetch()),
    );
  const end = (next: FaceResult | null) => {
    setRunning(null);
    if (next) setResult(next);
    void readAgain();
  };

  return (
    <Screen refreshing={status.isRefetching} onRefresh={readAgain}>
      <Banner tone="violet" icon="flask-outline">
        نسخه آزمایشی: نتیجه فقط همین‌جا نمایش داده می‌شود و در ویزیت‌ها یا گزارش‌ها به کار نمی‌رود.
      </Banner>
      {isUnknownPath(status.error) ? (
        <Card>
          <Row>
            <Icon name="face-recognition" />
            <T style={styles.text}>تأیید چهره روی این سرور فعال نیست.</T>
          </Row>
        </Card>
      ) : (
        <>
          {running ? (
            <Capture mode={running} onEnd={end} />
          ) : (
            <QueryView q={status}>
              {({ enrolled }) => <StartCard isKnown={enrolled} start={setRunning} />}
            </QueryView>
          )}
          {result && !running && <ResultCard of={result} />}
          <Attempts title="تلاش‌های من" q={mine} />
          {!isRep && <Attempts named title="تلاش‌های تیم" q={team} />}
        </>
      )}
    </Screen>
  );
}

interface StartCardProps {
  /** There is a face to compare with. */
  isKnown: boolean;
  start: (mode: FaceMode) => void;
}

function StartCard({ isKnown, start }: StartCardProps) {
  return (
    <Card>
      <CardHeader
        title={isKnown ? 'ورود با چهره' : 'ثبت چهره'}
        end={
          isKnown ? (
            <Badge tone="teal" label="تصویر مرجع ثبت شده" />
          ) : (
            <Badge tone="amber" label="بدون تصویر مرجع" />
          )
        }
      />
      <T>
        {isKnown
          ? 'گوشی را روبه‌روی صورت بگیرید و به دوربین نگاه کنید؛ اگر لازم باشد یک حرکت کوتاه سر خواسته می‌شود.'
          : 'بار اول، چهره شما به‌عنوان تصویر مرجع ثبت می‌شود: به دوربین نگاه کنید و سر را به چپ و راست بچرخانید.'}
      </T>
      <View style={styles.buttons}>
        <Button kind="primary" title={isKnown ? 'شروع' : 'ثبت چهره'} onPress={() => start('verify')} />
        {isKnown && <Button title="ثبت دوباره تصویر مرجع" onPress={() => start('replace')} />}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({ text: { flex: 1 }, buttons: { gap: space.s2 } });

import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { openPage } from '@/core/navigation';
import { Banner } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { isRecorded } from '../book';
import type { DraftState } from '../types';
import { useDrafts } from '../useDrafts';

/** Tells on the home screen that recorded visits are still on the phone. */
export function QueueNotice() {
  const entries = useDrafts();
  const count = (...states: DraftState[]) => entries.filter(({ state }) => states.includes(state)).length;
  const waiting = count('queued', 'sending');
  const refused = count('refused');
  const corrected = entries.filter((entry) => entry.state === 'draft' && isRecorded(entry)).length;
  if (!waiting && !refused && !corrected) return null;
  const texts = [
    waiting && `${fa(waiting)} ویزیت در صف ارسال؛ با برگشتن اینترنت فرستاده می‌شود.`,
    refused && `${fa(refused)} ویزیت فرستاده نشد؛ آن را باز کنید.`,
    corrected && `${fa(corrected)} ویزیت پس از اصلاح ثبت نشده است؛ آن را باز کنید.`,
  ];
  return (
    <Banner tone={refused ? 'red' : 'amber'} icon="tray-full">
      <View style={styles.content}>
        <T>{texts.filter(Boolean).join(' ')}</T>
        <Button small icon="tray-full" title="پیش‌نویس‌ها و صف ارسال" onPress={() => openPage('/rep/drafts')} />
      </View>
    </Banner>
  );
}

const styles = StyleSheet.create({ content: { flex: 1, alignItems: 'flex-start', gap: space.s2 } });

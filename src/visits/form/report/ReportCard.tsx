import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Field } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { useReveal } from '@/core/reveal';
import { Banner, Busy, Elapsed, errorText } from '@/core/status';
import { type IconName, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { useToast } from '@/core/toast';
import { type PickedFile, pickFiles, pickPhotos, RecordButton, takePhoto } from '@/records/fields/files';
import { useUser } from '@/services/session';
import { takeForVisit } from '@/visits/drafts';
import { AttTile } from './AttTile';
import { ClipRow } from './ClipRow';
import { pickSounds } from './pickSounds';
import type { ReportPart } from './reportPart';

/** A visit that has just begun goes on with its recording, which small phones have below their edge. */
function useBeginning({ hasContent, restored }: ReportPart) {
  const beginning = useRef<View>(null);
  const reveal = useReveal();
  const show = useEffectEvent(() => {
    if (!hasContent && !restored) reveal(beginning.current, 'whole');
  });
  useEffect(() => {
    // a form with another customer begins at its top first
    const timer = setTimeout(() => show());
    return () => clearTimeout(timer);
  }, []);
  return beginning;
}

/** The report as the rep gives it: spoken, written and attached. */
export function ReportCard({ f }: { f: ReportPart }) {
  const { c } = useTheme();
  const beginning = useBeginning(f);
  const [isPicking, setPicking] = useState(false);
  const { s, rec, saving, dispatch } = f;
  const { clips, atts, reportText } = s;
  const fixes = s.analysis.result?.asr_fixes ?? [];
  return (
    <Card tone="ai">
      <View ref={beginning} style={styles.beginning}>
        <T v="small" bold color={c.teal}>
          گزارش ویزیت: صوت، متن و عکس ← تکمیل خودکار
        </T>
        <Row wrap>
          <RecordButton rec={rec} count={clips.length} main={!f.hasContent} disabled={saving} />
          <Button
            icon="paperclip"
            title="پیوست"
            disabled={saving}
            onPress={() => setPicking((isOpen) => !isOpen)}
          />
        </Row>
      </View>
      {isPicking && !saving && <Sources f={f} close={() => setPicking(false)} />}
      <T v="xs" muted>
        چند پیام صوتی پشت سر هم هم ممکن است؛ عکس و فایل PDF (بروشور یا قیمت رقیب) هم خوانده می‌شود.
      </T>
      {clips.map((clip, at) => (
        <ClipRow key={clip.key} f={f} clip={clip} n={at + 1} />
      ))}
      {fixes.length > 0 && (
        <T v="xs" muted>
          {`اصلاح خودکار متن پیام‌ها: ${fixes.map(({ heard, fixed }) => `${heard} ← ${fixed}`).join('، ')}`}
        </T>
      )}
      {atts.length > 0 && (
        <Row wrap gap={space.s3} style={styles.atts}>
          {atts.map((att) => (
            <AttTile key={att.key} f={f} att={att} />
          ))}
        </Row>
      )}
      <Field
        label="متن گزارش"
        multiline
        maxLength={20_000}
        placeholder="مثلاً: درباره وکسترال ۹ صحبت شد، پزشک گفت بیمار‌ها نسخه داخلی را ترجیح می‌دهند…"
        value={reportText}
        onChangeText={(text) => dispatch({ type: 'set', patch: { reportText: text } })}
      />
      <Reading f={f} />
    </Card>
  );
}

/** Calls back as soon as something was chosen, where that takes a while to be made ready. */
type Pick = (onChosen: () => void) => Promise<PickedFile[]>;

/** From where files can come. */
function Sources({ f, close }: { f: ReportPart; close: () => void }) {
  const toast = useToast();
  const { id: user } = useUser();
  const { draftId, addFiles, expectFiles } = f;

  const sounds = async () => {
    const { sounds: picked, hasOthers } = await pickSounds();
    if (hasOthers)
      toast('فایلی که صوتی نبود کنار گذاشته شد؛ عکس یا سند را با «عکس» یا «فایل» اضافه کنید.', 'amber');
    return picked;
  };
  const sources: [title: string, icon: IconName, pick: Pick][] = [
    ['دوربین', 'camera-outline', (onChosen) => takeForVisit(user, draftId, () => takePhoto(onChosen))],
    ['عکس', 'image-outline', pickPhotos],
    ['فایل صوتی', 'file-music-outline', sounds],
    ['فایل', 'file-outline', pickFiles],
  ];

  const pickFrom = async (pick: Pick) => {
    close();
    const sayWhy = (failure: unknown) => toast(errorText(failure), 'red');
    let arrived = () => {};
    const expect = () => {
      arrived = expectFiles();
    };
    const picked = await pick(expect).catch(sayWhy);
    if (picked?.length) addFiles(picked, { draftId }).catch(sayWhy);
    arrived();
  };
  return (
    <Row wrap>
      {sources.map(([title, icon, pick]) => (
        <Button key={title} small icon={icon} title={title} onPress={() => pickFrom(pick)} />
      ))}
    </Row>
  );
}

/** How the AI's reading of the report goes. */
function Reading({ f: { s } }: { f: ReportPart }) {
  const { busy, error, seconds } = s.analysis;
  if (busy)
    return (
      <View>
        <Busy
          label={
            s.clips.some(({ id }) => id !== undefined) ? 'در حال تبدیل گفتار و استخراج…' : 'در حال استخراج…'
          }
        />
        <Elapsed
          hint={s.clips.length > 1 ? 'برای چند پیام صوتی تا یک دقیقه یا بیشتر' : 'معمولاً ۱۵ تا ۴۰ ثانیه'}
        />
      </View>
    );
  if (error) {
    const isHeard = s.clips.some(({ transcript }) => transcript);
    const more = ' متن پیام‌های صوتی بالا آمده است؛ فیلد‌ها را در «بررسی گزارش» دستی پر کنید.';
    return (
      <Banner tone="red" icon="alert-circle-outline">
        {error + (isHeard ? more : '')}
      </Banner>
    );
  }
  if (seconds === null) return null;
  return (
    <T v="xs" muted>
      {`تحلیل انجام شد در ${fa(seconds)} ثانیه.`}
    </T>
  );
}

const styles = StyleSheet.create({
  beginning: { gap: space.s3 },
  atts: { alignItems: 'flex-start' },
});

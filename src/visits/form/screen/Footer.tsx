import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useOffline } from '@/core/client';
import { Button } from '@/core/controls';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { UNFINISHED_FA } from '@/records/fields';
import { RecordingBar } from '@/records/fields/files';
import { isUploading, needsAnalysis, transcriptsChanged } from '@/visits/state';
import { useForm } from '../controller/FormContext';
import { FILES_COMING, footerHint } from './footerHint';

const WIDE = 720;

/** What to do next, and the buttons that analyse and save; while a recording runs, only its end. */
export function Footer() {
  const f = useForm();
  const { c } = useTheme();
  const isWide = useWindowDimensions().width >= WIDE;
  // a server that has failed once may still analyse
  const keptAt = useOffline() ? f.keptAt : null;
  if (f.rec.on) return <RecordingBar rec={f.rec} />;

  const { s, data, saving, held } = f;
  const { busy } = s.analysis;
  const needed = needsAnalysis(s);
  const uploading = isUploading(s);
  // the visit waits for a recording in a field, or for chosen photos that are being made ready
  const isExpecting = held && !saving && !f.rec.starting;
  const coming = f.isOwnRecording ? { text: UNFINISHED_FA.recording } : FILES_COMING;
  const hint = isExpecting ? coming : footerHint({ ...f, keptAt });
  const analyses = busy || (needed && keptAt === null);
  const repeats = !busy && transcriptsChanged(s);
  return (
    <View style={isWide ? styles.wide : styles.narrow}>
      {hint && (
        <T
          v="small"
          muted
          color={hint.isMissing ? c.amber : undefined}
          center={!isWide}
          aria-live="polite"
          style={isWide && styles.hint}
        >
          {hint.text}
        </T>
      )}
      <Row>
        {(analyses || repeats) && (
          <Button
            grow={!isWide}
            icon="creation-outline"
            title={busy ? 'در حال تحلیل…' : repeats ? 'تحلیل دوباره' : 'تحلیل گزارش'}
            busy={busy}
            disabled={uploading || saving}
            onPress={f.analyze}
          />
        )}
        <Button
          grow={!isWide}
          kind={f.hasContent ? 'ok' : 'default'}
          icon="check"
          title={saving ? 'در حال ثبت…' : s.absent ? 'ثبت عدم حضور' : 'ثبت ویزیت'}
          busy={saving}
          // also while a recording is about to begin, or a file is being copied
          disabled={!data || held}
          onPress={f.save}
        />
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({
  narrow: { gap: space.s2 },
  wide: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: space.s3 },
  hint: { flex: 1 },
});

import { StyleSheet } from 'react-native';
import { Button } from '@/core/controls';
import { Card, Row } from '@/core/layout';
import { Icon, T } from '@/core/text';
import { Facts } from '../facts';
import type { AiRun, RunAnswer } from './types';

interface RunCardProps {
  run: AiRun;
  /** The answer that is being sent, to this run or another one. */
  sending: RunAnswer | undefined;
  onAnswer: (answer: RunAnswer) => void;
}

/** What the AI has found: a note for the manager, or values for the record. */
export function RunCard({ run, sending, onAnswer }: RunCardProps) {
  const { status, note, values, can_use } = run;
  return (
    <Card tone="ai">
      <Row>
        <Icon name="robot-outline" />
        <T v="title" role="heading" style={styles.title}>
          {status === 'flagged' ? 'یادداشت هوش مصنوعی برای مدیر' : 'پیشنهاد هوش مصنوعی'}
        </T>
      </Row>
      {note ? <T>{note}</T> : null}
      {values?.length ? <Facts rows={values.map(({ label, text }) => [label, text || '—'])} /> : null}
      <T v="small" muted>
        {can_use
          ? 'با «استفاده» این مقدار‌ها در فرم این مورد نوشته می‌شود؛ پیش از آن آنها را با کار خود بسنجید.'
          : 'این یادداشت را هوش مصنوعی از آنچه مدرپ ثبت کرده نوشته است و چیزی در فرم تغییر نداده است.'}
      </T>
      {can_use && (
        <Row wrap>
          <Button
            kind="primary"
            icon="check"
            title="استفاده"
            busy={sending === 'use'}
            disabled={!!sending}
            onPress={() => onAnswer('use')}
          />
          <Button
            kind="ghost"
            title="کنار گذاشتن"
            busy={sending === 'dismiss'}
            disabled={!!sending}
            onPress={() => onAnswer('dismiss')}
          />
        </Row>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({ title: { flex: 1 } });

import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { useUser } from '@/services/session';
import { BotMark } from './BotMark';
import type { FeedbackKind } from './feedbackKinds';
import { greeting } from './greeting';
import { Suggestion } from './Suggestion';
import { ThreadRow } from './ThreadRow';
import type { SupportHome, SupportThread } from './types';

interface WelcomeProps {
  /** None until it has been read. */
  home: SupportHome | undefined;
  onSend: (text: string) => void;
  onFeedback: (kind: FeedbackKind) => void;
  onOpen: (thread: number) => void;
  onAllThreads: () => void;
}

export function Welcome({ home, onSend, onFeedback, onOpen, onAllThreads }: WelcomeProps) {
  const { c } = useTheme();
  const user = useUser();
  const threads = home?.threads ?? [];
  return (
    <>
      <View style={styles.head}>
        <BotMark size={64} />
        <T v="h1" center role="heading">
          {greeting(user)}
        </T>
        <T muted center style={styles.intro}>
          درباره کار با زلوان بپرسید: کجاست، چطور انجام می‌شود و چرا این‌طور است. راه را گام به گام می‌گویم و بخش
          راهنما و ویدیوی مربوط را نشان می‌دهم.
        </T>
      </View>

      <View style={styles.block}>
        <T v="label" muted>
          پرسش‌های رایج
        </T>
        {home ? (
          <Row wrap>
            {(home.starters ?? []).map((text) => (
              <Suggestion
                key={text}
                text={text}
                icon="lightbulb-question-outline"
                onPress={() => onSend(text)}
              />
            ))}
          </Row>
        ) : (
          <ActivityIndicator color={c.blue} />
        )}
      </View>

      <Card>
        <Row gap={space.s3}>
          <View style={[styles.tile, { backgroundColor: c.accentSoft }]}>
            <Icon name="message-alert-outline" size={22} color={c.accentInk} />
          </View>
          <View style={styles.texts}>
            <T bold>ارسال پیشنهاد یا گزارش مشکل</T>
            <T v="small" muted>
              هرچه درست کار نمی‌کند یا می‌تواند بهتر باشد؛ ثبت می‌شود و به تیم توسعه زلوان می‌رسد.
            </T>
          </View>
        </Row>
        <Row>
          <Button grow title="گزارش مشکل" icon="bug-outline" onPress={() => onFeedback('bug')} />
          <Button grow title="پیشنهاد" icon="lightbulb-on-outline" onPress={() => onFeedback('suggestion')} />
        </Row>
      </Card>

      {threads.length > 0 && <RecentThreads threads={threads} onOpen={onOpen} onAll={onAllThreads} />}

      <T v="xs" muted center>
        پشتیبانی به داده‌های کاری شما (ویزیت‌ها، پزشکان، عدد‌ها) دسترسی ندارد؛ برای آنها «دستیار هوشمند» را
        بپرسید. گفتگو‌ها برای بهتر شدن برنامه نزد تیم توسعه زلوان ثبت می‌شود.
      </T>
    </>
  );
}

interface RecentThreadsProps {
  threads: readonly SupportThread[];
  onOpen: (thread: number) => void;
  onAll: () => void;
}

const RECENT = 3;

function RecentThreads({ threads, onOpen, onAll }: RecentThreadsProps) {
  const { c } = useTheme();
  const recent = threads.slice(0, RECENT);
  return (
    <Card>
      <Row style={styles.spread}>
        <T v="label" muted>
          گفتگو‌های اخیر
        </T>
        {threads.length > RECENT && (
          <Press role="button" hitSlop={12} onPress={onAll}>
            <T v="small" color={c.blue}>{`همه (${fa(threads.length)}) ←`}</T>
          </Press>
        )}
      </Row>
      <View>
        {recent.map((thread) => (
          <ThreadRow
            key={thread.id}
            t={thread}
            on={false}
            last={thread === recent.at(-1)}
            onPress={() => onOpen(thread.id)}
          />
        ))}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: space.s2, paddingVertical: space.s3 },
  intro: { maxWidth: 520 },
  block: { gap: space.s2 },
  tile: { width: 40, height: 40, borderRadius: radius.sm, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1 },
  spread: { justifyContent: 'space-between' },
});

import type { ReactNode } from 'react';
import { View } from 'react-native';
import { api, type Query } from '@/core/client';
import { Button } from '@/core/controls';
import { Card } from '@/core/layout';
import { useAction } from '@/core/reads';
import { Banner, Loading } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { FollowUp } from '../ask/FollowUp';
import { failureText } from './failureText';

const PATIENCE_MS = 180_000;

interface AiCardProps<Analysis> {
  title: string;
  /** Where the server makes the analysis. */
  path: string;
  /** After a change of it the old analysis stays: `children` say what it is about, or the card gets a `key`. */
  query?: Query;
  /** One that was made before; it is shown until a new one comes. */
  last?: Analysis | null;
  /** What stands there before any analysis. */
  invitation: string;
  /** What stands there while one is made. */
  waiting: string;
  children: (analysis: Analysis) => ReactNode;
}

/**
 * An analysis that the AI makes when it is asked. `about`, the server's name for it, gives a way to ask about it. The phone
 * keeps nothing of it.
 */
export function AiCard<Analysis extends { about?: string | null }>(props: AiCardProps<Analysis>) {
  const { title, path, query = {}, last, invitation, waiting, children } = props;
  const { c } = useTheme();
  // the words go with the question: what is chosen may change while it runs
  const run = useAction((_: { waiting: string }) => api.get<Analysis>(path, query, PATIENCE_MS));
  const { isPending, isError } = run;
  const analysis = run.data ?? last;
  return (
    <Card tone="ai">
      <View>
        <T v="small" color={c.blue}>
          پیشنهاد هوشمند
        </T>
        <T v="title" role="heading">
          {title}
        </T>
      </View>
      {isPending ? (
        <Loading label={run.variables?.waiting} />
      ) : isError ? (
        <Banner tone="red" icon="alert-circle-outline">
          {failureText(run.error)}
        </Banner>
      ) : analysis ? (
        children(analysis)
      ) : (
        <T muted>{invitation}</T>
      )}
      <Button
        kind="primary"
        icon="lightning-bolt"
        title={analysis ? 'تحلیل تازه' : 'تولید تحلیل'}
        busy={isPending}
        onPress={() => run.mutate({ waiting })}
      />
      {analysis?.about && !isPending ? (
        <FollowUp about={analysis.about} title="پرسش درباره این تحلیل" />
      ) : null}
    </Card>
  );
}

import { View } from 'react-native';
import { api } from '@/core/client';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, CardHeader } from '@/core/layout';
import { useAction } from '@/core/reads';
import { Elapsed, Empty, errorText } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { type BiCtx, type BiInsight, useOpenDrill } from '../context';
import type { BiDigest } from './BiDigest';
import { Digest } from './Digest';
import { FindingRow } from './FindingRow';
import type { PageSubject } from './PageSubject';
import { useAskAbout } from './useAskAbout';
import { useRatings } from './useRatings';

interface InsightsCardProps {
  items: readonly BiInsight[];
  /** How many lesser ones the server has held back. */
  more: number;
  ctx: BiCtx;
  /** What summary and questions are about. */
  page: PageSubject;
}

const SHOWN = 5;

const PATIENCE_MS = 180_000;

/** What the server found in the figures. One card for each view and query: nothing here belongs to another. */
export function InsightsCard({ items, more, ctx, page }: InsightsCardProps) {
  const { c } = useTheme();
  const openDrill = useOpenDrill(ctx, page.view);
  const digest = useAction(() => api.with({ timeout: PATIENCE_MS }).post<BiDigest>('/bi/digest', page));
  const { ask, busy, asked } = useAskAbout(page, digest.data?.about);
  const { ratingOf, rate } = useRatings();
  const shown = items.slice(0, SHOWN);
  return (
    <Card>
      <CardHeader
        title="یافته‌ها"
        n={shown.length || null}
        end={
          !digest.data && (
            <Button
              small
              kind="primary"
              icon="creation"
              title="خلاصه هوشمند"
              busy={digest.isPending}
              onPress={() => digest.mutate()}
            />
          )
        }
      />
      {digest.isPending && <Elapsed hint="شاخص‌ها و یافته‌های این صفحه در چند جمله" />}
      {digest.isError && (
        <T v="small" color={c.red}>
          {errorText(digest.error)}
        </T>
      )}
      {digest.data && <Digest digest={digest.data} />}
      {shown.length > 0 ? (
        <View>
          {shown.map((finding, at) => (
            <FindingRow
              // biome-ignore lint/suspicious/noArrayIndexKey: a row keeps nothing of its own
              key={at}
              finding={finding}
              last={at === shown.length - 1}
              onRecords={finding.drill ? () => openDrill(finding.drill ?? {}, finding.title) : undefined}
              onAsk={() => ask(finding)}
              busy={busy}
              asked={asked?.id === finding.id}
              rating={ratingOf(finding)}
              onRate={(useful) => rate(finding, useful)}
            />
          ))}
        </View>
      ) : (
        <Empty icon="check-circle-outline" text="در این بازه یافته برجسته‌ای نیست." />
      )}
      {more > 0 && (
        <T v="small" muted>
          {`${fa(more)} یافته کم‌اهمیت‌تر نشان داده نشده است.`}
        </T>
      )}
    </Card>
  );
}

import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { useFailToast } from '@/core/done';
import { jdate } from '@/core/format';
import { Card, CardHeader, ListRow, Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { useFollowupDone } from '@/customers/followups';
import type { Visit } from '@/review/VisitDetail';

interface VisitSideProps {
  v: Visit;
  /** The viewer may close the visit's follow-ups. */
  canComplete: boolean;
}

/** What came of the visit: questions, news of the market, and what was promised. */
export function VisitSide({ v, canComplete }: VisitSideProps) {
  const questions = [...new Set(v.medical_q)];
  const mi = v.mi ?? [];
  const followups = v.followups ?? [];
  return (
    <>
      {questions.length > 0 && (
        <Card tone="warn">
          <CardHeader title="پرسش علمی پزشک" n={questions.length} />
          <T v="small" muted>
            پاسخ باید از واحد پزشکی گرفته شود.
          </T>
          {questions.map((question) => (
            <T key={question}>{`• ${question}`}</T>
          ))}
        </Card>
      )}
      {mi.length > 0 && (
        <Card>
          <CardHeader title="اطلاعات بازار (MI)" n={mi.length} />
          {mi.map(({ id, topic, product, detail }) => (
            <View key={id} style={styles.item}>
              <Row wrap>
                {topic ? <Badge tone="amber" label={topic} /> : null}
                {product ? (
                  <T v="small" muted ltr>
                    {product}
                  </T>
                ) : null}
              </Row>
              <T>{detail}</T>
            </View>
          ))}
        </Card>
      )}
      {followups.length > 0 && (
        <Card>
          <CardHeader title="پیگیری‌ها" n={followups.length} />
          {followups.map((one, at) => (
            <Followup key={one.id} f={one} canComplete={canComplete} last={at === followups.length - 1} />
          ))}
        </Card>
      )}
      {!mi.length && !followups.length && (
        <T v="small" muted>
          برای این ویزیت MI یا پیگیری ثبت نشده است.
        </T>
      )}
    </>
  );
}

interface FollowupProps {
  f: NonNullable<Visit['followups']>[number];
  canComplete: boolean;
  last: boolean;
}

function Followup({ f, canComplete, last }: FollowupProps) {
  const fail = useFailToast();
  // one for each row: a second row must not free the first one's button
  const close = useFollowupDone();
  return (
    <ListRow
      last={last}
      title={<T>{f.action}</T>}
      meta={`سررسید ${jdate(f.due)}`}
      end={
        f.done ? (
          <Badge tone="green" label="انجام شد" />
        ) : (
          canComplete && (
            <Button
              small
              icon="check"
              title="انجام شد"
              busy={close.isPending}
              onPress={() => close.mutate(f.id, { onError: fail })}
            />
          )
        )
      }
    />
  );
}

const styles = StyleSheet.create({ item: { gap: space.s1 } });

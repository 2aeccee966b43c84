import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { fa, hm, jdate } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { EvalFormHandle } from './EvalFormHandle';
import { RejectDouble } from './RejectDouble';

/** Invites the companion of a double visit to evaluate the rep. */
export function EvalStart({ f: { d, score, setOpen, reject } }: { f: EvalFormHandle }) {
  const { c } = useTheme();
  const { v } = d;
  const hasDraft = d.my_evaluation?.status === 'draft';
  const when = `${jdate(v.checkin, true)} ${hm(v.checkin)}`;
  return (
    <Card tone="warn">
      <Row style={styles.top}>
        <Icon name="account-multiple-check-outline" color={c.amber} />
        <View style={styles.text}>
          <T>
            <T bold>{v.rep?.name || fa(v.rep_id)}</T>
            {` این ویزیت ${v.customer?.title ?? ''} را دابل ویزیت با شما ثبت کرده است (${when}). ارزیابی شما این دابل ویزیت را تأیید می‌کند و نتیجه برای مدرپ فرستاده می‌شود.`}
          </T>
          {hasDraft && score && (
            <Row wrap>
              <Badge tone="amber" label="پیش‌نویس" />
              <T v="small" muted>
                {`${fa(score.scored)} از ${fa(score.count)} معیار امتیاز گرفته است`}
              </T>
            </Row>
          )}
        </View>
      </Row>
      <Row wrap>
        <Button
          kind="primary"
          icon="clipboard-edit-outline"
          title={hasDraft ? 'ادامه ارزیابی' : 'ارزیابی این ویزیت'}
          onPress={() => setOpen(true)}
        />
        {reject !== null && <RejectDouble id={reject} />}
      </Row>
    </Card>
  );
}

const styles = StyleSheet.create({
  top: { alignItems: 'flex-start' },
  text: { flex: 1, gap: space.s2 },
});

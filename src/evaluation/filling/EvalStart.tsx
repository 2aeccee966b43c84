import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { DoubleHead } from '../DoubleHead';
import type { EvalFormHandle } from './EvalFormHandle';
import { RejectDouble } from './RejectDouble';

/** Invites the companion of a double visit to evaluate the rep. */
export function EvalStart({ f: { d, score, setOpen, reject, onReject } }: { f: EvalFormHandle }) {
  const hasDraft = d.my_evaluation?.status === 'draft';
  return (
    <Card tone="warn">
      <DoubleHead v={d.v} ask="ارزیابی شما این دابل ویزیت را تأیید می‌کند و نتیجه برای مدرپ فرستاده می‌شود.">
        {hasDraft && score && (
          <Row wrap>
            <Badge tone="amber" label="پیش‌نویس" />
            <T v="small" muted>
              {`${fa(score.scored)} از ${fa(score.count)} معیار امتیاز گرفته است`}
            </T>
          </Row>
        )}
      </DoubleHead>
      <Row wrap>
        <Button
          kind="primary"
          icon="clipboard-edit-outline"
          title={hasDraft ? 'ادامه ارزیابی' : 'ارزیابی این ویزیت'}
          onPress={() => setOpen(true)}
        />
        {reject !== null && <RejectDouble id={reject} onReject={onReject} />}
      </Row>
    </Card>
  );
}

import { useState } from 'react';
import { useToday } from '@/core/clock';
import { useFailToast } from '@/core/done';
import { jdate } from '@/core/format';
import { ListRow, Row } from '@/core/layout';
import { Icon, T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { DoneButton } from './DoneButton';
import { FollowupSheet } from './FollowupSheet';
import { Lateness } from './Lateness';
import { latenessOf } from './lateDays';
import type { FollowupTask } from './types';
import { useFollowupDone } from './useFollowupDone';

export interface FollowupRowProps {
  f: FollowupTask;
  /** No divider under it. */
  last?: boolean;
  showCustomer?: boolean;
  showDue?: boolean;
}

/** Whoever sees an open follow-up can try to close it: the server says who may. */
export function FollowupRow({ f, last, showCustomer = true, showDue = true }: FollowupRowProps) {
  const { c } = useTheme();
  const today = useToday();
  const fail = useFailToast();
  const close = useFollowupDone();
  const [isOpen, setIsOpen] = useState(false);
  const customer = f.customer?.title;

  return (
    <>
      <ListRow
        last={last}
        title={f.action}
        onPress={() => setIsOpen(true)}
        meta={
          <Row texts>
            {showCustomer && customer ? (
              <T v="small" muted>
                {customer}
              </T>
            ) : null}
            {showDue && f.due && <T v="small" muted>{`سررسید ${jdate(f.due)}`}</T>}
            {!f.done && <Lateness late={latenessOf(f, today)} />}
          </Row>
        }
        end={
          f.done ? (
            <Icon name="check-circle" color={c.green} />
          ) : (
            <DoneButton
              what={[f.action, customer].filter(Boolean).join('، ')}
              busy={close.isPending}
              onPress={() => close.mutate(f.id, { onError: fail })}
            />
          )
        }
      />
      <FollowupSheet f={f} open={isOpen} onClose={() => setIsOpen(false)} />
    </>
  );
}

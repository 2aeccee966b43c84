import { StyleSheet } from 'react-native';
import { SourceBadge, StatusBadge } from '@/core/badges';
import { TextLink } from '@/core/controls';
import { fa, when } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { T } from '@/core/text';
import { Facts } from '@/records/facts';
import { ownValue } from '@/records/record';
import { useUser } from '@/services/session';
import type { RequestRecord } from '../types';

const customerName = ({ ctype, title, kind_fa }: NonNullable<RequestRecord['customer']>) =>
  ctype !== 'doctor' && kind_fa ? `${title} (${kind_fa})` : title;

/** What is asked for, by whom and for whom. */
export function RequestCard({ request }: { request: RequestRecord }) {
  const isRep = useUser().role === 'rep';
  const { type, status, source, text, own, created_at, rep, customer, visit_id } = request;
  return (
    <Card>
      <Row texts>
        <T v="title" role="heading" style={styles.title}>
          {type}
        </T>
        <StatusBadge s={status} />
        <SourceBadge s={source} />
      </Row>
      {text ? <T>{text}</T> : null}
      <Facts
        rows={[
          ...(own ?? []).map((row) => [row.label, ownValue(row)] as const),
          ['ثبت', when(created_at)],
          [
            'مدرپ',
            !isRep && rep && (
              <TextLink
                label={rep.name}
                onPress={() => openPage({ pathname: '/admin/rep/[rid]', params: { rid: rep.id } })}
              />
            ),
          ],
          [
            'مشتری',
            customer && (
              <TextLink
                label={customerName(customer)}
                onPress={() =>
                  openPage({
                    pathname: '/customer/[ctype]/[cid]',
                    params: { ctype: customer.ctype, cid: customer.id },
                  })
                }
              />
            ),
          ],
          [
            'از ویزیت',
            !!visit_id && (
              <TextLink
                label={`ویزیت #${fa(visit_id)}`}
                onPress={() => openPage({ pathname: '/visit/[id]', params: { id: visit_id } })}
              />
            ),
          ],
        ]}
      />
    </Card>
  );
}

const styles = StyleSheet.create({ title: { flexShrink: 1 } });

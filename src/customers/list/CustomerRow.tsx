import type { Href } from 'expo-router';
import { StyleSheet } from 'react-native';
import { Ranks } from '@/core/badges';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { ListRow, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space } from '@/core/theme';
import { refOf } from '@/services/customers';
import type { ListedCustomer } from './line';

export const pageOf = ({ ctype, id }: ListedCustomer): Href => ({
  pathname: '/customer/[ctype]/[cid]',
  params: { ctype, cid: id },
});

/** So much of an address fits into a line. */
const ADDRESS = 50;

export const whereText = ({ city, address }: ListedCustomer, most = ADDRESS): string =>
  fa([city, address?.slice(0, most)].filter(Boolean).join(' | '));

export function Marks({ customer: { isTarget, isMine } }: { customer: ListedCustomer }) {
  return (
    <>
      {isTarget && <Badge label="هدف" tone="blue" />}
      {isMine && <Badge label="مشتری شما" tone="green" />}
    </>
  );
}

export function VisitButton({ customer: { ctype, id } }: { customer: ListedCustomer }) {
  return (
    <Button
      small
      title="ویزیت"
      onPress={() => openPage({ pathname: '/rep/new', params: { customer: refOf(ctype, id) } })}
    />
  );
}

interface CustomerRowProps {
  customer: ListedCustomer;
  isRep: boolean;
  last: boolean;
}

export function CustomerRow({ customer, isRep, last }: CustomerRowProps) {
  const { title, what, rating, doctors, rep, grade } = customer;
  const facts = [what, doctors != null && `${fa(doctors)} پزشک`, rep && `مدرپ: ${rep}`].filter(Boolean);
  const where = whereText(customer);
  return (
    <ListRow
      last={last}
      href={pageOf(customer)}
      title={
        <Row texts>
          <T bold numberOfLines={1} style={styles.name}>
            {title}
          </T>
          <Marks customer={customer} />
        </Row>
      }
      meta={
        <>
          <Row texts>
            <T v="small" muted style={styles.name}>
              {facts.join(' | ')}
            </T>
            {rating ? <Badge label={fa(rating)} ltr /> : null}
            {grade && <Ranks d={grade} />}
          </Row>
          {where ? (
            <T v="small" muted numberOfLines={1}>
              {where}
            </T>
          ) : null}
          <Row gap={space.s1}>
            <Icon name="history" size={14} />
            <T v="xs" muted style={styles.name}>
              {customer.last}
            </T>
          </Row>
        </>
      }
      end={isRep && <VisitButton customer={customer} />}
    />
  );
}

const styles = StyleSheet.create({
  name: { flexShrink: 1 },
});

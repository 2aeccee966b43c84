import { use } from 'react';
import { Button, TextLink } from '@/core/controls';
import { jdate } from '@/core/format';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { T } from '@/core/text';
import { DecideBar, ItemOver, isDefine } from '@/records/decisions';
import { isBuiltin } from '@/records/definitions';
import { OwnRows, TypeBadge } from '@/records/looks';
import type { WaitingRequest } from '../ApprovalsQueue';
import { asDrawn } from './asDrawn';
import { Head, ItemCard, PageLink } from './parts';

/** What a rep asks for. A customer that is to be defined is defined on the request's own page. */
export function RequestItem({ item }: { item: WaitingRequest }) {
  const { id, type, of, customer, ctype, cid, created_at, text, own } = item;
  const isOver = use(ItemOver);
  return (
    <ItemCard>
      <Head title={type} of={item}>
        {of && !isBuiltin(of) && of.name !== type && <TypeBadge of={of} />}
      </Head>
      <Row wrap>
        {customer && ctype && cid != null && (
          <>
            <TextLink label={customer.title} onPress={() => openPage(`/customer/${ctype}/${cid}`)} />
            <T muted>·</T>
          </>
        )}
        <T v="small" muted>
          {jdate(created_at)}
        </T>
      </Row>
      {!!text && (
        <T v="small" numberOfLines={6}>
          {text}
        </T>
      )}
      <OwnRows own={own} />
      {isDefine(item) ? (
        <>
          {!isOver && (
            <Button
              small
              kind="primary"
              icon="account-plus-outline"
              title="تعریف مشتری و تأیید درخواست"
              onPress={() => openPage(`/request/${id}`)}
            />
          )}
          <DecideBar kind="request" id={id} look={asDrawn('reqs', item)} approve={false} />
        </>
      ) : (
        <>
          <PageLink label="جزئیات درخواست" href={`/request/${id}`} />
          <DecideBar kind="request" id={id} look={asDrawn('reqs', item)} />
        </>
      )}
    </ItemCard>
  );
}

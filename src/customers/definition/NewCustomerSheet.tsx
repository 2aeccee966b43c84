import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { api } from '@/core/client';
import { Button, Chip, Field, Segmented, Toggle } from '@/core/controls';
import { useSafeRetry } from '@/core/done';
import { Columns, Row } from '@/core/layout';
import { DROPS_CHANGES, openPage, useCloseGuard } from '@/core/navigation';
import { OverNotice } from '@/core/newest';
import { rows, useAction } from '@/core/reads';
import { Sheet, useOpening } from '@/core/sheets';
import { Banner, errorText, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { useToast } from '@/core/toast';
import { useTypedOutlivesApp } from '@/services/away';
import { splitRef, tight, titleOf } from '@/services/customers';
import { FirstPlace } from './FirstPlace';
import { bodyOf, canSend, type DefineRequest, type NewCustomer, newCustomer } from './form';
import type { NewCustomerBody, NewCustomerReply } from './types';

/** Customers of that name. */
interface Found {
  rows: { ctype: string; name: string; city?: string | null }[];
}

export interface NewCustomerSheetProps {
  open: boolean;
  onClose: () => void;
  /** Who can get the customer on the list. */
  reps: readonly { id: number; name: string }[];
  /** A rep's request for this customer; it is approved with the definition. */
  request?: DefineRequest;
  /** That has been answered meanwhile: what is typed stays, and can't be sent. */
  isAnswered?: boolean;
}

/** A manager defines a customer. Each opening, and each request, begins afresh. */
export function NewCustomerSheet(props: NewCustomerSheetProps) {
  const { count } = useOpening(props.open);
  return <NewCustomerForm key={`${count} ${props.request?.id}`} {...props} />;
}

function NewCustomerForm({ open, onClose, reps, request, isAnswered }: NewCustomerSheetProps) {
  const toast = useToast();
  const [begun, setBegun] = useState(() => newCustomer(request));
  const [customer, setCustomer] = useState(begun);
  const opening = useOpening(open);

  const post = useSafeRetry((body: NewCustomerBody) => api.post<NewCustomerReply>('/admin/customers', body), {
    where: 'فهرست مشتریان',
    path: '/customers',
    query: ({ ctype, name: q }) => ({ type: ctype, q, scope: 'all', page: 1 }),
    count: ({ rows: found }: Found, { ctype, name, city }) =>
      rows(found).filter(
        (one) =>
          tight(titleOf(one)) === tight(titleOf({ ctype, name })) &&
          (!city || tight(one.city) === tight(city)),
      ).length,
  });
  const define = useAction(
    async (body: NewCustomerBody): Promise<NewCustomerReply | null> => {
      const reply = await post(body);
      // at once: the phone may end the app while the lists are still read, and would bring back what is defined
      if (reply) setBegun(customer);
      return reply;
    },
    {
      invalidate: ['/customers', '/requests', '/admin'],
      refreshWhenUnsure: true,
      onSuccess: (reply) => {
        if (!reply) return;
        const { message, ref } = reply;
        toast(message);
        if (!opening.isOpen()) return;
        onClose();
        const page = ref && splitRef(ref);
        if (page) openPage({ pathname: '/customer/[ctype]/[cid]', params: page });
      },
    },
  );

  // the own definition answers it too
  const isLate = isAnswered && !define.isPending && !define.data;

  const isChanged = JSON.stringify(customer) !== JSON.stringify(begun);
  const close = useCloseGuard(isChanged, DROPS_CHANGES, onClose, define.isPending);
  useTypedOutlivesApp({
    name: `new-customer-${request?.id ?? ''}`,
    isReady: open,
    isChanged: open && isChanged,
    typed: () => ({ customer, sent: post.open() }),
    putBack(left) {
      setCustomer(left.customer);
      post.reopen(left.sent);
    },
  });

  const { type, name, specialty, city, phone, address, target, reps: chosen } = customer;
  const isDoctor = type === 'doctor';
  const set = (part: Partial<NewCustomer>) => setCustomer((now) => ({ ...now, ...part }));
  const choose = (rep: number) =>
    set({ reps: chosen.includes(rep) ? chosen.filter((one) => one !== rep) : [...chosen, rep] });

  return (
    <Sheet
      open={open}
      onClose={close}
      title={request ? 'تعریف مشتری از درخواست' : 'مشتری تازه'}
      footer={
        <View style={styles.footer}>
          {isLate && <OverNotice why="این درخواست در این میان پاسخ گرفته است" />}
          {define.isError && !isLate && (
            <Banner tone="red" icon="alert-circle-outline">
              {errorText(define.error)}
            </Banner>
          )}
          <Button
            kind="primary"
            title={request ? 'تعریف و تأیید درخواست' : 'تعریف مشتری'}
            disabled={isLate || !canSend(customer)}
            busy={define.isPending}
            onPress={() => {
              define.mutate(bodyOf(customer, request), {
                onError: (error) => {
                  // in the sheet it stands over the button
                  if (!opening.isOpen()) toast(errorText(error), 'red');
                },
              });
            }}
          />
        </View>
      }
    >
      <Stale on={define.isPending} gap={space.s3}>
        <Segmented
          value={type}
          options={[
            { id: 'doctor', label: 'پزشک' },
            { id: 'pharmacy', label: 'داروخانه' },
            { id: 'center', label: 'بیمارستان یا مرکز' },
          ]}
          onChange={(next) => set({ type: next })}
        />
        <Field
          label="نام"
          placeholder={isDoctor ? 'بدون «دکتر»' : undefined}
          maxLength={120}
          value={name}
          onChangeText={(text) => set({ name: text })}
        />
        {isDoctor && (
          <Field
            label="تخصص"
            maxLength={60}
            value={specialty}
            onChangeText={(text) => set({ specialty: text })}
          />
        )}
        <Columns min={130}>
          <Field label="شهر" maxLength={60} value={city} onChangeText={(text) => set({ city: text })} />
          <Field
            label="تلفن"
            maxLength={30}
            keyboardType="phone-pad"
            value={phone}
            onChangeText={(text) => set({ phone: text })}
          />
        </Columns>
        <Field
          label="نشانی"
          multiline
          maxLength={300}
          value={address}
          onChangeText={(text) => set({ address: text })}
        />
        {isDoctor && <FirstPlace customer={customer} set={set} />}
        {reps.length > 0 && (
          <>
            <T v="label">در فهرست مدرپ</T>
            <Row wrap>
              {reps.map(({ id, name: rep }) => (
                <Chip
                  key={id}
                  label={rep}
                  on={chosen.includes(Number(id))}
                  onPress={() => choose(Number(id))}
                />
              ))}
            </Row>
          </>
        )}
        {isDoctor && chosen.length > 0 && (
          <Toggle label="در فهرست هدف" value={target} onChange={(on) => set({ target: on })} />
        )}
        <T v="small" muted>
          مکان دقیق با نخستین ویزیت در محل یا پیشنهاد مکان مدرپ ثبت می‌شود.
        </T>
      </Stale>
    </Sheet>
  );
}

const styles = StyleSheet.create({ footer: { gap: space.s2 } });

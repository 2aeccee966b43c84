import { useState } from 'react';
import { ApiError, api } from '@/core/client';
import { Button, Field, Select } from '@/core/controls';
import { type DoneReply, useSafeRetry, useSheetSave } from '@/core/done';
import { fa } from '@/core/format';
import { DROPS_CHANGES, useCloseGuard } from '@/core/navigation';
import { changedFields, useNewest } from '@/core/newest';
import { readNewest, rows } from '@/core/reads';
import { Sheet, useOpening } from '@/core/sheets';
import { FailureBanner, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { MessageBody, ProductMessage, ProductsData } from './ProductsData';

/** What a sheet was opened for. It stays so, whatever product shows behind it by then. */
export interface EditedMessage {
  product: string;
  /** None for a new one. */
  message: ProductMessage | undefined;
  /** The product's messages by then. */
  known: ProductsData;
}

interface MessageSheetProps extends EditedMessage {
  open: boolean;
  onClose: () => void;
  types: readonly string[];
  /** Names by key. */
  categories: Readonly<Record<string, string>>;
}

/** Writes a message about a product, or its next version. */
export function MessageSheet(props: MessageSheetProps) {
  const { count } = useOpening(props.open);
  return count > 0 && <MessageFormSheet key={count} {...props} />;
}

type Written = Pick<MessageBody, 'type' | 'category' | 'text'>;

const writtenIn = ({ type, category, text }: ProductMessage | MessageBody): Written => ({
  type,
  category: category ?? null,
  text: text.trim(),
});

function MessageFormSheet(props: MessageSheetProps) {
  const { open, onClose, product, message, known, types, categories } = props;
  const [begun] = useState<MessageBody>(() => ({
    product,
    id: message?.id ?? 0,
    ...(message ? writtenIn(message) : { type: types[0] ?? '', text: '', category: null }),
  }));
  const [form, setForm] = useState(begun);
  const set = (part: Partial<MessageBody>) => setForm((now) => ({ ...now, ...part }));

  const post = useSafeRetry((body: MessageBody) => api.post<DoneReply>('/admin/messages', body), {
    where: 'پیام‌های محصول',
    path: '/admin/products',
    query: ({ product: of }) => ({ product: of }),
    latest: () => known,
    count: ({ msgs }: ProductsData, { id, type, text, category }) =>
      rows(msgs).filter(
        (one) =>
          (id === 0 || one.id === id) &&
          one.type === type &&
          one.text === text &&
          (one.category ?? null) === category,
      ).length,
  });
  const lay = useNewest<Written>(begun, {
    type: 'نوع پیام',
    category: (key) => `دسته پیام: ${categories[key ?? ''] ?? 'بدون دسته'}`,
    text: 'متن',
  });
  const change = async (body: MessageBody) => {
    if (!message) return post(body);
    const { msgs } = await readNewest<ProductsData>('/admin/products', { product });
    const now = rows(msgs).find(({ id }) => id === message.id);
    if (!now) throw new ApiError(404, 'این پیام دیگر وجود ندارد؛ چیزی ذخیره نشد.');
    return post({
      ...body,
      ...lay(changedFields<Written>(writtenIn(begun), writtenIn(body)), writtenIn(now)),
    });
  };
  const save = useSheetSave({
    change,
    invalidate: ['/admin/products'],
    isForm: !!message,
    nameOf: () => `پیام ${product}`,
    open,
    onClose,
  });
  const isChanged = JSON.stringify(form) !== JSON.stringify(begun);
  const close = useCloseGuard(isChanged, DROPS_CHANGES, onClose, save.isPending);
  const offered = form.type && !types.includes(form.type) ? [...types, form.type] : types;
  const text = form.text.trim();

  return (
    <Sheet
      open={open}
      onClose={close}
      title={message ? 'ویرایش پیام' : `پیام جدید | ${product}`}
      footer={
        <Button
          kind="primary"
          title={message ? 'ذخیره نسخه جدید' : 'ذخیره'}
          busy={save.isPending}
          disabled={!form.type || !text}
          onPress={() => save.send({ ...form, text })}
        />
      }
    >
      <FailureBanner text={save.failure} />
      <Stale on={save.isPending} gap={space.s3}>
        <Select
          label="نوع پیام"
          value={form.type}
          options={offered.map((type) => ({ value: type, label: type }))}
          onChange={(type: string) => set({ type })}
        />
        <Select
          label="دسته پیام"
          placeholder="بدون دسته"
          allowEmpty="بدون دسته"
          value={form.category}
          options={Object.entries(categories).map(([value, label]) => ({ value, label }))}
          onChange={(category: string | null) => set({ category })}
        />
        <Field
          label="متن"
          multiline
          style={{ minHeight: 160 }}
          value={form.text}
          onChangeText={(typed) => set({ text: typed })}
        />
        {message && <T v="small" muted>{`ذخیره، نسخه ${fa(message.version + 1)} این پیام را می‌سازد.`}</T>}
      </Stale>
    </Sheet>
  );
}

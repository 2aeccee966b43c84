import { Keyboard } from 'react-native';
import { api } from '@/core/client';
import { type DoneReply, useSafeRetry } from '@/core/done';
import { rows, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { NewProduct, ProductsData } from './ProductsData';

/** Puts a product into the visit form: a new one, or one of the company's catalogue. */
export function useAddProduct(shown: ProductsData) {
  const toast = useToast();
  const post = useSafeRetry((body: NewProduct) => api.post<DoneReply>('/admin/products', body), {
    where: 'فهرست محصولات',
    path: '/admin/products',
    count: ({ prods }: ProductsData, { name }) => rows(prods).filter((one) => one.name === name).length,
    latest: () => shown,
  });
  const add = useAction(post, {
    invalidate: ['/admin/products', '/meta'],
    untilRead: true,
    onSuccess: (reply) => reply && toast(reply.message),
  });
  return {
    isPending: add.isPending,
    send: (body: NewProduct, onSuccess?: () => void) => {
      Keyboard.dismiss();
      add.mutate(body, {
        onSuccess: (reply) => reply && onSuccess?.(),
        onError: (error) => toast(errorText(error), 'red'),
      });
    },
  };
}

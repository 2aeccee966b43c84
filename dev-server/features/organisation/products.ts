/*
 * Keeps the products of the visit form and the messages reps may use for them. A product stands
 * either in the form, under a line or under none, or in a catalogue held in memory, from which it
 * is taken once it is added. Products are known by name throughout, and the right to edit messages
 * follows from the line a product belongs to.
 */
import { z } from 'zod';
import { localStamp } from '@/core/format';
import type { MessageBody, NewProduct, Product, ProductsData } from '@/organisation/products/ProductsData';
import type { Company } from '../../company/company';
import { messageCategories } from '../../company/customers/messages';
import { linesOf, type Viewer } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { judgeManager } from './accounts';
import { lineNamed } from './reps';

const newProduct = z.strictObject({
  name: z.string().trim().min(1),
  line: z.string(),
}) satisfies z.ZodType<NewProduct>;

const message = z.strictObject({
  product: z.string().min(1),
  type: z.string().min(1),
  text: z.string().trim().min(1),
  id: z.number().int(),
  category: z.string().nullable(),
}) satisfies z.ZodType<MessageBody>;

const TYPES = ['اثربخشی', 'ایمنی', 'مقایسه', 'روش مصرف', 'دسترسی'];

/**
 * The order matters: a product's line is derived from its position, so a name inserted in the
 * middle shifts those after it.
 */
const CATALOG = [
  'Amlozel 5',
  'Amlozel 10',
  'Bisonorm',
  'Clopidex',
  'Valsarin',
  'Rosuvita',
  'Ezetimark',
  'Sertamood',
  'Levetira 500',
  'Levetira 1000',
  'Pregabel 75',
  'Donecog',
  'Risperinol',
  'Isotreva',
  'Clindaderm',
  'Hydrocort-N',
  'Betaderm',
  'Ketocare',
  'Tacroskin',
  'Minoxil 5%',
  'Vitazel کودکان',
];

/** What reps present, and what they may say of it. */
export const products: Feature = ({ call, company }) => {
  // Positions 0 to 6 go to Cardio, 7 to 12 to CNS, 13 to 19 to Derma, and 20 has no line.
  const catalog: Product[] = CATALOG.map((name, at) => ({
    id: 900 + at,
    name,
    line: at < 7 ? 'Cardio' : at === 20 ? null : at < 13 ? 'CNS' : 'Derma',
  }));
  // The visit form comes first, so the line a product was really added to wins over the one in the
  // catalogue.
  const find = (name: string) => [...activeProducts(company), ...catalog].find((one) => one.name === name);

  const mayEdit = (viewer: Viewer, name: string) => {
    const line = find(name)?.line;
    // A product without a line matches none of the viewer's, which leaves its messages to admins.
    return viewer.person.role === 'admin' || linesOf(company, viewer).some((one) => one.name === line);
  };
  const judge = (viewer: Viewer, name: string) => {
    judgeManager(viewer);
    if (!find(name)) throw new Refusal(404, 'این محصول پیدا نشد.');
    if (!mayEdit(viewer, name)) throw new Refusal(403, 'پیام‌های این محصول با لاین شما نیست.');
  };

  const query = z.strictObject({ product: z.string().optional() });
  call('GET /admin/products', { query }, ({ query: { product: asked }, ...viewer }): ProductsData => {
    judgeManager(viewer);
    const prods = activeProducts(company);
    const own = linesOf(company, viewer).filter(({ active }) => active);
    // Without a product in the query the screen opens on the first one of the viewer's own active
    // lines, or else on the first of all.
    const first = prods.find(({ line }) => own.some(({ name }) => name === line)) ?? prods[0];
    const product = asked ?? first?.name ?? '';
    if (asked && !find(asked)) throw new Refusal(404, 'این محصول پیدا نشد.');
    return {
      product,
      prods,
      catalog,
      msgs: company.productMessages
        .filter((one) => one.product === product)
        .map((one) => ({ ...one, category: one.category || null })),
      lines: own.map(({ name }) => name),
      can_edit: mayEdit(viewer, product),
      types: TYPES,
      categories: messageCategories,
    };
  });

  call('POST /admin/products', { body: newProduct }, ({ body, ...viewer }) => {
    judgeManager(viewer);
    const line = lineNamed(company, viewer, body.line);
    if (activeProducts(company).some(({ name }) => name === body.name))
      throw new Refusal(422, `«${body.name}» در فرم ویزیت هست.`);
    const known = catalog.findIndex(({ name }) => name === body.name);
    // Taken out so that it isn't offered twice. A name unknown to the catalogue gives -1 and is
    // simply added to the line.
    if (known >= 0) catalog.splice(known, 1);
    line.products.push(body.name);
    return { message: `«${body.name}» به فرم ویزیت اضافه شد.` };
  });

  call('POST /admin/messages', { body: message }, ({ body, ...viewer }) => {
    const { id, product, type, text } = body;
    const written = { type, text, category: body.category ?? '' };
    judge(viewer, product);
    const updated_at = localStamp(Date.now());
    const { productMessages } = company;
    // Id 0 means a new message. Its id is one above the highest, but at least 301: with 12 and 305
    // in use it becomes 306.
    if (id === 0) {
      productMessages.push({
        id: Math.max(300, ...productMessages.map((one) => one.id)) + 1,
        product,
        ...written,
        version: 1,
        source: 'panel',
        active: true,
        updated_at,
      });
      return { message: 'پیام ثبت شد.' };
    }
    // The product has to match as well, since judge has checked only the one named in the body; an
    // id alone could reach a message of another line.
    const before = productMessages.find((one) => one.id === id && one.product === product);
    if (!before) throw new Refusal(404, 'این پیام پیدا نشد.');
    // The old version is read before the assignment, so 1 becomes 2, and the answer below already
    // names 2. Whether the message is active stays as it was.
    Object.assign(before, { ...written, version: before.version + 1, source: 'panel', updated_at });
    return { message: `نسخه ${before.version} پیام ثبت شد.` };
  });

  call('POST /admin/messages/:id/toggle', {}, ({ params, ...viewer }) => {
    const found = company.productMessages.find(({ id }) => String(id) === params.id);
    // The message has to be found first, because the product to judge by is read from it.
    if (!found) throw new Refusal(404, 'این پیام پیدا نشد.');
    judge(viewer, found.product);
    found.active = !found.active;
    return { message: 'انجام شد.' };
  });
};

/** Those that stand in the visit form. */
function activeProducts({ lines, otherProducts, productMessages }: Company): Product[] {
  const named = [
    ...lines.flatMap((line) => line.products.map((name) => ({ name, line: line.name }))),
    ...otherProducts.map((name) => ({ name, line: null })),
  ];
  // These ids are mere positions and shift when a line further up gains a product. `n` counts
  // inactive messages too.
  return named.map((one, at) => ({
    id: at + 1,
    ...one,
    n: productMessages.filter(({ product }) => product === one.name).length,
  }));
}

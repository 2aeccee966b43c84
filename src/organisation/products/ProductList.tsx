import { type RefObject, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Chip, Field } from '@/core/controls';
import { useWide } from '@/core/data';
import { SectionFold } from '@/core/folding';
import { fa } from '@/core/format';
import { Card, ListRow, Row } from '@/core/layout';
import { figure, rows } from '@/core/reads';
import { useReveal } from '@/core/reveal';
import { Badge, Stale } from '@/core/status';
import { beginsLatin, latin, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { LinePick, lineOr } from './LinePick';
import type { Product, ProductsData } from './ProductsData';
import { useAddProduct } from './useAddProduct';

interface ProductListProps {
  data: ProductsData;
  /** The product whose messages show, or are on their way. */
  shown: string;
  onShow: (product: string) => void;
  /** Where its messages stand: on a phone far below. */
  messages: RefObject<View | null>;
  /** Under which the user may put a product. */
  lines: readonly string[];
}

/** The company's products: those in the visit form, and the others. */
export function ProductList({ data, shown, onShow, messages, lines }: ProductListProps) {
  const { c } = useTheme();
  const isWide = useWide();
  const reveal = useReveal();
  const show = (name: string) => {
    onShow(name);
    if (!isWide) reveal(messages.current);
  };
  const products = rows(data.prods);
  const catalog = rows(data.catalog);
  return (
    <Card>
      <SectionFold
        // open where there is room, also when the phone is turned
        key={String(isWide)}
        open={isWide}
        title="محصولات"
        n={products.length}
        end={
          !!shown && (
            <T v="small" muted ltr={beginsLatin(shown)} numberOfLines={1} style={styles.shown}>
              {shown}
            </T>
          )
        }
        last={catalog.length === 0}
      >
        <View>
          {products.map(({ id, name, line, n }, at) => (
            <ListRow
              key={id}
              title={
                <T ltr={beginsLatin(name)} bold={name === shown} color={name === shown ? c.blue : undefined}>
                  {name}
                </T>
              }
              meta={line || 'بدون لاین'}
              end={<Badge tone={figure(n) ? 'blue' : 'neutral'} label={`${fa(n ?? 0)} پیام`} />}
              onPress={() => show(name)}
              last={at === products.length - 1}
            />
          ))}
        </View>
        {lines.length > 0 && <AddProduct data={data} lines={lines} />}
      </SectionFold>
      {catalog.length > 0 && (
        <SectionFold title="سبد محصولات شرکت در کیوس" n={catalog.length} last>
          <Catalog products={catalog} shown={shown} onShow={show} />
        </SectionFold>
      )}
    </Card>
  );
}

function AddProduct({ data, lines }: Pick<ProductListProps, 'data' | 'lines'>) {
  const [name, setName] = useState('');
  const [chosen, setChosen] = useState<string>();
  const line = lineOr(chosen, lines);
  const add = useAddProduct(data);
  return (
    <Stale on={add.isPending} gap={space.s2}>
      <Field
        placeholder="نام محصول جدید"
        autoCapitalize="none"
        autoCorrect={false}
        style={latin}
        value={name}
        onChangeText={setName}
      />
      <LinePick lines={lines} value={line} onChange={setChosen} />
      <Row>
        <Button
          small
          icon="plus"
          title="افزودن"
          busy={add.isPending}
          disabled={!name.trim() || line === undefined}
          onPress={() => line !== undefined && add.send({ name: name.trim(), line }, () => setName(''))}
        />
      </Row>
    </Stale>
  );
}

/** More than these are searched. */
const FEW = 20;

interface CatalogProps extends Pick<ProductListProps, 'shown' | 'onShow'> {
  products: readonly Product[];
}

function Catalog({ products, shown, onShow }: CatalogProps) {
  const [text, setText] = useState('');
  const isSearched = products.length > FEW;
  const wanted = isSearched ? text.toLowerCase() : '';
  return (
    <>
      <T v="small" muted>
        در فرم ویزیت غیرفعال است؛ برای دیدن یا فعال کردن یکی را انتخاب کنید.
      </T>
      {isSearched && <Field placeholder="جستجو" autoCorrect={false} value={text} onChangeText={setText} />}
      <Row wrap>
        {products
          .filter(({ name }) => name.toLowerCase().includes(wanted))
          .map(({ id, name }) => (
            <Chip
              key={id}
              ltr={beginsLatin(name)}
              label={name}
              on={name === shown}
              onPress={() => onShow(name)}
            />
          ))}
      </Row>
    </>
  );
}

// however long its name is, the title beside it stays whole
const styles = StyleSheet.create({ shown: { flexShrink: 1, maxWidth: '50%' } });

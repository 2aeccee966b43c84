import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Chip, Field } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';

interface LineProductsProps {
  line: string;
  /** The line's own list; without one it takes the guess. */
  own: readonly string[] | undefined;
  guess: readonly string[];
  /** Of the whole company. */
  products: readonly string[];
  canEdit: boolean;
  /** Undefined goes back to the guess. */
  onChange: (products: string[] | undefined) => void;
}

/** The products that a line grades. */
export function LineProducts({ line, own, guess, products, canEdit, onChange }: LineProductsProps) {
  const list = own ?? guess;
  return (
    <View style={styles.column}>
      <Row wrap>
        <T bold>{line}</T>
        {own ? (
          <Badge tone="blue" label={`${fa(own.length)} محصول، تعیین‌شده`} />
        ) : (
          <Badge label={`${fa(guess.length)} محصول، حدس از گرید‌ها`} />
        )}
        {canEdit && own && <Button small title="بازگشت به حدس" onPress={() => onChange(undefined)} />}
      </Row>
      {list.length > 0 && (
        <Row wrap>
          {list.map((product) => (
            <Chip
              key={product}
              ltr
              on
              label={product}
              onPress={() => canEdit && onChange(list.filter((one) => one !== product))}
            />
          ))}
        </Row>
      )}
      {canEdit && <AddProduct products={products} list={list} onAdd={(one) => onChange([...list, one])} />}
    </View>
  );
}

const OFFERED = 10;

interface AddProductProps {
  products: readonly string[];
  /** Those that the line has. */
  list: readonly string[];
  onAdd: (product: string) => void;
}

function AddProduct({ products, list, onAdd }: AddProductProps) {
  const [text, setText] = useState('');
  const wanted = text.trim().toLowerCase();
  const found = wanted
    ? products.filter((one) => !list.includes(one) && one.toLowerCase().includes(wanted)).slice(0, OFFERED)
    : [];
  return (
    <>
      <Field
        placeholder="افزودن محصول: نام را بنویسید"
        autoCorrect={false}
        value={text}
        onChangeText={setText}
      />
      {found.length > 0 && (
        <Row wrap>
          {found.map((product) => (
            <Chip
              key={product}
              label={`+ ${product}`}
              onPress={() => {
                onAdd(product);
                setText('');
              }}
            />
          ))}
        </Row>
      )}
      {!!wanted && !found.length && (
        <T v="small" muted>
          محصولی با این نام نیست.
        </T>
      )}
    </>
  );
}

const styles = StyleSheet.create({ column: { gap: space.s2 } });

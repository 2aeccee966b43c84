import { memo, useEffect, useLayoutEffect, useRef } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { Chip, Field } from '@/core/controls';
import { Row } from '@/core/layout';
import { useMeta } from '@/core/reads';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { PickChip } from '../controller/PickChip';
import { AddRow } from './AddRow';
import {
  addObjection,
  dropObjection,
  noteObjection,
  noteOf,
  type Objections,
  writeObjection,
} from './objections';
import type { ReviewHandle } from './ReviewHandle';
import { RowBox } from './RowBox';

type Step = (newest: Objections) => Objections;

interface ObjectionRowsProps extends Pick<ReviewHandle, 'dispatch'> {
  s: Objections;
  /** The chosen ones. */
  products: readonly string[];
}

/** What the doctor had against a product. */
export function ObjectionRows({ s, products, dispatch }: ObjectionRowsProps) {
  const categories = useMeta().data?.labels?.objection_cat;
  // the lines themselves are made after the hooks, or every keystroke would draw all of them
  const count = s.objections.split('\n').length;

  const newest = useRef(s);
  useLayoutEffect(() => {
    newest.current = s;
  }, [s]);
  const inputs = useRef<(TextInput | null)[]>([]);
  /** The new line in which the rep goes on. */
  const next = useRef<number>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it stands there once there are more lines
  useEffect(() => {
    if (next.current !== undefined) inputs.current[next.current]?.focus();
    next.current = undefined;
  }, [count]);

  const change = (step: Step) => {
    newest.current = step(newest.current);
    dispatch({ type: 'set', patch: newest.current });
  };
  const hold = (at: number, input: TextInput | null) => {
    inputs.current[at] = input;
  };
  const write = (at: number, text: string) => {
    const breaks = text.split('\n').length - 1;
    if (breaks) next.current = at + breaks;
    change((all) => writeObjection(all, at, text));
  };
  const add = () => {
    next.current = count;
    change(addObjection);
  };

  return (
    <View style={styles.column}>
      {s.objections.split('\n').map((text, at) => (
        <Objection
          // biome-ignore lint/suspicious/noArrayIndexKey: a line is known by its place alone
          key={at}
          at={at}
          text={text}
          category={noteOf(s.objCats, text)}
          product={noteOf(s.objProds, text)}
          isOnly={count === 1}
          categories={categories}
          products={products}
          write={write}
          change={change}
          hold={hold}
        />
      ))}
      <AddRow title="افزودن اعتراض" onPress={add} />
    </View>
  );
}

interface ObjectionProps {
  at: number;
  text: string;
  category: string;
  product: string;
  isOnly: boolean;
  /** Persian names by key. */
  categories: Record<string, string> | null | undefined;
  products: readonly string[];
  write: (at: number, text: string) => void;
  change: (step: Step) => void;
  hold: (at: number, input: TextInput | null) => void;
}

/** A keystroke draws its own line anew, and none of the others. */
const Objection = memo(function Objection(props: ObjectionProps) {
  const { at, text, category, product, isOnly, categories, products, write, change, hold } = props;
  const isBlank = !text.trim();
  const candidates = !product || products.includes(product) ? products : [...products, product];
  return (
    <RowBox onRemove={isOnly && isBlank ? undefined : () => change((all) => dropObjection(all, at))}>
      <Field
        ref={(input) => hold(at, input)}
        multiline
        placeholder="اعتراض پزشک"
        value={text}
        onChangeText={(written) => write(at, written)}
        style={styles.input}
      />
      {!isBlank && (
        <CatChips
          categories={categories ?? {}}
          value={category}
          onPick={(key) => change((all) => noteObjection(all, 'objCats', text, key))}
        />
      )}
      {!isBlank && candidates.length > 1 && (
        <Row wrap>
          <T v="small" muted>
            محصول:
          </T>
          {candidates.map((one) => (
            <Chip
              key={one}
              label={one}
              on={one === product}
              onPress={() => change((all) => noteObjection(all, 'objProds', text, one))}
            />
          ))}
        </Row>
      )}
    </RowBox>
  );
});

interface CatChipsProps {
  categories: Record<string, string>;
  value: string;
  onPick: (key: string) => void;
}

function CatChips({ categories, value, onPick }: CatChipsProps) {
  const keys = Object.keys(categories);
  if (!keys.length) return null;
  return (
    <Row wrap>
      {keys.map((key) => (
        <PickChip key={key} label={categories[key] ?? key} on={key === value} value={key} pick={onPick} />
      ))}
    </Row>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.s3 },
  input: { minHeight: space.tap },
});

import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chip } from '@/core/controls';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { DuePresentation } from '@/visits/state';
import { PickChip } from '../controller/PickChip';
import type { ReviewHandle } from './ReviewHandle';

interface ProductChipsProps extends Pick<ReviewHandle, 'data' | 'dispatch'> {
  chosen: readonly string[];
}

/** So many are shown where nobody says how many belong to the rep's line. */
const SHOWN = 6;

function hintFor(lineCount: number | null | undefined, hasRanks: boolean): string | null {
  if (lineCount === 0) return 'لاین شما محصولی در سبد ندارد؛ از «محصولات دیگر» انتخاب کنید';
  if (lineCount) return 'محصولات لاین شما، به ترتیب رتبه پزشک';
  return hasRanks ? 'به ترتیب رتبه پزشک' : null;
}

/** What was presented. */
export function ProductChips({ data, chosen, dispatch }: ProductChipsProps) {
  const [isRevealed, setIsRevealed] = useState(false);
  const ranks = data?.c?.ranks ?? {};
  const products = data?.products ?? [];
  const line = products.slice(0, data?.line_n ?? SHOWN);
  // also a chosen one that isn't on offer: the rep must be able to take it back
  const others = [...new Set([...products, ...chosen])].filter((product) => !line.includes(product));
  const chosenOthers = others.filter((product) => chosen.includes(product));
  const toggle = (p: string) => dispatch({ type: 'toggleProduct', p });
  const hint = hintFor(data?.line_n, Object.keys(ranks).length > 0);
  return (
    <View style={styles.column}>
      {hint && (
        <T v="small" muted>
          {hint}
        </T>
      )}
      {data?.due.length ? (
        <View style={styles.due}>
          {data.due.map((due) => (
            <Due key={due.product} of={due} />
          ))}
        </View>
      ) : null}
      <Row wrap>
        {[...line, ...(isRevealed ? others : chosenOthers)].map((product) => (
          <PickChip
            key={product}
            label={[product, ranks[product]].filter(Boolean).join(' ')}
            on={chosen.includes(product)}
            value={product}
            pick={toggle}
          />
        ))}
        {others.length > 0 && !isRevealed && (
          <Chip
            label={`محصولات دیگر ${fa(others.length - chosenOthers.length)}`}
            onPress={() => setIsRevealed(true)}
          />
        )}
      </Row>
    </View>
  );
}

function dueText({ product, left, where, text }: DuePresentation): string {
  const named = `${product}: `;
  if (text?.startsWith(named)) return text.slice(named.length);
  return left > 0 ? `${fa(left)} ارائه ${where} مانده` : 'موعد ندارد';
}

/** How often a product should still be presented. */
function Due({ of }: { of: DuePresentation }) {
  const isDue = of.left > 0;
  return (
    <Row gap={space.s1}>
      <T v="small" bold={isDue}>
        {of.product}
      </T>
      <T v="small" muted={!isDue} style={styles.text}>
        {dueText(of)}
      </T>
    </Row>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.s3 },
  due: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.s4, rowGap: space.s1 },
  text: { flexShrink: 1 },
});

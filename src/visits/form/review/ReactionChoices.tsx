import { StyleSheet, View } from 'react-native';
import { Select } from '@/core/controls';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { VisitFormState } from '@/visits/state';
import { AiAlt } from './AiAlt';
import { optionsFor } from './optionsFor';
import type { ReviewHandle } from './ReviewHandle';

interface ReactionChoicesProps
  extends Pick<ReviewHandle, 'data' | 'dispatch'>,
    Pick<VisitFormState, 'products' | 'reaction' | 'reactions'> {
  /** What a later analysis would choose. */
  alternative: string | undefined;
  isMissing: boolean;
}

const NONE = '—';

/** How the doctor took it: to each product, or in general where none is chosen. */
export function ReactionChoices(props: ReactionChoicesProps) {
  const { data, products, reaction, reactions, alternative, isMissing, dispatch } = props;
  const look = { placeholder: NONE, allowEmpty: NONE, warn: isMissing };
  if (!products.length)
    return (
      <>
        <Select
          {...look}
          value={reaction}
          options={optionsFor(data?.reactions, reaction)}
          onChange={(next: string | null) => dispatch({ type: 'set', patch: { reaction: next } })}
        />
        <AiAlt field="reaction" text={alternative} dispatch={dispatch} />
      </>
    );
  return products.map((product) => {
    const own = Object.hasOwn(reactions, product) ? reactions[product] : null;
    return (
      <Row key={product}>
        <T ltr numberOfLines={1} style={styles.product}>
          {product}
        </T>
        <View role="group" aria-label={product} style={styles.choice}>
          <Select
            {...look}
            value={own}
            options={optionsFor(data?.reactions, own)}
            onChange={(next: string | null) => dispatch({ type: 'setReaction', p: product, r: next ?? '' })}
          />
        </View>
      </Row>
    );
  });
}

const styles = StyleSheet.create({
  product: { flex: 1, marginEnd: space.s1 },
  choice: { flex: 1 },
});

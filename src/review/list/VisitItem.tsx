import { StyleSheet, View } from 'react-native';
import { SourceBadge } from '@/core/badges';
import { reactionText } from '@/core/format';
import { ListRow } from '@/core/layout';
import { T } from '@/core/text';
import { durationText, productsText, whenText } from './texts';
import type { ListedVisit } from './types';
import { StateMarks, TypeMarks } from './VisitMarks';

interface VisitItemProps {
  visit: ListedVisit;
  /** Whose visit it is: for managers. */
  withRep: boolean;
  last: boolean;
}

/** One visit in the list. */
export function VisitItem({ visit, withRep, last }: VisitItemProps) {
  const products = productsText(visit);
  const facts = [whenText(visit), withRep && visit.rep?.name, durationText(visit), reactionText(visit)];
  return (
    <ListRow
      last={last}
      href={`/visit/${visit.id}`}
      title={visit.customer?.title || '-'}
      meta={
        <View style={styles.meta}>
          <T v="small" muted numberOfLines={2}>
            {facts.filter(Boolean).join(' | ')}
          </T>
          {products ? (
            <T v="small" muted ltr numberOfLines={1}>
              {products}
            </T>
          ) : null}
          <TypeMarks of={visit} />
        </View>
      }
      marks={
        <>
          <StateMarks of={visit} />
          <SourceBadge s={visit.source} />
        </>
      }
    />
  );
}

const styles = StyleSheet.create({ meta: { gap: 2 } });

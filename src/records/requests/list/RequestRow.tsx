import { StyleSheet, View } from 'react-native';
import { SourceBadge, StatusBadge } from '@/core/badges';
import { fa, jdate } from '@/core/format';
import { ListRow, Row } from '@/core/layout';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { OwnRows } from '@/records/looks';
import type { RequestRecord } from '../types';

interface RequestRowProps {
  request: RequestRecord;
  /** Whose it is: for managers. */
  withRep: boolean;
  last: boolean;
}

/** One request in the list. */
export function RequestRow({ request, withRep, last }: RequestRowProps) {
  const { c } = useTheme();
  const { id, type, status, source, text, own, created_at, rep, customer, response } = request;
  return (
    <ListRow
      last={last}
      href={{ pathname: '/request/[id]', params: { id } }}
      title={
        <Row texts>
          <T bold numberOfLines={2} style={styles.title}>
            {type}
          </T>
          <StatusBadge s={status} />
        </Row>
      }
      meta={
        <View style={styles.meta}>
          <Row texts>
            <T v="small" muted>{`#${fa(id)}`}</T>
            <T v="small" muted>
              {jdate(created_at)}
            </T>
            {withRep && rep ? (
              <T v="small" muted>
                {rep.name}
              </T>
            ) : null}
            {customer ? (
              <T v="small" color={c.blue}>
                {customer.title}
              </T>
            ) : null}
          </Row>
          {text ? (
            <T v="small" numberOfLines={3}>
              {text}
            </T>
          ) : null}
          <OwnRows own={own} />
          {response ? <T v="small" muted>{`پاسخ: ${response}`}</T> : null}
        </View>
      }
      end={<SourceBadge s={source} />}
    />
  );
}

const styles = StyleSheet.create({
  title: { flexShrink: 1 },
  meta: { gap: 2 },
});

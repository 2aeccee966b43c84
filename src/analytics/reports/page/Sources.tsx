import { StyleSheet, View } from 'react-native';
import { Fold } from '@/core/folding';
import { Card } from '@/core/layout';
import { rows } from '@/core/reads';
import { latin, T } from '@/core/text';
import { space } from '@/core/theme';
import type { AiReportContent, ReportSource } from '../AiReport';
import { countText, sourceName } from './texts';

/** The queries behind the report, for whoever doubts a number. */
export function Sources({ report: { sources, model } }: { report: AiReportContent }) {
  const all = rows(sources);
  return (
    <Card>
      <Fold title="منابع داده" n={all.length}>
        {all.map((source) => (
          <Source key={source.id} source={source} />
        ))}
      </Fold>
      {model ? (
        <T v="xs" muted>
          {`ساخته‌شده با ${model}`}
        </T>
      ) : null}
    </Card>
  );
}

function Source({ source: { id, purpose, total, cited, sql } }: { source: ReportSource }) {
  return (
    <View style={styles.source}>
      <T v="small" bold>
        {`${sourceName(id)}: ${purpose || 'پرس‌وجو'}`}
      </T>
      <T v="xs" muted>
        {`${countText(total ?? 0)} ردیف${cited ? '' : ' · در متن به کار نرفته'}`}
      </T>
      <T v="xs" muted exact selectable style={[latin, styles.query]}>
        {sql}
      </T>
    </View>
  );
}

const styles = StyleSheet.create({
  source: { gap: 2, paddingBottom: space.s3 },
  // the phone aligns a text by the direction of its box
  query: { direction: 'ltr', fontFamily: 'monospace' },
});

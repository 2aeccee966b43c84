import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TextLink } from '@/core/controls';
import { Dot } from '@/core/data';
import { Fold } from '@/core/folding';
import { fa } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { rows } from '@/core/reads';
import { Badge, Empty } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { byRep, isSerious, mostPressing, type RepAnomalies } from './anomalies';
import type { Anomaly, Finding, InsightsData } from './InsightsData';

/** So much shows before the user asks for all. */
const FIRST = 5;

/** What the server's rules found in the work of a team. */
export function Anomalies({ of }: { of: InsightsData }) {
  const [isOpen, setOpen] = useState(false);
  const items = rows(of.anomalies);
  const findings = rows(of.findings);
  const isWhole = isOpen || (findings.length === 0 && items.length === 0);
  return (
    <Card>
      <CardHeader
        title="ناهنجاری‌ها"
        n={items.length}
        end={
          <T v="small" muted>
            بر اساس قواعد | ۳۰ روز
          </T>
        }
      />
      {isWhole ? (
        <Groups groups={byRep(items)} />
      ) : findings.length > 0 ? (
        findings.slice(0, FIRST).map((finding) => <FindingLine key={finding.kind} finding={finding} />)
      ) : (
        mostPressing(items, FIRST).map((item, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the same text may come twice
          <Line key={at} level={item.level}>
            <T v="small">
              <T v="small" bold>{`${item.rep}: `}</T>
              {item.text}
            </T>
          </Line>
        ))
      )}
      {items.length > FIRST && (
        <TextLink
          label={isOpen ? 'بستن' : `همه (${fa(items.length)})، به تفکیک مدرپ`}
          onPress={() => setOpen(!isOpen)}
        />
      )}
      {!!of.idle && of.idle > 0 && (
        <T v="small" muted>
          {`${fa(of.idle)} مدرپ بدون ویزیت و برنامه در ۳۰ روز اخیر بررسی نشدند.`}
        </T>
      )}
    </Card>
  );
}

function Line({ level, children }: Pick<Anomaly, 'level'> & { children: ReactNode }) {
  return (
    <View style={styles.line}>
      <View style={styles.dot}>
        <Dot tone={isSerious({ level }) ? 'bad' : 'warn'} />
      </View>
      <View style={styles.text}>{children}</View>
    </View>
  );
}

function FindingLine({ finding: { level, text, n, reps } }: { finding: Finding }) {
  const isShared = n > 1;
  return (
    <Line level={level}>
      <T v="small" bold={isShared}>
        {text}
      </T>
      {isShared && (
        <T v="xs" muted numberOfLines={2}>
          {rows(reps)
            .map(({ name }) => name)
            .join('، ')}
        </T>
      )}
    </Line>
  );
}

function Groups({ groups }: { groups: RepAnomalies[] }) {
  if (groups.length === 0) return <Empty icon="check" text="ناهنجاری‌ای دیده نشد." />;
  const folds = groups.map(({ rep, items, serious }, at) => (
    <Fold
      key={rep}
      title={rep}
      open={at === 0}
      end={
        <Row gap={space.s1}>
          {serious > 0 && <Badge label={`${fa(serious)} جدی`} tone="red" />}
          {items.length > serious && <Badge label={`${fa(items.length - serious)} هشدار`} tone="amber" />}
        </Row>
      }
    >
      {items.map((item, nth) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the same text may come twice
        <Line key={nth} level={item.level}>
          <T v="small">{item.text}</T>
        </Line>
      ))}
    </Fold>
  ));
  // closer together than the parts of the card
  return <View style={styles.folds}>{folds}</View>;
}

const styles = StyleSheet.create({
  folds: { gap: space.s1 },
  line: { flexDirection: 'row', gap: space.s2 },
  // level with the middle of the first line
  dot: { paddingTop: 7 },
  text: { flex: 1 },
});

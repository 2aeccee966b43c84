import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TextLink } from '@/core/controls';
import { Disclosure } from '@/core/folding';
import { fa } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { Icon, T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { RepScore } from '../types';
import { MoreToggle, SHOWN } from './MoreToggle';
import { ScoreRow } from './ScoreRow';

interface RepsCardProps {
  rows: readonly RepScore[];
  /** Id of the rep whose evaluations show. */
  chosen: string | null;
  /** Null for the whole team. */
  choose: (rep: string | null) => void;
}

/** The team with its averages, and who wasn't evaluated. */
export function RepsCard({ rows, chosen, choose }: RepsCardProps) {
  const { c } = useTheme();
  const [isOpen, setOpen] = useState(false);
  const isChosen = ({ rep }: RepScore) => String(rep.id) === chosen;
  const evaluated = rows.filter(({ n }) => n > 0);
  const others = rows.filter(({ n }) => !n);
  // the chosen one always shows
  const shown = evaluated.filter((row, at) => isOpen || at < SHOWN || isChosen(row));
  const list = (some: readonly RepScore[]) => (
    <View>
      {some.map((row) => (
        <ScoreRow
          key={row.rep.id}
          label={row.rep.name}
          n={row.n}
          avg={row.avg}
          chosen={isChosen(row)}
          onPress={() => choose(isChosen(row) ? null : String(row.rep.id))}
        />
      ))}
    </View>
  );
  return (
    <Card>
      <CardHeader
        title="مدرپ‌ها"
        n={rows.length}
        end={chosen !== null && <TextLink label="همه تیم" onPress={() => choose(null)} />}
      />
      {list(shown)}
      <MoreToggle n={evaluated.length} open={isOpen} toggle={() => setOpen(!isOpen)} />
      {others.length > 0 && (
        <Disclosure
          color={c.amber}
          summary={
            <Row>
              <Icon name="account-clock-outline" size={16} color={c.amber} />
              <T
                v="small"
                color={c.amber}
                style={styles.shrink}
              >{`${fa(others.length)} مدرپ ارزیابی نشده (۹۰ روز اخیر)`}</T>
            </Row>
          }
        >
          {list(others)}
        </Disclosure>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({ shrink: { flexShrink: 1 } });

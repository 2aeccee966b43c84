import { StyleSheet } from 'react-native';
import { Button } from '@/core/controls';
import { Card, Row } from '@/core/layout';
import { T } from '@/core/text';
import type { TypeSpec, Values } from '../definitions';
import { UNFINISHED_FA } from '../fields';
import type { FieldInputs } from '../form';
import { FormOver } from '../form/cards';
import { ReportFields } from '../report/ReportFields';
import { tickAsks } from '../report/tickAsks';

interface TickCardProps {
  spec: TypeSpec;
  /** As stored. */
  values: Values;
  inputs: FieldInputs;
  /** The rep, when it is somebody else's record. */
  rep: string | undefined;
  ticking: boolean;
  onTick: (values: Values) => void;
  /** The record can't be ticked any more: the card stays for what is typed in it, until its user closes it. */
  onClose?: () => void;
}

/** With it a piece of work counts as done, once its report holds what it must. */
export function TickCard({ spec, values, inputs, rep, ticking, onTick, onClose }: TickCardProps) {
  const asks = tickAsks(spec, values, inputs);
  const shown = new Set(asks.fields.map(({ key }) => key));
  const unfinished = inputs.unfinishedIn(shown);
  return (
    <Card tone={shown.size > 0 ? 'warn' : undefined} style={shown.size === 0 && styles.bare}>
      {onClose && <FormOver />}
      {shown.size > 0 && !onClose && <T>برای «انجام شد» اینها را پر کنید:</T>}
      <ReportFields
        spec={spec}
        inputs={inputs}
        shown={shown}
        wrong={(key) => asks.bad[key]}
        rep={rep}
        sending={ticking}
      />
      {unfinished && (
        <T v="small" muted aria-live="polite">
          {UNFINISHED_FA[unfinished]}
        </T>
      )}
      {onClose ? (
        <Row>
          <Button kind="ghost" title="بستن فرم" onPress={onClose} />
        </Row>
      ) : (
        <Button
          kind="primary"
          icon="check"
          title="انجام شد"
          busy={ticking}
          disabled={!asks.isComplete || unfinished !== undefined}
          onPress={() => onTick(asks.values)}
        />
      )}
    </Card>
  );
}

// with nothing to ask, the button stands alone
const styles = StyleSheet.create({ bare: { gap: 0 } });

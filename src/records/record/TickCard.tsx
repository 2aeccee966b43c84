import { Button } from '@/core/controls';
import { Card } from '@/core/layout';
import { T } from '@/core/text';
import { type TypeSpec, useDefs, type Values } from '../definitions';
import { UNFINISHED_FA } from '../fields';
import type { FieldInputs } from '../form';
import { FieldList } from '../inputs';
import { tickAsks } from './tickAsks';

interface TickCardProps {
  spec: TypeSpec;
  /** As stored. */
  values: Values;
  inputs: FieldInputs;
  /** The rep, when it is somebody else's record. */
  rep: string | undefined;
  ticking: boolean;
  onTick: (values: Values) => void;
}

/** With it a piece of work counts as done, once its report holds what it must. */
export function TickCard({ spec, values, inputs, rep, ticking, onTick }: TickCardProps) {
  const defs = useDefs();
  const { server } = inputs;
  const asks = tickAsks(spec, values, inputs);
  const shown = new Set(asks.fields.map(({ key }) => key));
  const unfinished = inputs.unfinishedIn(shown);
  return (
    <Card tone={shown.size > 0 ? 'warn' : undefined}>
      {shown.size > 0 && <T>برای «انجام شد» اینها را پر کنید:</T>}
      <FieldList
        spec={spec}
        raw={inputs.raw}
        shown={shown}
        need
        changeOf={inputs.changeOf}
        setUnfinished={inputs.setUnfinished}
        errorFor={(key) => (server?.key === key ? server.text : asks.bad[key])}
        defs={defs}
        rep={rep}
      />
      {unfinished && (
        <T v="small" muted aria-live="polite">
          {UNFINISHED_FA[unfinished]}
        </T>
      )}
      <Button
        kind="primary"
        icon="check"
        title="انجام شد"
        busy={ticking}
        disabled={!asks.isComplete || unfinished !== undefined}
        onPress={() => onTick(asks.values)}
      />
    </Card>
  );
}

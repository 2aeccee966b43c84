import { Row } from '@/core/layout';
import { Labelled } from '@/records/fields/inputs';
import { customVisitTypes } from '@/visits/sending';
import { PickChip } from '../controller/PickChip';
import { type Part, shows } from '../controller/part';

export const TYPE_PICK = shows([], ['defs', 'type', 'dispatch']);

/** Records the visit on a form that the company made, instead of the plain one. */
export function VisitTypePick({ f }: { f: Part<typeof TYPE_PICK> }) {
  const { defs, type, dispatch } = f;
  const types = customVisitTypes(defs);
  if (!types.length) return null;
  const current = types.find(({ code }) => code === type?.code)?.code ?? null;
  const pick = (typeCode: string | null) => {
    if (typeCode !== current) dispatch({ type: 'set', patch: { typeCode } });
  };
  return (
    <Labelled label="فرم ویزیت">
      <Row wrap>
        <PickChip label="ویزیت" on={current === null} value={null} pick={pick} />
        {types.map(({ code, name }) => (
          <PickChip key={code} label={name} on={code === current} value={code} pick={pick} />
        ))}
      </Row>
    </Labelled>
  );
}

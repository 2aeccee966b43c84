import { Chip } from '@/core/controls';
import { Row } from '@/core/layout';
import { Labelled } from '@/records/fields/inputs';
import { customVisitTypes } from '@/visits/sending';
import type { VisitFormHandle } from '../controller/VisitFormHandle';

/** Records the visit on a form that the company made, instead of the plain one. */
export function VisitTypePick({ f }: { f: VisitFormHandle }) {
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
        <Chip label="ویزیت" on={current === null} onPress={() => pick(null)} />
        {types.map(({ code, name }) => (
          <Chip key={code} label={name} on={code === current} onPress={() => pick(code)} />
        ))}
      </Row>
    </Labelled>
  );
}

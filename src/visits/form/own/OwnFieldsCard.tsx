import { StyleSheet } from 'react-native';
import { Button } from '@/core/controls';
import { Card, CardHeader, Row } from '@/core/layout';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { FieldDef } from '@/records/definitions';
import { FieldList } from '@/records/fields/inputs';
import { ownInputsOf, ownOf, ownShown, proposedValues } from '@/visits/sending';
import { type Part, shows } from '../controller/part';
import { ownProposal } from './ownProposal';

export const OWN_FIELDS = shows(
  ['own', 'typeCode', 'absent', 'customer', 'analysis'],
  [
    'type',
    'defs',
    'draftId',
    'dispatch',
    'ownIssues',
    'ownTouched',
    'ownFound',
    'changeOwn',
    'setOwnUnfinished',
  ],
);

type OwnPart = Part<typeof OWN_FIELDS>;

/** What the visit's type asks beyond what every visit has. */
export function OwnFieldsCard({ f }: { f: OwnPart }) {
  const { s, type, defs, ownIssues, ownTouched } = f;
  const shown = ownShown(type, s.own);
  if (!type || s.absent || !shown.size) return null;
  return (
    <Card>
      <CardHeader title={`اطلاعات ${type.name}`} />
      <FieldList
        // files on their way belong to this visit and type; a retired one that is asked for leaves the built-in one
        key={`${f.draftId} ${s.typeCode} ${type.code}`}
        spec={{ ...type.spec, fields: ownOf(type) }}
        raw={ownInputsOf(type, s.own)}
        shown={shown}
        need
        changeOf={f.changeOwn}
        setUnfinished={f.setOwnUnfinished}
        errorFor={(key) =>
          ownTouched.includes(key) ? ownIssues.find((issue) => issue.key === key)?.text : undefined
        }
        found={f.ownFound}
        defs={defs}
        customer={s.customer?.id}
        under={(field) => <Proposal f={f} field={field} />}
      />
    </Card>
  );
}

/** What the AI read of a field in the report. */
function Proposal({ f, field }: { f: OwnPart; field: FieldDef }) {
  const { s, type, defs, dispatch } = f;
  const { c } = useTheme();
  const proposal = ownProposal(field, ownInputsOf(type, s.own), proposedValues(s.analysis.result), defs);
  if (!proposal) return null;
  return (
    <Row wrap>
      <T v="small" color={c.teal} style={styles.text}>
        {`پیشنهاد تحلیل: ${proposal.text}`}
      </T>
      <Button
        small
        kind="ghost"
        icon="check"
        title="استفاده"
        onPress={() => dispatch({ type: 'own', key: field.key, v: proposal.input })}
      />
    </Row>
  );
}

const styles = StyleSheet.create({ text: { flexShrink: 1 } });

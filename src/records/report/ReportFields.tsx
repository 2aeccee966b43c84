import { Stale } from '@/core/status';
import { space } from '@/core/theme';
import { type TypeSpec, useDefs } from '../definitions';
import { FieldList } from '../fields/inputs';
import type { Attendee, FieldInputs } from '../form';
import { AttendanceEditor, type AttendanceEditorProps } from '../form/attendance';

interface ReportFieldsProps {
  spec: TypeSpec;
  inputs: FieldInputs;
  shown: ReadonlySet<string>;
  /** What the phone finds wrong with a field. */
  wrong: (key: string) => string | undefined;
  /** Who came, where the record asks that. */
  people?: {
    cfg: AttendanceEditorProps['cfg'];
    rows: readonly Attendee[];
    setRows: (rows: readonly Attendee[]) => void;
    others: string;
    setOthers: (others: string) => void;
  };
  /** The rep, when it is somebody else's record. */
  rep?: string;
  /** What is on its way to the server takes no more changes. */
  sending: boolean;
}

/** What a record that was held, or done, is asked for: its fields, and who came. */
export function ReportFields({ spec, inputs, shown, wrong, people, rep, sending }: ReportFieldsProps) {
  const defs = useDefs();
  const { server } = inputs;
  const found = (key: string) => (server?.key === key ? server.text : undefined);
  /** What the server had found there is answered by a change. */
  const answered = () => {
    if (found('attendance')) inputs.setServer(undefined);
  };
  return (
    <Stale on={sending} gap={space.s3}>
      <FieldList
        spec={spec}
        raw={inputs.raw}
        shown={shown}
        need
        changeOf={inputs.changeOf}
        setUnfinished={inputs.setUnfinished}
        errorFor={(key) => found(key) ?? wrong(key)}
        found={server}
        defs={defs}
        rep={rep}
      />
      {people && (
        <AttendanceEditor
          cfg={people.cfg}
          marks
          fixedInvited
          rows={people.rows}
          onChange={(rows) => {
            people.setRows(rows);
            answered();
          }}
          others={people.others}
          onOthers={(others) => {
            people.setOthers(others);
            answered();
          }}
          error={found('attendance')}
          finding={server?.key === 'attendance' ? server : undefined}
        />
      )}
    </Stale>
  );
}

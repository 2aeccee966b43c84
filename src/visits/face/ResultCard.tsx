import { StatTile } from '@/core/data';
import { fa } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { STATUS_FA, scoreText } from './labels';
import type { FaceResult } from './types';

/** From these values on a score is shown as good; the server decides by its own. */
const ALIKE = 0.363;
const ALIVE = 0.6;

/** How the last check ended. */
export function ResultCard({
  of: { ok, status, message, score, liveness, flags, reasons },
}: {
  of: FaceResult;
}) {
  const live = liveness?.live;
  return (
    <Card tone={ok ? undefined : 'warn'}>
      <CardHeader
        title={message}
        end={<Badge tone={ok ? 'green' : 'red'} label={STATUS_FA[status] ?? status} />}
      />
      <Row wrap>
        {typeof score === 'number' && (
          <Score label="شباهت با تصویر مرجع" value={score} least={ALIKE} hint={`حد قبول ${fa(ALIKE)}`} />
        )}
        {typeof live === 'number' && (
          <Score label="زنده بودن چهره" value={live} least={ALIVE} hint="مدل ضدجعل" />
        )}
      </Row>
      <Technical marks={flags} />
      {!ok && <Technical marks={reasons} />}
    </Card>
  );
}

interface ScoreProps {
  label: string;
  value: number;
  /** What is below it is red. */
  least: number;
  hint: string;
}

function Score({ label, value, least, hint }: ScoreProps) {
  const { c } = useTheme();
  return (
    <StatTile
      label={label}
      value={scoreText(value)}
      color={value >= least ? c.green : c.red}
      sub={hint}
      minWidth={120}
    />
  );
}

/** The server's own words, for whoever looks into a failure. */
function Technical({ marks }: { marks: readonly string[] | null | undefined }) {
  if (!marks?.length) return null;
  return (
    <T v="xs" muted ltr>
      {marks.join(' · ')}
    </T>
  );
}

import { useToday } from '@/core/clock';
import { ago, hm } from '@/core/format';
import { Card, CardHeader, ListRow } from '@/core/layout';
import type { ApiRead } from '@/core/reads';
import { Badge, QueryView } from '@/core/status';
import { T } from '@/core/text';
import { STATUS_FA, scoreText } from './labels';
import type { FaceAttempt } from './types';

interface AttemptsProps {
  title: string;
  q: ApiRead<FaceAttempt[]>;
  /** They are several people's. */
  named?: boolean;
}

/** Earlier checks. */
export function Attempts({ title, q, named = false }: AttemptsProps) {
  const count = q.data?.length;
  return (
    <Card>
      <CardHeader title={title} n={count} />
      <QueryView q={q}>
        {(attempts) =>
          attempts.length ? (
            attempts.map((attempt, index) => (
              <Attempt key={attempt.id} of={attempt} named={named} last={index === attempts.length - 1} />
            ))
          ) : (
            <T v="small" muted>
              هنوز تلاشی ثبت نشده است.
            </T>
          )
        }
      </QueryView>
    </Card>
  );
}

function toneOf({ ok, status }: FaceAttempt) {
  if (ok) return 'green';
  return status === 'step_up' ? 'amber' : 'red';
}

function Attempt({ of, named, last }: { of: FaceAttempt; named: boolean; last: boolean }) {
  const { status, created_at: at, score, live, name, subject } = of;
  const when = `${ago(at, useToday())} ${hm(at)}`;
  const meta = [
    named && when,
    typeof score === 'number' && `شباهت ${scoreText(score)}`,
    typeof live === 'number' && `زنده ${scoreText(live)}`,
  ];
  return (
    <ListRow
      title={named ? name || subject : when}
      meta={meta.filter(Boolean).join(' | ')}
      end={<Badge tone={toneOf(of)} label={STATUS_FA[status] ?? status} />}
      last={last}
    />
  );
}

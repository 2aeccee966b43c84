import { View } from 'react-native';
import { Choice, type EditorContext, Note } from '@/builder/parts';
import { eventBlock } from '@/builder/spec/rights';
import { approvalFirst } from '@/builder/spec/steps';
import { setWay, WAYS, wayOf } from '@/builder/spec/ways';
import { waysProblem } from '@/builder/spec/waysProblem';
import { Card, CardHeader } from '@/core/layout';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { hasStep } from '@/records/definitions';
import { ApprovalCard } from './ApprovalCard';
import { AttendanceCard } from './AttendanceCard';
import type { BlockOf } from './BlockOf';

/** How an event counts as done; the steps of a way are switched together. */
export function EventSection({ ctx }: { ctx: EditorContext }) {
  const { page, one, spec, loaded, level, set } = ctx;
  const { catalogue } = page;
  const { c } = useTheme();
  const { code, name } = one.type;
  const current = wayOf(spec, catalogue);
  const problem = waysProblem(spec, catalogue);
  const blockOf: BlockOf = (next) => eventBlock(next, { loaded, catalogue, level, code, name });
  const wasMore = approvalFirst(loaded) || hasStep(loaded, 'attendance');
  return (
    <>
      <Card>
        <CardHeader title="روش انجام" />
        <T v="small" muted>
          هر رکورد این نوع به یکی از این سه روش انجام‌شده به شمار می‌آید. با انتخاب روش، گام‌های آن با هم روشن یا
          خاموش می‌شوند.
        </T>
        <View role="radiogroup" aria-label="روش انجام">
          {WAYS.map(({ id, label, hint }) => {
            const on = id === current;
            const block = on ? undefined : blockOf(setWay(spec, id, catalogue, loaded));
            return (
              <Choice
                key={id}
                on={on}
                label={label}
                hint={block ?? hint}
                warn={!!block && !!level}
                disabled={!level || !!block}
                onPress={() => set((now) => setWay(now, id, catalogue, loaded))}
              />
            );
          })}
        </View>
        {problem && <Note icon="alert-outline" color={c.amber} text={problem} />}
        {current === 'tick' && wasMore && (
          <Note
            icon="information-outline"
            color={c.amber}
            text="«تأیید پیش از برگزاری» و «حضور و غیاب» فقط برای رویدادی است که با «برگزار شد» ثبت می‌شود؛ با این روش خاموش شدند."
          />
        )}
      </Card>
      {current && current !== 'tick' && (
        <>
          <ApprovalCard ctx={ctx} blockOf={blockOf} />
          <AttendanceCard ctx={ctx} blockOf={blockOf} />
        </>
      )}
    </>
  );
}

import { type EditorContext, Locked, Off } from '@/builder/parts';
import { eventLive, settingLock } from '@/builder/spec/rights';
import { defOf } from '@/builder/spec/settings';
import { stepOn } from '@/builder/spec/steps';
import { setStepSetting, switchStep } from '@/builder/spec/ways';
import { Toggle } from '@/core/controls';
import { Card, CardHeader } from '@/core/layout';
import type { BlockOf } from './BlockOf';

const CODE = 'attendance';

/** Whether an event records who came. */
export function AttendanceCard({ ctx, blockOf }: { ctx: EditorContext; blockOf: BlockOf }) {
  const { page, spec, loaded, level, set } = ctx;
  const { catalogue } = page;
  const settings = stepOn(spec, CODE, catalogue);
  const block = blockOf(switchStep(spec, CODE, !settings, catalogue, loaded));
  const live = eventLive(spec, catalogue);
  return (
    <Card>
      <CardHeader title="حضور و غیاب" />
      <Off off={!level || !!block}>
        <Toggle
          label="حاضران ثبت می‌شوند"
          hint={
            (level && block) ||
            'هنگام «برگزار شد» هر دعوت‌شده «آمد»، «تا پایان ماند» یا «غایب» زده می‌شود و دیگر حاضران با نام یا از فهرست افزوده می‌شوند.'
          }
          value={!!settings}
          onChange={(on) => set((now) => switchStep(now, CODE, on, catalogue, loaded))}
        />
      </Off>
      {settings &&
        defOf(catalogue, CODE)?.settings.map((t) => {
          const value = !!settings[t.key];
          return settingLock(CODE, t, live, level) ? (
            <Locked key={t.key} label={t.label} value={value ? 'بله' : 'خیر'} />
          ) : (
            <Toggle
              key={t.key}
              label={t.label}
              value={value}
              onChange={(on) => set((now) => setStepSetting(now, CODE, t.key, on, catalogue, loaded))}
            />
          );
        })}
    </Card>
  );
}

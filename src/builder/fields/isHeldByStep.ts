import type { EditorContext } from '../parts';
import { fieldSettings, hidesSettings } from '../spec/references';
import { liveOf, settingLock } from '../spec/rights';

/**
 * Whether a step names the field in a setting that this user can't change: removed from the form, the field would keep
 * the type from being saved for good.
 */
export function isHeldByStep({ one, page, spec, level }: EditorContext, key: string): boolean {
  const live = liveOf(one, spec, page.catalogue);
  return spec.steps.some((entry) =>
    fieldSettings(entry, page.catalogue).some(({ setting, named }) => {
      if (!named.includes(key)) return false;
      if (level === 'builder' && (entry.step === 'llm' || hidesSettings(entry))) return false;
      return hidesSettings(entry) ? !setting.admin : !!settingLock(entry.step, setting, live, level);
    }),
  );
}

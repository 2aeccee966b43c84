import { useRef, useState } from 'react';
import { api, sessionNumber } from '@/core/client';
import type { DoneReply } from '@/core/done';
import { useConfirm } from '@/core/prompts';
import { useAction, useInView } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import {
  type AutoRule,
  inheritedLabel,
  type RuleChange,
  type RuleScope,
  type RuleValue,
  showValue,
} from './AutoRule';

const PATHS = ['/admin/auto-rules', '/admin/lines', '/admin/home', '/me'] as const;

export interface RuleSave {
  /** Whether the value was written. */
  save: (rule: AutoRule, value: RuleValue) => Promise<boolean>;
  lock: (rule: AutoRule, lock: boolean) => Promise<boolean>;
  /** By the rule's key. */
  errors: Readonly<Partial<Record<string, string>>>;
  /** Keys of the rules that are being changed. */
  busy: readonly string[];
}

/** Changes the rules of one level: first tells what a change does, then asks, then writes it. */
export function useRuleSave({ scope, scope_id }: RuleScope, who: string): RuleSave {
  const confirm = useConfirm();
  const toast = useToast();
  const inView = useInView();
  const [errors, setErrors] = useState<RuleSave['errors']>({});
  const [busy, setBusy] = useState<readonly string[]>([]);
  const taken = useRef(new Set<string>());
  const write = useAction((change: RuleChange) => api.put<DoneReply>('/admin/auto-rules', change), {
    invalidate: PATHS,
    refreshWhenUnsure: true,
    onSuccess: ({ message }) => toast(message),
  });

  /** From its tap to its end a rule takes no other change. */
  async function change(key: string, steps: (isOurs: () => boolean) => Promise<boolean>): Promise<boolean> {
    if (taken.current.has(key)) return false;
    taken.current.add(key);
    setBusy([...taken.current]);
    setErrors((all) => ({ ...all, [key]: undefined }));
    const session = sessionNumber();
    try {
      return await steps(() => session === sessionNumber() && inView());
    } catch (error) {
      setErrors((all) => ({ ...all, [key]: errorText(error) }));
      return false;
    } finally {
      taken.current.delete(key);
      setBusy([...taken.current]);
    }
  }

  return {
    errors,
    busy,
    save: (rule, value) =>
      change(rule.key, async (isOurs) => {
        const body = { scope, scope_id, key: rule.key, value };
        const { text } = await api.post<{ text?: string | null }>('/admin/auto-rules/preview', body);
        // no question about this over another page
        if (!isOurs()) return false;
        const inherited = inheritedLabel(rule);
        const isReset = value === null;
        const isSure = await confirm(
          `«${rule.label}»: ${isReset ? `بازگشت به ${inherited}` : showValue(rule, value)}`,
          [
            isReset
              ? `${inherited} (${rule.inherited_fa ?? ''}) برای ${who} به کار می‌رود.`
              : `این مقدار برای ${who} به کار می‌رود.`,
            text,
            'از همین حالا اعمال می‌شود؛ تصمیم‌های گذشته تغییر نمی‌کنند.',
          ]
            .filter(Boolean)
            .join('\n'),
          'ذخیره',
          'primary',
        );
        if (isSure) await write.mutateAsync(body);
        return isSure;
      }),
    lock: (rule, lock) =>
      change(rule.key, async () => {
        const { key, label } = rule;
        const isSure = await confirm(
          `${lock ? 'قفل' : 'برداشتن قفل'} «${label}»`,
          lock
            ? `هیچ مقداری تغییر نمی‌کند: «${label}» برای ${who} همچنان از تنظیم ادمین و سطح بالاتر می‌آید و تغییر بعدی شما به آن هم می‌رسد. مدیران آن را در این سطح و پایین‌تر تغییر نمی‌دهند و مقداری که مدیری گذاشته، تا قفل هست اعمال نمی‌شود (نگه داشته می‌شود).`
            : 'هیچ مقداری تغییر نمی‌کند؛ مدیران دوباره می‌توانند این قاعده را برای لاین و مدرپ‌های خود سخت‌گیرانه‌تر کنند و مقداری که مدیری نگه داشته دوباره اعمال می‌شود.',
          lock ? 'قفل' : 'برداشتن قفل',
          'primary',
        );
        if (isSure) await write.mutateAsync({ scope, scope_id, key, value: null, lock });
        return isSure;
      }),
  };
}

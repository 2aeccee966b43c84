import { useEffect, useRef, useState } from 'react';
import { api, sessionNumber } from '@/core/client';
import type { DoneReply } from '@/core/done';
import { asSeen } from '@/core/newest';
import { useConfirm } from '@/core/prompts';
import { rows, useAction, useInView } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import {
  type AutoRule,
  type AutoRulesData,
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
  /** Keys of the rules that are being changed, from the tap to its end. */
  busy: readonly string[];
  /** Keys of those whose change is on its way: the user has agreed to it. */
  sending: readonly string[];
}

interface Write {
  change: RuleChange;
  /** Rejects when a colleague has changed the rule since it was drawn. */
  look?: () => Promise<unknown>;
}

/** Changes the rules of one level: first tells what a change does, then asks, then writes it. */
export function useRuleSave({ scope, scope_id }: RuleScope, who: string): RuleSave {
  const confirm = useConfirm();
  const toast = useToast();
  const inView = useInView();
  const [errors, setErrors] = useState<RuleSave['errors']>({});
  const [busy, setBusy] = useState<readonly string[]>([]);
  const taken = useRef(new Set<string>());
  const isDrawn = useRef(true);
  const [page] = useState(() => new AbortController());
  useEffect(() => {
    isDrawn.current = true;
    return () => {
      isDrawn.current = false;
      // another level takes no question back, another page does
      if (!inView()) page.abort();
    };
  }, [inView, page]);

  const write = useAction(
    async ({ change, look }: Write) => {
      await look?.();
      return api.put<DoneReply>('/admin/auto-rules', change);
    },
    { invalidate: PATHS, refreshWhenUnsure: true, onSuccess: ({ message }) => toast(message) },
  );
  /** Under its rule, or wherever the user is by now. */
  const tell = ({ key, label }: AutoRule, error: unknown, mayBeMade = false) => {
    if (isDrawn.current && inView()) setErrors((all) => ({ ...all, [key]: errorText(error, mayBeMade) }));
    else toast(`${label}: ${errorText(error)}`, 'red');
  };
  const send = (rule: AutoRule, what: Write) =>
    new Promise<boolean>((done) => {
      write.mutate(what, {
        onSuccess: () => done(true),
        onError: (error, _, mayBeMade) => {
          tell(rule, error, mayBeMade);
          done(false);
        },
      });
    });

  /** From its tap to its end a rule takes no other change. */
  async function change(
    rule: AutoRule,
    steps: (isOurs: () => boolean) => Promise<boolean>,
  ): Promise<boolean> {
    const { key } = rule;
    if (taken.current.has(key)) return false;
    taken.current.add(key);
    setBusy([...taken.current]);
    setErrors((all) => ({ ...all, [key]: undefined }));
    const session = sessionNumber();
    const isMade = await steps(() => session === sessionNumber() && inView()).catch((error) => {
      if (session === sessionNumber()) tell(rule, error);
      return false;
    });
    taken.current.delete(key);
    setBusy([...taken.current]);
    return isMade;
  }

  return {
    errors,
    busy,
    sending: write.pending.map(({ change: { key } }) => key),
    save: (rule, value) =>
      change(rule, async (isOurs) => {
        const body = { scope, scope_id, key: rule.key, value };
        const look = () =>
          asSeen<Pick<AutoRulesData, 'rules'>>({
            path: '/admin/auto-rules',
            query: scope === 'company' ? {} : { [scope]: scope_id },
            seen: { rules: [rule] },
            part: ({ rules }) => rows(rules).find(({ key }) => key === rule.key)?.value,
          });
        const [{ text }] = await Promise.all([
          api.post<{ text?: string | null }>('/admin/auto-rules/preview', body),
          // also when the preview is refused, as an admin has just locked the rule: then the page shows that
          look(),
        ]);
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
          page.signal,
        );
        // the question may have stood there for long
        return isSure && send(rule, { change: body, look });
      }),
    lock: (rule, lock) =>
      change(rule, async () => {
        const { key, label } = rule;
        const isSure = await confirm(
          `${lock ? 'قفل' : 'برداشتن قفل'} «${label}»`,
          lock
            ? `هیچ مقداری تغییر نمی‌کند: «${label}» برای ${who} همچنان از تنظیم ادمین و سطح بالاتر می‌آید و تغییر بعدی شما به آن هم می‌رسد. مدیران آن را در این سطح و پایین‌تر تغییر نمی‌دهند و مقداری که مدیری گذاشته، تا قفل هست اعمال نمی‌شود (نگه داشته می‌شود).`
            : 'هیچ مقداری تغییر نمی‌کند؛ مدیران دوباره می‌توانند این قاعده را برای لاین و مدرپ‌های خود سخت‌گیرانه‌تر کنند و مقداری که مدیری نگه داشته دوباره اعمال می‌شود.',
          lock ? 'قفل' : 'برداشتن قفل',
          'primary',
        );
        return isSure && send(rule, { change: { scope, scope_id, key, value: null, lock } });
      }),
  };
}

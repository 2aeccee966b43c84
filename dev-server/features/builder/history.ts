import type { TypeEvent } from '@/builder/TypeDetail';
import { localStampSeconds } from '@/core/format';
import type { Definitions } from '../../company/records/recordTypes';
import { BUILT_IN } from './catalogue';

const DAY = 86_400_000;

/** Who did what to each type. */
export function makeHistory({ published, drafts }: Definitions) {
  const events: (TypeEvent & { code: string })[] = [];
  const add = (code: string, event: Omit<TypeEvent, 'id' | 'at'>, at = Date.now()) =>
    events.push({ ...event, code, id: events.length + 1, at: localStampSeconds(at) });

  const daysAgo = (days: number) => Date.now() - days * DAY;
  for (const { code, version } of published) {
    const isOwn = !BUILT_IN.includes(code);
    if (version === 1 && isOwn)
      add(code, { what: 'created', detail: 'training', by: 'کاوه مهرجو' }, daysAgo(90));
    const event = isOwn ? { what: 'published', by: 'کاوه مهرجو' } : { what: 'installed', by: 'system' };
    add(code, { ...event, version }, daysAgo(88 - version * 20));
  }
  for (const { code } of drafts) add(code, { what: 'draft', by: 'مهسا کیانی' }, daysAgo(2));

  return {
    add,
    /** The newest first. */
    of: (code: string): TypeEvent[] =>
      events
        .filter((event) => event.code === code)
        .map(({ code: _, ...event }) => event)
        .reverse(),
  };
}

export type History = ReturnType<typeof makeHistory>;

import type { ToneName } from '@/core/theme';
import type { Companion } from '@/services/companions';

interface Relation {
  /** Of one person. */
  label: string;
  /** Of all of them. */
  group: string;
  tone: ToneName;
}

/** What a companion is to the rep, in the order in which they are listed. */
export const RELATION: Readonly<Record<string, Relation>> = {
  manager: { label: 'مدیر', group: 'مدیر مستقیم', tone: 'blue' },
  delegate: { label: 'جانشین ارزیابی', group: 'جانشین ارزیابی (تفویض مدیر)', tone: 'violet' },
  team: { label: 'هم‌تیمی', group: 'هم‌تیمی‌ها', tone: 'neutral' },
};

/** Who stands in the list after a search, by relation. */
export const companionGroups = (people: readonly Companion[], search: string) =>
  Object.entries(RELATION)
    .map(([relation, { group }]) => ({
      group,
      people: people.filter(
        (one) => one.relation === relation && `${one.name ?? ''}\n${one.area ?? ''}`.includes(search),
      ),
    }))
    .filter(({ people }) => people.length > 0);

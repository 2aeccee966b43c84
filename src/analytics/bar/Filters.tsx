import { useState } from 'react';
import { fa } from '@/core/format';
import { peopleOptions, textOptions } from '@/services/selects';
import {
  appliedKeys,
  type BiAnswerContext,
  type BiMeta,
  type BiParams,
  type BiView,
  type FilterKey,
  type SetParams,
} from '../context';
import { chosen, repsInReach } from './choices';
import { MenuPill } from './MenuPill';
import { MORE_KEYS, MoreSheet } from './MoreSheet';
import { Pill } from './Pill';

interface FiltersProps {
  meta: BiMeta;
  p: BiParams;
  ctx: BiAnswerContext | undefined;
  view: BiView;
  set: SetParams;
}

/** What an account with several reps narrows the dashboard by. */
export function Filters({ meta, p, ctx, view, set }: FiltersProps) {
  const [more, setMore] = useState(false);
  const { reps, lines, managers, provinces } = meta.filters;
  const hasTeam = reps.length > 1;
  const isRepView = view.id === 'rep';
  const applied = appliedKeys(view);
  const offered = MORE_KEYS.filter((key) => applied.includes(key));
  const active = offered.filter((key) => p[key]).length;

  const people = peopleOptions(repsInReach(reps, p));
  const filter = (key: FilterKey, label: string, options: { value: string; label: string }[]) => (
    <MenuPill
      label={label}
      all="همه"
      on={!!p[key]}
      value={p[key]}
      options={options}
      onPick={(value) => set(chosen(key, value, p, reps))}
    />
  );
  const shown = ctx?.rep?.id;

  return (
    <>
      {isRepView && hasTeam && (
        <MenuPill
          label="مدرپ"
          value={p.rep ?? (shown == null ? undefined : String(shown))}
          options={people}
          onPick={(rep) => set({ rep })}
        />
      )}
      {hasTeam && lines.length > 1 && filter('line', 'لاین', textOptions(lines))}
      {hasTeam && (managers?.length ?? 0) > 1 && filter('manager', 'تیم', peopleOptions(managers))}
      {hasTeam && provinces.length > 1 && filter('province', 'استان', textOptions(provinces))}
      {hasTeam && !isRepView && applied.includes('rep') && filter('rep', 'مدرپ', people)}
      {offered.length > 0 && (
        <Pill
          icon={active ? 'filter' : 'filter-outline'}
          on={active > 0}
          dashed={active === 0}
          spoken={
            active ? `فیلتر‌های بیشتر، ${fa(active)} فعال` : 'فیلتر‌های بیشتر: محصول، نوع مشتری، تخصص، گرید'
          }
          label={active ? `فیلتر‌های بیشتر (${fa(active)})` : 'فیلتر‌های بیشتر'}
          onPress={() => setMore(true)}
        />
      )}
      <MoreSheet open={more} onClose={() => setMore(false)} meta={meta} p={p} set={set} />
    </>
  );
}

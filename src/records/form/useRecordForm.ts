import { useLayoutEffect, useReducer, useState } from 'react';
import { effectiveUser } from '@/core/client';
import { readClock, useTimeDrawn, useToday } from '@/core/clock';
import { useAuth, useUser } from '@/services/session';
import { liveFields, type RecordType, useDefs } from '../definitions';
import { buildBody } from './body';
import { formFrom, initialForm } from './initialForm';
import { issues } from './issues';
import { formMoment, shownKeys } from './moments';
import { type Held, hasPlaceFor, openForm } from './openForm';
import { sendTitle } from './sendTitle';
import type { RecordFormHandle, RecordFormOptions, Who } from './types';

/** Who fills the form in: a record that waited is judged in the mode it was begun in. */
function useWho({ rep, mode }: RecordFormOptions) {
  const user = useUser();
  const { account, mode: current } = useAuth();
  const own = mode ?? current;
  const role = effectiveUser(account, own)?.role ?? user.role;
  return { mode: own, who: { role, forOther: !!rep && rep !== user.id } satisfies Who };
}

/** Holds one record form. The handle goes to each of its cards. */
export function useRecordForm(
  newestType: RecordType | undefined,
  options: RecordFormOptions = {},
): RecordFormHandle {
  'use no memo'; // the form changes outside of it
  const defs = useDefs();
  const { who, mode } = useWho(options);
  const today = useToday();
  const now = useTimeDrawn();
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);
  const rep = options.rep ?? undefined;

  const begin = (refusal?: RecordFormOptions['refusal']) => {
    const start = { ...options, defs, today: readClock().today };
    return openForm(
      newestType,
      (made) => (options.saved ? formFrom(made, options.saved, start) : initialForm(made, start)),
      { server: refusal, wasSaved: !!options.saved },
    );
  };
  const [opened, setOpened] = useState(() => begin(options.refusal));
  let own = opened;
  if (own.code !== newestType?.code) {
    own = begin();
    setOpened(own);
  }
  // before the effects of the cards: they may have something to tell
  useLayoutEffect(() => {
    own.isOpen = true;
    return () => {
      own.isOpen = false;
    };
  }, [own]);

  // the definitions may be read anew at any time
  useLayoutEffect(() => {
    if (newestType) own.follow(newestType);
  });

  const held = own.held.useNow();
  const form = held?.form;
  // a draft that is being designed changes within its version
  const type = held?.type.version === newestType?.version ? newestType : held?.type;
  const found = type && form ? issues(type, form, { today, now, who }) : [];
  const shown = type && form ? shownKeys(type, form, today, who) : new Set<string>();

  const unfinishedOf = (newest: Held | undefined) =>
    liveFields(type?.spec)
      .map(({ key }) => (shown.has(key) ? newest?.unfinished[key] : undefined))
      .find(Boolean);

  const confirmed: RecordFormHandle['confirmed'] = () => {
    const newest = own.held.now();
    if (!type || !newest || unfinishedOf(newest)) return undefined;
    const clock = readClock();
    const then = { type, form: newest.form, today: clock.today, who };
    const isAsDrawn =
      issues(type, newest.form, { ...clock, who }).length === 0 &&
      sendTitle(then) === sendTitle({ type, form, today, who });
    if (!isAsDrawn) {
      drawAgain();
      return undefined;
    }
    return { form: newest.form, body: buildBody(type, newest.form, { today: clock.today, who, rep }) };
  };

  return {
    begun: own.number,
    isOpen: () => own.isOpen,
    type,
    form,
    isChanged: !!held && (held.touched.size > 0 || unfinishedOf(held) !== undefined),
    defs,
    today,
    now,
    who,
    rep,
    mode,
    issues: found,
    shown,
    moment: type && form && formMoment(type, form, today, who),
    server: held?.server,
    errorFor(key) {
      if (held?.server?.key === key) return held.server.text;
      return held?.touched.has(key) ? found.find((issue) => issue.key === key)?.text : undefined;
    },
    unfinished: unfinishedOf(held),
    set: own.set,
    changeOf: own.changeOf,
    setUnfinished: own.setUnfinished,
    setAttendees: own.setAttendees,
    setServer: own.setServer,
    hasPlaceFor: (key) => !!held && hasPlaceFor(held, key),
    wantNewest: own.wantNewest,
    reset: () => setOpened(begin()),
    confirmed,
  };
}

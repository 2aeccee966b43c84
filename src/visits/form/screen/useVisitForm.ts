import { useLocalSearchParams } from 'expo-router';
import { useIsFocused } from 'expo-router/react-navigation';
import { useEffect, useState } from 'react';
import { useReasonPrompt } from '@/core/prompts';
import { useMeta } from '@/core/reads';
import { useShared } from '@/core/shared';
import { useLastWord, useToast } from '@/core/toast';
import { useDefs } from '@/records/definitions';
import type { FormIssue } from '@/records/fields';
import { useRecorder } from '@/records/fields/files';
import { NOT_DELETED } from '@/records/form/outbox';
import { useUser } from '@/services/session';
import { discardDraft, isSameVisit } from '@/visits/drafts';
import { formType, ownIssues } from '@/visits/sending';
import { hasContent, hasReport, isLive, uploadIds } from '@/visits/state';
import { useCheckin } from '../checkin/useCheckin';
import { useFormData } from '../controller/useFormData';
import { useNow } from '../controller/useNow';
import type { VisitFormHandle } from '../controller/VisitFormHandle';
import { unsentFiles } from '../own/ownInputs';
import { visitSteps } from './visitSteps';

const LIVE_MIN = 30;
const MAX_FILES = 12;

/** Own fields whose issues show, and the one that kept the visit from being saved. */
interface Touched {
  /** A visit that is opened again begins without. */
  stay: number;
  keys: readonly string[];
  found?: FormIssue;
}

/**
 * Records one visit after another. The screen mounts it anew for each account and mode, once `useVisitsRead` says
 * that the drafts are known.
 */
export function useVisitForm(): VisitFormHandle {
  const { id: user } = useUser();
  const [steps] = useState(() => visitSteps(user));
  const { form, analysis, files } = steps;
  const { s, draftId, restored, holds, stay } = useShared(form);
  const isSaving = useShared(steps.saving.busy);
  const unfinished = useShared(steps.own.unfinished);
  useEffect(() => form.attach(), [form]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: whenever there may be some
  useEffect(() => steps.own.handIn(), [steps, stay, s.ownFiles]);

  const toast = useToast();
  const lastWord = useLastWord();
  const { ask, node: reasonNode } = useReasonPrompt();
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) form.putBack();
  }, [isFocused, form]);
  const opening = useLocalSearchParams<{ customer?: string; draft?: string }>();
  const now = useNow();
  const rules = useMeta().data?.rules;
  const defs = useDefs();

  const [reviewNudge, setReviewNudge] = useState(0);
  const [touched, setTouched] = useState<Touched>({ stay, keys: [] });
  const { keys: ownTouched, found: ownFound } = touched.stay === stay ? touched : { keys: [] };
  const touchOwn = (keys: readonly string[], found = ownFound) =>
    setTouched({ stay, keys: [...new Set([...ownTouched, ...keys])], found });
  const showOwn = (found: readonly FormIssue[]) =>
    touchOwn(
      found.map(({ key }) => key),
      // anew, also when it is the same
      found[0] && { ...found[0] },
    );
  const showReview = () => {
    form.dispatch({ type: 'set', patch: { reviewOpen: true } });
    setReviewNudge((count) => count + 1);
  };

  const { form: read, data, keptAt, keptGeneric } = useFormData(form, s, isSaving);
  const { own, absent } = s;
  const isDouble = s.vtype === 'in_person' && !absent && s.double;
  const type = formType(defs, s.typeCode, isDouble);
  const issues = [...unsentFiles(unfinished), ...ownIssues(type, own, absent)];
  const maxFiles = rules?.max_per_visit ?? MAX_FILES;
  const liveMin = data?.live_min ?? rules?.late_min ?? LIVE_MIN;
  const live = isLive(s, liveMin, now);
  // the position of a visit that waited on the phone is known
  const onSite = !!s.customer && s.vtype === 'in_person' && live && !s.offline;
  const { checkin, place, arrival, markArrival } = useCheckin(form, data, onSite, isFocused);

  const recorder = useRecorder((f) => void files.add([{ f, kind: 'voice' }], { isSpoken: true }));
  const isRecording = recorder.on || recorder.starting || recorder.stopping;
  const held = holds > 0 || isRecording;
  /** Also by what was tapped since the last drawing. */
  const isHeld = () => held || form.now().holds > 0;

  const startOver = () => {
    if (isHeld()) return;
    void form.flush();
    // the book tells the form that the visit is gone
    void discardDraft(user, draftId).then((outcome) => outcome === 'unwritten' && toast(NOT_DELETED, 'red'));
  };
  const newVisit = () => {
    if (!isHeld()) form.reset();
  };

  useEffect(() => {
    steps.surround({
      toast,
      lastWord,
      askReason: ask,
      data,
      type,
      ownIssues: issues,
      maxFiles,
      liveMin,
      proof: checkin.proof,
      isRecording,
      isSaving,
      showReview,
      touchOwn,
      showOwn,
      isInFront: () => isFocused && !opening.customer && !opening.draft,
    });
  });

  return {
    s,
    latest: () => form.now().s,
    hasContent: hasContent(s),
    hasReport: hasReport(s),
    dispatch: form.dispatch,
    form: read,
    data,
    live,
    liveMin,
    onSite,
    checkin,
    place,
    arrival,
    markArrival,
    expectFiles: files.expect,
    addFiles: files.add,
    remove: files.remove,
    retry: files.retry,
    analyze: analysis.analyze,
    rec: {
      ...recorder,
      // what was spoken must find its place
      start: () => {
        if (steps.saving.busy.now() || files.isFull()) return;
        // until the next drawing knows of the recording
        setTimeout(form.hold());
        recorder.start();
      },
    },
    save: steps.saving.save,
    saving: isSaving,
    held,
    showReview,
    reviewNudge,
    reasonNode,
    type,
    defs,
    ownIssues: issues,
    ownTouched,
    ownFound,
    changeOwn: steps.own.changeOf,
    setOwnUnfinished: steps.own.setUnfinished,
    isOwnRecording: Object.values(unfinished).includes('recording'),
    keptAt,
    keptGeneric,
    restored,
    startOver,
    newVisit,
    openOther: (id) => !isHeld() && form.open(id),
    isStill: (shown) => isSameVisit(form.now().s, shown),
    draftId,
    uploads: uploadIds(s).length,
    maxFiles,
  };
}

import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { api } from '@/core/client';
import { Button, Chip, Field } from '@/core/controls';
import { type DoneReply, useDoneToast, useSafeRetry } from '@/core/done';
import { Row } from '@/core/layout';
import { DROPS_CHANGES, useCloseGuard } from '@/core/navigation';
import { OverNotice, useNewest, useStaying, useTellTyped } from '@/core/newest';
import { readNewest, rows, useAction } from '@/core/reads';
import { Sheet, useOpening } from '@/core/sheets';
import { errorText, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { useToast } from '@/core/toast';
import { CustomerPicker } from '@/services/customers';
import type { Customer } from '../Customer';
import { customerPath } from '../customerPath';
import type { PlaceBody, PlaceKind } from '../Place';
import { type SentCustomer, wholeCustomer } from '../wholeCustomer';
import { isLogged } from './isLogged';
import { PlacePosition } from './PlacePosition';
import { placeLabel, placeLocated } from './place';
import { newPlaceForm, type PlaceForm, type PlaceStart, viewPlaceForm } from './placeForm';
import { placeTexts } from './placeTexts';
import { PART_NAMES, TOGETHER, typedParts, whereabouts } from './whereabouts';

const PLACE_KINDS: { id: PlaceKind; label: string }[] = [
  { id: 'office', label: 'مطب' },
  { id: 'hospital', label: 'بیمارستان' },
  { id: 'clinic', label: 'درمانگاه و کلینیک' },
  { id: 'other', label: 'سایر' },
];

export interface PlaceSheetProps {
  open: boolean;
  onClose: () => void;
  d: Customer;
  /** The viewer may correct or add places, or ask for that. */
  mayChange: boolean;
  /** The viewer is no rep, and changes places without asking. */
  direct: boolean;
  start: PlaceStart;
  /** Whether something is typed that would be lost with the page. */
  onTyped: (isTyped: boolean) => void;
}

/** Corrects where a customer works, or adds a place. */
export function PlaceSheet(props: PlaceSheetProps) {
  const { count } = useOpening(props.open);
  // the last choice stays for the next place
  const [kind, setKind] = useState<PlaceKind>('office');
  const { subject, isGone, onTyped } = useStaying(props.mayChange ? props.d : null);
  if (!subject || count === 0) return null;
  const tell = (isTyped: boolean) => {
    onTyped(isTyped);
    props.onTyped(isTyped);
  };
  const ofKind = { kind, onKind: setKind };
  return <PlaceFormSheet key={count} {...props} {...ofKind} d={subject} isOver={isGone} onTyped={tell} />;
}

interface PlaceFormSheetProps extends PlaceSheetProps {
  kind: PlaceKind;
  onKind: (kind: PlaceKind) => void;
  /** The viewer may change the customer's places no more. */
  isOver: boolean;
}

function PlaceFormSheet(props: PlaceFormSheetProps) {
  const { open, onClose, d, direct, start, kind, onKind, isOver, onTyped } = props;
  const toast = useToast();
  const doneToast = useDoneToast();
  const [form, setForm] = useState(() => newPlaceForm(d, start, kind));
  const set = (part: Partial<PlaceForm>) => setForm((now) => ({ ...now, ...part }));
  const opening = useOpening(open);

  const path = customerPath(d.c);
  const post = useSafeRetry((body: PlaceBody) => api.post<DoneReply>(`${path}/place`, body), {
    where: 'محل‌های کار در صفحه مشتری',
    path,
    count: ({ place_log }: Customer, body) => rows(place_log).filter((row) => isLogged(row, body)).length,
  });
  /** The customer as he was before the user began to type over him. */
  const seen = useRef(d);
  const lay = useNewest(whereabouts(d, form.chosen), PART_NAMES, TOGETHER);
  const change = async (body: PlaceBody) => {
    if (!body.new_kind) {
      const now = wholeCustomer(await readNewest<SentCustomer>(path));
      lay(typedParts(body), whereabouts(now, body.place_id), whereabouts(seen.current, body.place_id));
    }
    return post(body);
  };
  const send = useAction(change, {
    invalidate: [path, '/admin/approvals', '/me', '/map', '/visit-form'],
    isForm: form.chosen !== 'new',
    refreshWhenUnsure: true,
    onSuccess: (reply) => {
      if (!reply) return;
      doneToast(reply);
      if (opening.isOpen()) onClose();
    },
  });

  const view = viewPlaceForm(d, form);
  const { isNew, place, hasCenter } = view;
  const texts = placeTexts(isNew, direct ? 'direct' : view.isAtOnce ? 'atOnce' : 'proposal');
  const isTyped = !view.isEmpty || form.note.trim() !== '' || form.name.trim() !== '';
  const close = useCloseGuard(isTyped, DROPS_CHANGES, onClose, send.isPending);
  // a closed sheet holds what was dropped with it
  useTellTyped(open && isTyped, onTyped);
  useEffect(() => {
    if (view.isEmpty) seen.current = d;
  }, [view.isEmpty, d]);
  const isDoctor = d.c.ctype === 'doctor';
  const places = d.places ?? [];
  const choose = (chosen: PlaceForm['chosen']) => set({ chosen, address: null, city: null });

  return (
    <Sheet
      open={open}
      onClose={close}
      title={texts.title}
      footer={
        <View style={{ gap: space.s2 }}>
          {isOver && <OverNotice why="محل‌های این مشتری را دیگر نمی‌توانید عوض کنید" />}
          <Button
            kind="primary"
            icon={texts.icon}
            title={texts.send}
            busy={send.isPending}
            disabled={isOver || view.isEmpty || view.isTooCoarse}
            onPress={() => send.mutate(view.body, { onError: (error) => toast(errorText(error), 'red') })}
          />
        </View>
      }
    >
      <Stale on={send.isPending} gap={space.s3}>
        <T v="small" muted>
          {texts.about}
        </T>
        {(places.length > 1 || isDoctor) && (
          <>
            <T v="label">{isDoctor ? 'کدام محل کار؟ (یا محل تازه)' : 'کدام محل؟'}</T>
            <Row wrap>
              {places.map((one) => (
                <Chip
                  key={one.id}
                  label={`${placeLabel(one)}${placeLocated(one) ? ' ✓' : ''}`}
                  on={one.id === place?.id}
                  onPress={() => choose(one.id)}
                />
              ))}
              {isDoctor && <Chip label="+ محل کار تازه" on={isNew} onPress={() => choose('new')} />}
            </Row>
            {place && placeLocated(place) && (
              <T v="small" muted>
                این محل موقعیت ثبت‌شده دارد؛ موقعیت تازه جای آن را می‌گیرد.
              </T>
            )}
          </>
        )}
        {isNew && (
          <>
            <T v="label">نوع محل</T>
            <Row wrap>
              {PLACE_KINDS.map(({ id, label }) => (
                <Chip
                  key={id}
                  label={label}
                  on={id === form.kind}
                  onPress={() => {
                    set({ kind: id });
                    onKind(id);
                  }}
                />
              ))}
            </Row>
            {!hasCenter && (
              <Field
                label="نام محل (اختیاری)"
                placeholder="مثلاً: بیمارستان امام، کلینیک شفا"
                maxLength={80}
                value={form.name}
                onChangeText={(name) => set({ name })}
              />
            )}
          </>
        )}
        {view.mayHaveCenter && (
          <>
            <CustomerPicker
              ctype="center"
              label={isNew ? 'کدام بیمارستان یا مرکز؟' : 'این محل کار در کدام بیمارستان یا مرکز است؟'}
              placeholder="نام بیمارستان یا مرکز (اختیاری)"
              value={form.center}
              onChange={(center) => set({ center })}
            />
            <T v="small" muted>
              {hasCenter
                ? 'پزشک در فهرست پزشکان این مرکز می‌آید و اگر مکان مرکز ثبت شده باشد، همان مکان این محل کار است.'
                : 'اگر این مرکز در زلوان هست، آن را انتخاب کنید تا پزشک در فهرست پزشکان آن بیاید.'}
            </T>
          </>
        )}
        <PlacePosition customer={d} form={form} view={view} set={set} isOpen={opening.isOpen} />
        {!(isNew && hasCenter) && (
          <>
            <Field
              label={isNew ? 'نشانی محل' : 'نشانی'}
              placeholder="خیابان، کوچه، پلاک، طبقه"
              multiline
              maxLength={300}
              value={view.address}
              onChangeText={(address) => set({ address })}
            />
            <Field label="شهر" maxLength={60} value={view.city} onChangeText={(city) => set({ city })} />
          </>
        )}
        <Field
          label="توضیح (اختیاری)"
          placeholder="مثلاً: مطب به طبقه دوم همان ساختمان رفته است"
          multiline
          maxLength={500}
          value={form.note}
          onChangeText={(note) => set({ note })}
        />
      </Stale>
    </Sheet>
  );
}

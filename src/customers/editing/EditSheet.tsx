import { useState } from 'react';
import { View } from 'react-native';
import { api } from '@/core/client';
import { Button, Field, Select, Toggle } from '@/core/controls';
import { useFailToast } from '@/core/done';
import { DROPS_CHANGES, useCloseGuard } from '@/core/navigation';
import { changedFields, isSame, OverNotice, useNewest, useStaying, useTellTyped } from '@/core/newest';
import { readNewest, useAction } from '@/core/reads';
import { Sheet, useOpening } from '@/core/sheets';
import { Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { useToast } from '@/core/toast';
import { useTypedOutlivesApp } from '@/services/away';
import type { Customer } from '../Customer';
import type { EditBody } from '../CustomerLine';
import { customerPath } from '../customerPath';
import { type SentCustomer, wholeCustomer } from '../wholeCustomer';
import {
  type EditForm,
  editableLines,
  hasTargetChoice,
  holdersOf,
  isBadVisits,
  isStored,
  newEditForm,
  removeBody,
  resumed,
  saveBody,
  sharedTexts,
  textNames,
} from './editForm';
import { type GradeChoices, gradeItems } from './gradeChoices';
import { HolderRow } from './HolderRow';
import { LineBlock } from './LineBlock';
import { useGrading } from './useGrading';

export interface EditSheetProps {
  open: boolean;
  onClose: () => void;
  d: Customer;
  /** Whether something is typed that would be lost with the page. */
  onTyped: (isTyped: boolean) => void;
}

/** Who has a customer on the list, how often each line visits, and the note that all of them share. */
export function EditSheet(props: EditSheetProps) {
  const { count } = useOpening(props.open);
  const { subject, isGone, onTyped } = useStaying(props.d.can_edit ? props.d : null);
  if (!subject || count === 0) return null;
  const tell = (isTyped: boolean) => {
    onTyped(isTyped);
    props.onTyped(isTyped);
  };
  return <EditFormSheet key={count} {...props} d={subject} isOver={isGone} onTyped={tell} />;
}

interface EditFormSheetProps extends EditSheetProps {
  /** The viewer may change the customer no more. */
  isOver: boolean;
}

function EditFormSheet({ open, onClose, d, isOver, onTyped }: EditFormSheetProps) {
  const toast = useToast();
  const fail = useFailToast();
  const [begun, setBegun] = useState(() => newEditForm(d));
  const [form, setForm] = useState(begun);
  const set = (part: Partial<EditForm>) => setForm((now) => ({ ...now, ...part }));
  const [sent, setSent] = useState<EditForm>();
  const [grades, setGrades] = useState<Record<string, GradeChoices>>({});
  const opening = useOpening(open);

  const path = customerPath(d.c);
  const lay = useNewest(sharedTexts(begun), textNames(d));
  const change = useAction(
    async (bodyFor: (now: Customer) => EditBody) => {
      const now = wholeCustomer(await readNewest<SentCustomer>(path));
      return api.patch<{ message: string }>(path, bodyFor(now));
    },
    {
      invalidate: ['/customers', '/rep/home', '/admin'],
      isForm: true,
      refreshWhenUnsure: true,
      onSuccess: ({ message }) => {
        toast(message);
        if (opening.isOpen()) onClose();
      },
    },
  );
  const grading = useGrading(d.c);
  const send = (bodyFor: (now: Customer) => EditBody) => {
    change.mutate(bodyFor, { onError: fail });
  };

  const isDoctor = d.c.ctype === 'doctor';
  const hasDetails = d.edit_details !== false;
  const holders = holdersOf(d);
  const lines = isDoctor ? (d.lines ?? []) : [];
  const editable = editableLines(d);
  const addable = (d.reps ?? []).filter((rep) => !holders.some(({ id }) => String(id) === String(rep.id)));
  const hasGrades = editable.some((line) => gradeItems(line, grades[line.line]).length > 0);
  const isEdited = !isSame(form, begun);
  const isChanged = hasGrades || isEdited;
  const isSaving = change.isPending || grading.isPending;
  const close = useCloseGuard(isChanged, DROPS_CHANGES, onClose, isSaving);
  // a closed sheet holds what was dropped with it
  useTellTyped(open && isChanged, onTyped);
  useTypedOutlivesApp({
    name: `customer-${d.c.ctype}-${d.c.id}`,
    isReady: open && !isOver,
    isChanged: open && isEdited,
    typed: () => ({ begun, form, sent }),
    putBack(left) {
      // saved, though the app didn't live to hear it
      if (isStored(d, left.begun, left.form)) return;
      const now = resumed(d, left);
      setBegun(now.begun);
      setForm(now.form);
    },
  });

  const save = () => {
    if (hasGrades)
      toast('گرید‌های انتخاب‌شده هنوز ثبت نشده‌اند؛ زیر محصولات «ثبت گرید» را بزنید یا «انصراف».', 'amber');
    else {
      setSent(form);
      send((now) => {
        // refuses where a colleague has written something else into the same field
        lay(
          changedFields(sharedTexts(begun), sharedTexts(form)),
          sharedTexts(newEditForm(now)),
          sharedTexts(begun),
        );
        return saveBody(now, begun, form);
      });
    }
  };

  return (
    <Sheet
      open={open}
      onClose={close}
      title="ویرایش"
      footer={
        <View style={{ gap: space.s2 }}>
          {isOver && <OverNotice why="ویرایش این مشتری دیگر با شما نیست" />}
          <Button
            kind="primary"
            title="ذخیره"
            busy={change.isPending}
            disabled={isOver || editable.some(({ line }) => isBadVisits(form.visits[line]))}
            onPress={save}
          />
        </View>
      }
    >
      <Stale on={change.isPending} gap={space.s3}>
        {holders.length > 0 ? (
          <View>
            <T v="label">در فهرست</T>
            {holders.map((holder) => (
              <HolderRow
                key={holder.id}
                holder={holder}
                isDoctor={isDoctor}
                target={
                  hasTargetChoice(d, holder)
                    ? {
                        value: form.targets[holder.id] ?? !!holder.target,
                        onChange: (on) => set({ targets: { ...form.targets, [holder.id]: on } }),
                      }
                    : undefined
                }
                isChanged={isChanged}
                busy={change.isPending}
                onRemove={() => send((now) => removeBody(now, holder.id))}
              />
            ))}
          </View>
        ) : (
          <T v="small" muted>
            در فهرست هیچ مدرپی نیست.
          </T>
        )}
        {holders.some(({ team }) => !team) && (
          <T v="small" muted>
            در فهرست مدرپ‌های لاین‌های دیگر هم می‌ماند؛ افزودن به فهرست مدرپ دیگر آن را از آنها برنمی‌دارد.
          </T>
        )}
        {addable.length > 0 && (
          <Select
            label={`افزودن به فهرست (${d.scope_fa ?? 'مدرپ‌های تیم شما'})`}
            placeholder="انتخاب مدرپ"
            allowEmpty="هیچ‌کدام"
            value={form.add}
            options={addable.map(({ id, name, line, area }) => ({
              value: id,
              label: name,
              sub: [line, area].filter(Boolean).join(' · '),
            }))}
            onChange={(add) => set({ add })}
          />
        )}
        {isDoctor && form.add !== null && (
          <Toggle label="در فهرست هدف" value={form.addTarget} onChange={(addTarget) => set({ addTarget })} />
        )}
        {lines.map((line) => (
          <LineBlock
            key={line.line}
            line={line}
            canEdit={editable.includes(line)}
            visits={form.visits[line.line]}
            onVisits={(text) => set({ visits: { ...form.visits, [line.line]: text } })}
            grades={grades[line.line]}
            grading={grading}
            onGrades={(choices) => setGrades((all) => ({ ...all, [line.line]: choices }))}
          />
        ))}
        {lines.length > 0 && (
          <T v="small" muted>
            {lines.some(({ editable: canEdit, line_products }) => canEdit && line_products.length > 0)
              ? 'گرید پزشک از گریدینگ محصولات هر لاین می‌آید: مدرپ لاین «اصلاح گرید» را می‌فرستد و مدیر لاین تأیید می‌کند، یا مدیر لاین از «اصلاح گرید» همین‌جا آن را ثبت می‌کند.'
              : 'گرید پزشک از گریدینگ محصولات هر لاین می‌آید؛ برای تغییر آن، مدرپ لاین «اصلاح گرید» را می‌فرستد و مدیر لاین تأیید می‌کند.'}
          </T>
        )}
        {hasDetails ? (
          <Field
            label="یادداشت (برای همه لاین‌ها)"
            multiline
            maxLength={500}
            value={form.note}
            onChangeText={(note) => set({ note })}
          />
        ) : (
          isDoctor && (
            <T v="small" muted>
              ویزیت در ماه و یادداشت این پزشک با لاینی است که او را در فهرست دارد.
            </T>
          )
        )}
      </Stale>
    </Sheet>
  );
}

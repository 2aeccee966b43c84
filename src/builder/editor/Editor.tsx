import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Segmented } from '@/core/controls';
import { useWide } from '@/core/data';
import { fa } from '@/core/format';
import { RefreshFailed } from '@/core/freshness';
import { Screen } from '@/core/layout';
import { useLeaveGuard } from '@/core/navigation';
import { useConfirm } from '@/core/prompts';
import { Stale } from '@/core/status';
import { space } from '@/core/theme';
import { useToast } from '@/core/toast';
import { useDefs } from '@/records/definitions';
import { CountingSection } from '../counting';
import { FormSection } from '../fields';
import type { EditorContext } from '../parts';
import { PreviewPane } from '../preview';
import { checkSpec } from '../spec/checkSpec';
import { knownItems } from '../spec/conditions';
import { EVENT } from '../spec/ways';
import { EventSection, StepsSection } from '../steps';
import type { TypeCatalogue } from '../TypeCatalogue';
import type { TypeDetail } from '../TypeDetail';
import { HistorySection, PublishSheet } from '../versions';
import type { DraftState } from './draftState';
import { EditorFooter } from './EditorFooter';
import { EditorNotes } from './EditorNotes';
import { footerState } from './footerState';
import { HeaderCard } from './HeaderCard';
import { useTypeDraft } from './useTypeDraft';
import { useTypeWork, type Work } from './useTypeWork';

interface EditorProps {
  page: TypeCatalogue;
  one: TypeDetail;
  start: DraftState;
  /** Why it was opened anew. */
  notice: string | undefined;
  /** What is shown couldn't be read again. */
  isOld: boolean;
  reload: (notice?: string) => void;
  gone: () => void;
}

const TABS = [
  { id: 'form', label: 'فرم' },
  { id: 'steps', label: 'مراحل' },
  { id: 'counting', label: 'شمارش و قواعد' },
  { id: 'history', label: 'تاریخچه' },
] as const;

const VIEWS = [
  { id: 'edit', label: 'ویرایش' },
  { id: 'preview', label: 'پیش‌نمایش' },
] as const;

const UNSAVED = 'تغییرات این نوع ذخیره نشده است و از بین می‌رود.';

/** One type: its draft lives here until it is saved. */
export function Editor({ page, one, start, notice, isOld, reload, gone }: EditorProps) {
  const toast = useToast();
  const confirm = useConfirm();
  const isWide = useWide(960);
  const [tab, setTab] = useState<(typeof TABS)[number]['id']>('form');
  const [view, setView] = useState<(typeof VIEWS)[number]['id']>('edit');
  // a window that grows narrow again goes on with the fields, and with the one that is open
  if (isWide && view === 'preview') setView('edit');
  const [isPublishing, setPublishing] = useState(false);
  const draft = useTypeDraft(page, one, start);
  const { state, isChanged, change, hold, markSent } = draft;
  const { spec, loaded } = state;
  const { work, error, start: begin } = useTypeWork(one, page.catalogue, state, { reload, gone, markSent });
  useLeaveGuard(isChanged, UNSAVED, { saving: work === 'save' });

  const { type } = one;
  const ro = !one.can_edit;
  const knows = knownItems(useDefs(), loaded.fields);
  const findings = checkSpec(spec, page.catalogue, page.limits.fields, type.base, knows);
  const hasDraft = !!one.draft;
  const ctx: EditorContext = {
    page,
    one,
    spec,
    loaded,
    ro,
    hold,
    level: ro ? null : one.level,
    set: (step) => {
      // what is on its way to the server would lose it
      if (!work) change(step);
    },
  };

  const discard = async () => {
    const text =
      type.status === 'draft'
        ? 'این نوع هنوز منتشر نشده است؛ با کنار گذاشتن پیش‌نویس، خود نوع هم حذف می‌شود.'
        : `تغییر‌های ذخیره‌شده این پیش‌نویس از بین می‌رود و نسخه ${fa(type.version)} همان‌طور می‌ماند.`;
    if (await confirm('کنار گذاشتن پیش‌نویس', text, 'کنار گذاشتن')) begin('discard');
  };

  const setStatus = async (next: Extract<Work, 'retire' | 'restore'>) => {
    if (isChanged) {
      toast('این صفحه تغییر ذخیره‌نشده دارد؛ نخست «ذخیره پیش‌نویس» را بزنید.', 'amber');
      return;
    }
    const text = `«${type.name}» دیگر برای ثبت تازه پیشنهاد نمی‌شود؛ رکورد‌ها و عدد‌های پیشین آن می‌مانند و هر وقت بخواهید برگردانده می‌شود.`;
    const title = 'بازنشسته کردن این نوع';
    if (next === 'restore' || (await confirm(title, text, 'بازنشسته کردن'))) begin(next);
  };

  return (
    <Screen
      title={type.name}
      maxWidth={isWide ? 1100 : 760}
      footerInput
      footer={
        !ro && (
          <EditorFooter
            state={footerState({ type, error, isChanged, findings, hasDraft })}
            type={type}
            isChanged={isChanged}
            hasDraft={hasDraft}
            work={work}
            discard={discard}
            canSave={findings.length === 0}
            save={() => begin('save')}
            publish={() => setPublishing(true)}
          />
        )
      }
    >
      {isOld && <RefreshFailed />}
      <EditorNotes one={one} notice={notice} />
      <Stale on={!!work}>
        <HeaderCard ctx={ctx} busy={work === 'retire' || work === 'restore'} onStatus={setStatus} />
        <Segmented value={tab} options={TABS} onChange={setTab} />
        <View style={isWide ? styles.beside : styles.column}>
          <View style={[styles.column, isWide && styles.main]}>
            {tab === 'form' && !isWide && <Segmented value={view} options={VIEWS} onChange={setView} />}
            {tab === 'form' && (isWide || view === 'edit') && <FormSection ctx={ctx} />}
            {tab === 'steps' && type.base === EVENT && <EventSection ctx={ctx} />}
            {tab === 'steps' && <StepsSection ctx={ctx} />}
            {tab === 'counting' && <CountingSection ctx={ctx} />}
            {tab === 'history' && <HistorySection one={one} page={page} />}
          </View>
          {(isWide || (tab === 'form' && view === 'preview')) && (
            <View style={[styles.column, isWide && styles.side]}>
              <PreviewPane spec={spec} of={type} />
            </View>
          )}
        </View>
      </Stale>
      <PublishSheet
        open={isPublishing}
        code={type.code}
        version={type.version + 1}
        onClose={() => setPublishing(false)}
        onDone={reload}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.s4 },
  beside: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s4 },
  main: { flex: 3 },
  side: { flex: 2 },
});

import { type ReactNode, useState } from 'react';
import { useToday } from '@/core/clock';
import { Button, Segmented, toggled } from '@/core/controls';
import { FoldCard } from '@/core/folding';
import { fa } from '@/core/format';
import { ActionBar, Card, Columns, Screen } from '@/core/layout';
import { useDropQuestion, useLeaveGuard } from '@/core/navigation';
import { useReasonPrompt } from '@/core/prompts';
import { Banner, Stale } from '@/core/status';
import { T } from '@/core/text';
import { useToast } from '@/core/toast';
import { CapacityCard, GradeCountsCard, PeriodHead, ProductCoverage, ProgressCard } from '@/periods/cards';
import { type PeriodSelection, selectionMode } from '@/periods/model';
import { CustomerPicker, type PickedCustomer, splitRef } from '@/services/customers';
import { type Cart, ChosenList, EMPTY_CART, SuggestList } from '../lists';
import { fitting, isEmpty, projectedLeft, without } from './cartRules';
import { RequestBar } from './RequestBar';
import { SendBar } from './SendBar';
import { StateBanner } from './StateBanner';
import { useSelectionChanges } from './useSelectionChanges';

/** A marked doctor looks much like one that was asked for. */
const UNSENT = 'درخواست‌هایی که علامت زده‌اید هنوز برای مدیر فرستاده نشده است و از بین می‌رود.';

interface SelectionProps {
  d: PeriodSelection;
  /** Stands above all else. `leave` goes on to another period, once marks that aren't sent may go. */
  head: (leave: (go: () => void) => void) => ReactNode;
  refreshing: boolean;
  refetch: () => Promise<void>;
}

/** The doctors of one period, and all that the rep can do about them. */
export function Selection({ d, head, refreshing, refetch }: SelectionProps) {
  const toast = useToast();
  const prompt = useReasonPrompt();
  const ahead = d.period.start > useToday();
  const mode = selectionMode(d);
  const [tab, setTab] = useState<'mine' | 'add'>(mode === 'direct' && !d.doctors.length ? 'add' : 'mine');
  const [marked, setCart] = useState<Cart>(EMPTY_CART);
  const cart = fitting(marked, d, mode);
  if (cart !== marked) setCart(cart);
  const changes = useSelectionChanges(d, ahead, prompt.ask);
  useLeaveGuard(!isEmpty(cart), UNSENT, { saving: changes.isRequesting });
  const mayDrop = useDropQuestion(changes.isRequesting);
  const leave = async (go: () => void) => {
    if (isEmpty(cart) || (await mayDrop(UNSENT))) go();
  };

  const isAsking = mode === 'request';
  const suggested = d.suggestions_total ?? d.suggestions.length;
  const toggle = (kind: keyof Cart) => (cid: number) =>
    setCart((now) => ({ ...now, [kind]: toggled(now[kind], cid) }));

  const pick = (picked: PickedCustomer | null) => {
    const cid = Number(splitRef(picked?.id ?? '')?.cid);
    if (!picked || !cid) return;
    if (d.doctors.some((row) => row.cid === cid)) toast(`${picked.label} در انتخاب شما هست.`);
    else if (mode === 'direct') void changes.add([cid]);
    else if (!cart.add.includes(cid)) {
      toggle('add')(cid);
      toast(`${picked.label} به درخواست افزودن اضافه شد؛ از پایین صفحه با علت ارسال کنید.`);
    }
  };

  const footer = () => {
    if (mode === 'direct')
      return <SendBar d={d} waits={changes.isChanging} busy={changes.isSubmitting} onSend={changes.send} />;
    if (isAsking && !isEmpty(cart))
      return (
        <RequestBar
          cart={cart}
          busy={changes.isRequesting}
          onDrop={() => setCart(EMPTY_CART)}
          onSend={() => changes.sendRequest(cart, () => setCart((now) => without(now, cart)))}
        />
      );
    return d.can_withdraw && <WithdrawBar busy={changes.isWithdrawing} onPress={changes.withdraw} />;
  };

  return (
    <Screen keepsPlace refreshing={refreshing} onRefresh={refetch} footer={footer()}>
      {head(leave)}
      <PeriodHead p={d.period} state={d.state} />
      <StateBanner d={d} ahead={ahead} />
      {!!d.late && mode === 'direct' && (
        <Banner tone="amber" icon="clock-alert-outline">
          مهلت انتخاب گذشته است؛ انتخاب با تأخیر برای مدیر ارسال می‌شود. هرچه زودتر ارسال کنید.
        </Banner>
      )}
      <Columns min={300}>
        <ProgressCard pr={d.progress} />
        <CapacityCard
          cap={d.capacity}
          projected={isAsking && !isEmpty(cart) ? projectedLeft(cart, d) : undefined}
        />
        <GradeCountsCard counts={d.counts} period={d.period} grades={d.grades} />
      </Columns>
      {!!d.products?.length && (
        <FoldCard title="ارائه به تفکیک محصول" open>
          <ProductCoverage
            rows={d.products}
            note="هر محصول به اندازه گرید پزشک در همان محصول؛ ویزیتی شمرده می‌شود که محصول در فرم آن زده شده باشد (تماس تلفنی هم)."
          />
        </FoldCard>
      )}
      {mode !== 'locked' && (
        <Segmented
          value={tab}
          onChange={setTab}
          options={[
            { id: 'mine', label: 'پزشکان انتخاب‌شده', n: d.counts.n },
            { id: 'add', label: isAsking ? 'افزودن (درخواست)' : 'پیشنهاد‌ها', n: suggested },
          ]}
        />
      )}
      {isAsking && (
        <T v="small" muted>
          {`${afterApproval(d.free_changes)} پزشکان را علامت بزنید و از پایین صفحه یک‌جا ارسال کنید. درخواست در انتظار را با «لغو درخواست» پس بگیرید.`}
        </T>
      )}
      {/* what is being sent or taken back takes no further change */}
      <Stale on={changes.isSubmitting || changes.isWithdrawing}>
        {mode === 'locked' || tab === 'mine' ? (
          <ChosenList
            rows={d.doctors}
            mode={mode}
            cart={cart}
            busy={changes.busy}
            onRemove={changes.remove}
            onCancel={changes.cancel}
            onToggle={toggle('remove')}
          />
        ) : (
          <>
            <Card>
              <CustomerPicker
                ctype="doctor"
                value={null}
                label={isAsking ? 'درخواست افزودن پزشکی که در فهرست شما نیست' : 'پزشکی که در فهرست شما نیست'}
                placeholder="جستجو در همه پزشکان با نام"
                onChange={pick}
              />
            </Card>
            <SuggestList
              rows={d.suggestions}
              total={suggested}
              mode={mode}
              cart={cart}
              busy={changes.busy}
              chosen={d.doctors}
              onAdd={changes.add}
              onToggle={toggle('add')}
            />
          </>
        )}
      </Stale>
      {prompt.node}
    </Screen>
  );
}

const afterApproval = (free: number | null | undefined) =>
  free
    ? `پس از تأیید، ${fa(free)} افزودن یا حذف دیگر در این دوره بی‌نیاز از تأیید مدیر همان لحظه اعمال می‌شود و بیش از آن درخواستی با علت برای مدیر است.`
    : 'پس از تأیید، هر افزودن و حذف درخواستی برای مدیر است.';

function WithdrawBar({ busy, onPress }: { busy: boolean; onPress: () => unknown }) {
  return (
    <ActionBar
      state={
        <>
          <T bold>منتظر تأیید مدیر</T>
          <T v="small" muted>
            برای تغییر، انتخاب را پس بگیرید.
          </T>
        </>
      }
    >
      <Button grow icon="undo-variant" title="پس گرفتن برای ویرایش" busy={busy} onPress={onPress} />
    </ActionBar>
  );
}

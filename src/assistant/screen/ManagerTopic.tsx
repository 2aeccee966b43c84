import { useState } from 'react';
import { Button, Segmented, Select } from '@/core/controls';
import { PERIODS, periodLabel } from '@/core/kpi';
import { Card } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { CustomerPicker, splitRef } from '@/services/customers';
import type { ChatHistory } from '../conversation/types';
import { type ChangeScope, type ChatAddress, type TopicKind, topicKind } from './address';
import { Limits } from './Limits';
import { RepSelect } from './RepSelect';
import { TopicHead } from './TopicHead';

const SEES: Record<TopicKind, (period: string) => string> = {
  team: (period) =>
    `دستیار شاخص‌های ${period} هر مدرپ، پایبندی به برنامه، صف تأیید، موارد انطباق، MI و واکنش پزشکان را می‌بیند.`,
  rep: (period) =>
    `دستیار شاخص‌های ${period} تیم و جزئیات این مدرپ (برنامه، پیگیری‌ها، آخرین ویزیت‌ها) را می‌بیند.`,
  customer: (period) =>
    `دستیار سابقه ویزیت‌ها، پیگیری‌ها و MI این مشتری و ویزیت‌های تیم با او در ${period} را می‌بیند.`,
  product: (period) =>
    `دستیار ویزیت‌هایی که این محصول در ${period} در آنها معرفی شد، واکنش‌ها و اعتراض‌ها، MI و پیام‌های مصوب آن را می‌بیند.`,
  area: (period) => `دستیار شاخص‌های ${period} مدرپ‌های همین محدوده را می‌بیند.`,
};

interface ManagerTopicProps {
  address: ChatAddress;
  history: ChatHistory | undefined;
  change: ChangeScope;
  setPeriod: (period: string) => void;
}

/** Whom or what a manager asks about, and over which period. */
export function ManagerTopic({ address, history, change, setPeriod }: ManagerTopicProps) {
  const { customer, rep, topic } = address;
  const kind = topicKind(address);
  const [shown, setShown] = useState(kind);
  const period = periodLabel(address.period) ? address.period : '30';
  const lines = history?.topics?.lines ?? [];
  const provinces = history?.topics?.provinces ?? [];
  const products = history?.topics?.products ?? [];
  const areas = [
    ...(lines.length > 1 ? lines.map((name) => ({ value: `line:${name}`, label: `لاین ${name}` })) : []),
    ...(provinces.length > 1
      ? provinces.map((name) => ({ value: `province:${name}`, label: `استان ${name}` }))
      : []),
  ];
  const ref = splitRef(customer);
  const setTopic = (next: string) => change({ topic: next });

  return (
    <Card>
      <TopicHead title={history?.topic?.label} text={SEES[kind](periodLabel(period))}>
        {kind === 'customer' && ref && (
          <Button
            small
            title="پرونده مشتری"
            onPress={() => openPage({ pathname: '/customer/[ctype]/[cid]', params: ref })}
          />
        )}
        {kind === 'rep' && (
          <Button
            small
            title="پرونده مدرپ"
            onPress={() => openPage({ pathname: '/admin/rep/[rid]', params: { rid: rep } })}
          />
        )}
      </TopicHead>
      <Segmented<TopicKind>
        value={shown}
        options={[
          { id: 'team', label: 'کل تیم' },
          { id: 'rep', label: 'مدرپ' },
          { id: 'customer', label: 'مشتری' },
          { id: 'product', label: 'محصول' },
          ...(areas.length > 0 ? [{ id: 'area' as const, label: 'لاین / استان' }] : []),
        ]}
        onChange={(next) => {
          setShown(next);
          if (next === 'team') change({});
        }}
      />
      {shown === 'rep' && <RepSelect label="مدرپ" value={rep} onChange={(id) => change({ rep: id })} />}
      {shown === 'customer' && (
        <CustomerPicker
          label="مشتری (پزشک، داروخانه، مرکز …)"
          placeholder="نام را بنویسید…"
          value={null}
          onChange={(picked) => picked && change({ customer: picked.id })}
        />
      )}
      {shown === 'product' && (
        <Select
          label="محصول"
          placeholder="انتخاب محصول…"
          value={topic}
          options={products.map((name) => ({ value: `product:${name}`, label: name }))}
          onChange={setTopic}
        />
      )}
      {shown === 'area' && (
        <Select
          label="لاین یا استان"
          placeholder="انتخاب…"
          value={topic}
          options={areas}
          onChange={setTopic}
        />
      )}
      <Select
        label="بازه داده‌ها"
        value={period}
        options={PERIODS.map(({ id, label }) => ({ value: id as string, label }))}
        onChange={setPeriod}
      />
      <Limits isRep={false} />
    </Card>
  );
}

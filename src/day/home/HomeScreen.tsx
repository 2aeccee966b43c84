import { useState } from 'react';
import { View } from 'react-native';
import { useOffline } from '@/core/client';
import { useToday } from '@/core/clock';
import { useSteps } from '@/core/data';
import { hm, jdate, localStamp } from '@/core/format';
import { RefreshFailed } from '@/core/freshness';
import type { PeriodId } from '@/core/kpi';
import { Screen } from '@/core/layout';
import { UpdateBanner } from '@/core/new-package';
import { useMe } from '@/core/reads';
import { Banner, ErrorView, Loading } from '@/core/status';
import { T } from '@/core/text';
import { useUser } from '@/services/session';
import { QueueNotice } from '@/visits/drafts/screen';
import { HomeBody } from './HomeBody';
import { FIRST } from './readAhead';
import { useHome } from './useHome';

/** The rep's day. */
export function HomeScreen() {
  const [period, setPeriod] = useState<PeriodId>(FIRST);
  const home = useHome(period);
  const { data, keptAt, read } = home;
  // what else asks the server waits until the day stands
  const isStanding = useSteps(data || read.error ? 2 : 1, 1) > 1;
  return (
    <Screen inTab refreshing={read.isRefetching} onRefresh={home.refresh}>
      <Greeting />
      {isStanding && <UpdateBanner />}
      <QueueNotice />
      {keptAt !== null && <KeptNote at={localStamp(keptAt)} />}
      {data ? (
        <HomeBody home={home} data={data} period={period} onPeriod={setPeriod} />
      ) : read.error ? (
        <ErrorView error={read.error} retry={read.refetch} />
      ) : (
        <Loading />
      )}
      {data && read.isError && keptAt === null && <RefreshFailed />}
    </Screen>
  );
}

function Greeting() {
  const today = useToday();
  const { name } = useUser();
  const me = useMe().data?.user;
  return (
    <View>
      <T v="h1" role="heading">{`سلام ${me?.name ?? name}`}</T>
      <T v="small" muted>
        {jdate(today, true)}
      </T>
    </View>
  );
}

function KeptNote({ at }: { at: string }) {
  const cause = useOffline() ? 'بدون اینترنت' : 'سرور هنوز پاسخ نداده است';
  return (
    <Banner tone="amber" icon="wifi-off">
      {`${cause}؛ آخرین نسخه ذخیره‌شده روی گوشی (${jdate(at)} ساعت ${hm(at)}). ثبت ویزیت کار می‌کند و با برگشتن اینترنت فرستاده می‌شود.`}
    </Banner>
  );
}

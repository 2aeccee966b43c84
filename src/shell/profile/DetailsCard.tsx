import { View } from 'react-native';
import { fa, num, pct } from '@/core/format';
import { KeyValue } from '@/core/kpi';
import { Card, CardHeader } from '@/core/layout';
import type { ApiRead } from '@/core/reads';
import { QueryView } from '@/core/status';
import { T } from '@/core/text';
import type { Profile, ProfileUser } from './types';

const ROLES: Record<string, string> = { rep: 'مدرپ', manager: 'مدیر', admin: 'ادمین' };

export function DetailsCard({ profile }: { profile: ApiRead<Profile> }) {
  return (
    <Card>
      <CardHeader title="مشخصات" />
      <QueryView q={profile}>{({ user }) => <Details user={user} />}</QueryView>
    </Card>
  );
}

function Details({ user }: { user: ProfileUser }) {
  const { name, username, role, area, phone } = user;
  const isRep = role === 'rep';
  return (
    <View>
      <KeyValue k="نام" v={name} />
      <KeyValue
        k="نام کاربری"
        v={
          <T v="small" ltr>
            {username}
          </T>
        }
      />
      <KeyValue k="نقش" v={ROLES[role] ?? role} />
      <KeyValue k="منطقه" v={area || '—'} />
      <KeyValue k="شماره همراه" v={phone ? fa(phone) : '—'} last={!isRep} />
      {isRep && (
        <>
          <KeyValue
            k="اهداف ماهانه"
            // the mark in front keeps the Latin letters from turning the line round
            v={`\u200fNF ${num(user.t_nf)} | پوشش ${pct(user.t_coverage)} | دابل ${num(user.t_double)}`}
          />
          <KeyValue
            k="ظرفیت ماهانه ویزیت"
            v={`${num(user.t_visits)} (هدف ویزیت از فهرست پزشکان شما می‌آید: صفحه «امروز»)`}
            last
          />
        </>
      )}
    </View>
  );
}

import { useLocalSearchParams } from 'expo-router';
import { useRef, useState } from 'react';
import { type ScrollView, View } from 'react-native';
import { Segmented } from '@/core/controls';
import { Screen } from '@/core/layout';
import { useStayingRead } from '@/core/newest';
import { shownData, useApi, useNoNet } from '@/core/reads';
import { QueryView } from '@/core/status';
import { refOf } from '@/services/customers';
import { useUser } from '@/services/session';
import { customerPath } from '../customerPath';
import { EditSheet } from '../editing';
import { PlaceLog, PlaceSheet, type PlaceStart, PlaceWaiting } from '../places';
import { type SentCustomer, wholeCustomer } from '../wholeCustomer';
import { KeptProfile } from './KeptProfile';
import { Profile } from './Profile';
import { NoVisits, Outcomes, visitList } from './tabs/History';
import { Info } from './tabs/Info';
import { Messages } from './tabs/Messages';
import { Summary } from './tabs/Summary';
import type { TabProps } from './tabs/TabProps';

const TABS: Record<string, string> = {
  summary: 'خلاصه',
  history: 'سابقه',
  messages: 'پیام‌های مصوب',
  info: 'اطلاعات',
};

interface Shown {
  chosen: string;
  /** The history begins with the market information, for who asked for that. */
  miFirst?: boolean;
}

/** A customer whom the server has taken away while somebody types in a sheet over the page. */
const withoutRights = (d: SentCustomer): SentCustomer => ({ ...d, can_edit: false, place_direct: false });

/** The page of a doctor, a pharmacy or a centre, for every role. */
export function CustomerScreen() {
  const { ctype, cid } = useLocalSearchParams<{ ctype: string; cid: string }>();
  const isRep = useUser().role === 'rep';
  const newest = useApi<SentCustomer>(customerPath({ ctype, id: cid }));
  const isKept = useNoNet(newest) && isRep;
  const [read, onTyped, isOver] = useStayingRead(newest, withoutRights);
  const [{ chosen, miFirst }, setView] = useState<Shown>({ chosen: 'summary' });
  const [start, setStart] = useState<PlaceStart>();
  const [isEditing, setIsEditing] = useState(false);

  const answer = shownData(read);
  const d = answer && wholeCustomer(answer);
  const tabs = (d?.tabs ?? []).filter((tab) => tab !== 'chat');
  const tab = tabs.includes(chosen) ? chosen : 'summary';
  const scroll = useRef<ScrollView>(null);
  const tabsAt = useRef(0);
  /** A link to another tab may stand far below the tabs. */
  const go: TabProps['go'] = (next, what) => {
    setView({ chosen: next, miFirst: what === 'mi' });
    scroll.current?.scrollTo({ y: tabsAt.current, animated: false });
  };
  const place = !isOver && (isRep || d?.place_direct) ? setStart : undefined;
  const waiting = d?.places_open ?? (d?.place_open ? [d.place_open] : []);

  return (
    <Screen
      title={d?.c.title ?? 'مشتری'}
      refreshing={read.isRefetching}
      onRefresh={read.refetch}
      list={{
        ...visitList(d && tab === 'history' ? d.visits : []),
        after: d && tab === 'history' && !miFirst && <Outcomes d={d} />,
      }}
      scrollRef={scroll}
    >
      {isKept ? (
        <KeptProfile customer={refOf(ctype, cid)} />
      ) : (
        <QueryView q={read}>
          {() =>
            d && (
              <>
                <Profile d={d} isRep={isRep} onEdit={() => setIsEditing(true)} place={place} />
                {waiting.map((request) => (
                  <PlaceWaiting key={request.id} r={request} />
                ))}
                {tabs.length > 1 && (
                  <View onLayout={({ nativeEvent }) => (tabsAt.current = nativeEvent.layout.y)}>
                    <Segmented
                      value={tab}
                      options={tabs.map((id) => ({
                        id,
                        label: TABS[id] ?? id,
                        n: id === 'history' ? d.visits.length : undefined,
                      }))}
                      onChange={(next) => setView({ chosen: next })}
                    />
                  </View>
                )}
                {tab === 'summary' && <Summary d={d} isRep={isRep} go={go} place={place} />}
                {tab === 'history' && miFirst && <Outcomes d={d} />}
                {tab === 'history' && d.visits.length === 0 && <NoVisits />}
                {tab === 'messages' && <Messages d={d} />}
                {tab === 'info' && (
                  <>
                    <Info d={d} />
                    <PlaceLog rows={d.place_log ?? []} />
                  </>
                )}
                <PlaceSheet
                  open={start !== undefined}
                  onClose={() => setStart(undefined)}
                  d={d}
                  mayChange={place !== undefined}
                  direct={!isRep}
                  start={start ?? 0}
                  onTyped={(isTyped) => onTyped(isTyped, 'place')}
                />
                <EditSheet open={isEditing} onClose={() => setIsEditing(false)} d={d} onTyped={onTyped} />
              </>
            )
          }
        </QueryView>
      )}
    </Screen>
  );
}

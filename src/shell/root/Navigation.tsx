import { Stack } from 'expo-router/stack';
import { useEffect, useState } from 'react';
import { StatusBar } from 'react-native';
import { beginAt } from '@/core/navigation';
import { useTheme } from '@/core/theme';
import { Reminders } from '@/services/reminders';
import { current, SessionMoves, useAuth } from '@/services/session';
import { ModeNotice } from '@/shell/mode/ModeNotice';
import { REP_ONLY, SHARED } from '@/shell/navigation/pages';
import { stackPages } from '@/shell/navigation/stackPages';
import { useStackOptions } from '@/shell/navigation/useStackOptions';
import { useHeadStart, Workers } from '@/shell/offline';

const bare = { headerShown: false };

/** The workers, and the root stack: which of its screens are open follows from who is signed in. */
export function Navigation() {
  const { ready, user, mode } = useAuth();
  const { dark } = useTheme();
  const options = useStackOptions();
  const [isOpen, setOpen] = useState(false);
  // In a turn of their own: drawn in that of the session, the first screens would show only after all of their effects.
  useEffect(() => {
    const { user: restored, destination } = current();
    // the start page would only send him there, and be drawn for that
    if (ready && restored && !destination) beginAt(restored.role === 'rep' ? 'rep' : 'admin');
    setOpen(ready);
  }, [ready]);
  const hasBegun = useHeadStart(isOpen && !!user);
  if (!isOpen) return null;

  const isRep = user?.role === 'rep';
  return (
    <>
      <StatusBar barStyle={dark ? 'light-content' : 'dark-content'} />
      <Reminders />
      {user && <ModeNotice />}
      {user && <Workers key={`${user.id} ${mode}`} begin={hasBegun} />}
      <Stack screenOptions={options}>
        {/* A screen that closes is left for the first open one: the sign-in screen or the start page. */}
        <Stack.Protected guard={!user}>
          <Stack.Screen name="login" options={bare} />
        </Stack.Protected>
        <Stack.Protected guard={!!user}>
          <Stack.Screen name="index" options={bare} />
          <Stack.Protected guard={isRep}>
            <Stack.Screen name="rep" options={bare} />
            {stackPages(REP_ONLY)}
          </Stack.Protected>
          <Stack.Protected guard={!isRep}>
            <Stack.Screen name="admin" options={bare} />
          </Stack.Protected>
          {stackPages(SHARED)}
        </Stack.Protected>
      </Stack>
      <SessionMoves />
    </>
  );
}

import { useState } from 'react';
import { Button } from '@/core/controls';

interface SignOutButtonProps {
  title: string;
  /** Asks first; settles once the user has said no or is signed out. */
  signOut: () => Promise<void>;
}

/** Without a connection, signing out takes some seconds. */
export function SignOutButton({ title, signOut }: SignOutButtonProps) {
  const [busy, setBusy] = useState(false);
  const leave = async () => {
    setBusy(true);
    await signOut();
    setBusy(false);
  };
  return <Button title={title} kind="danger" icon="logout" busy={busy} onPress={() => void leave()} />;
}

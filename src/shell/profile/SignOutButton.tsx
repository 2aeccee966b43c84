import { Button, useOneAtATime } from '@/core/controls';

interface SignOutButtonProps {
  title: string;
  /** Asks first; settles once the user has said no or is signed out. */
  signOut: () => Promise<void>;
}

/** Without a connection, signing out takes some seconds. */
export function SignOutButton({ title, signOut }: SignOutButtonProps) {
  const [busy, run] = useOneAtATime();
  return <Button title={title} kind="danger" icon="logout" busy={busy} onPress={() => run(signOut)} />;
}

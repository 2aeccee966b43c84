import { openLink } from '@/shell/navigation/openLink';

export const redirectSystemPath = ({ path, initial }: { path: string; initial: boolean }) =>
  openLink(path, initial);

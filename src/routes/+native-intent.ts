import { openFromOutside } from '@/shell/navigation/openFromOutside';

export const redirectSystemPath = ({ path, initial }: { path: string; initial: boolean }) =>
  openFromOutside(path, initial);

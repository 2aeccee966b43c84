import { pageOfLink } from '@/shell/navigation/fromOutside';

export const redirectSystemPath = ({ path }: { path: string }) => pageOfLink(path);

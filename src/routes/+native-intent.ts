import { fromOutside } from '@/shell/navigation/fromOutside';

export const redirectSystemPath = ({ path }: { path: string }) => fromOutside(path);

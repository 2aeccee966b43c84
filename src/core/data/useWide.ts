import { useWindowDimensions } from 'react-native';

/** Whether the window has room for a table, or for things side by side. */
export const useWide = (min = 760): boolean => useWindowDimensions().width >= min;

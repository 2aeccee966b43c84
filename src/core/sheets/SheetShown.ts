import { createContext, useContext } from 'react';

/** Whether the window around a field stands in its place; true outside sheets. */
export const SheetShown = createContext(true);

export const useSheetShown = (): boolean => useContext(SheetShown);

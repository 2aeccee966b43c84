import { createContext, type ReactNode } from 'react';
import { OverPages } from './usePress';

/** Whether a part takes no input for now: what it shows is old, or is being sent. `Stale` says so. */
export const OutOfReach = createContext(false);

/** Around a window of its own, such as a sheet. What holds for the part of the page that opened it doesn't hold there. */
export const OwnWindow = ({ children }: { children: ReactNode }) => (
  <OverPages value>
    <OutOfReach value={false}>{children}</OutOfReach>
  </OverPages>
);

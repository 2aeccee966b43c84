import { createContext, useContext } from 'react';
import { useTheme } from './theme';

/** What lies beneath: cards and sheets say that it is their surface. */
export const Ground = createContext<'bg' | 'surface'>('bg');

/** The colour into which something fades. */
export const useGround = (): string => useTheme().c[useContext(Ground)];

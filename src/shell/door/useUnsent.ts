/** How much of the signed-in user's work still waits on this phone. Each queue adds its own count here. */
export const useUnsent = (): number => 0;

/** Whether a side navigation stands in place of the tab bars. On a phone it never does. */
export const useDesk = (): boolean => false;

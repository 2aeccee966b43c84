import { BackHandler } from 'react-native';
import { container } from './router';

let forget = () => {};

const pageInFront = () => (container().getCurrentRoute() as { key?: string } | undefined)?.key;

/**
 * Called before a step back to a tab, which takes away the pages over it: Android's back button then leads from there to
 * where the user came from, until he goes elsewhere.
 */
export function returnsHere(): void {
  forget();
  const before = container().getRootState();
  const from = pageInFront();
  let tab: string | undefined;
  const back = BackHandler.addEventListener('hardwareBackPress', () => {
    if (tab === undefined) return false;
    forget();
    container().resetRoot(before);
    return true;
  });
  const stop = container().addListener('state', () => {
    const now = pageInFront();
    // a page with unsaved changes asks before it goes
    if (tab === undefined && now !== from) tab = now;
    else if (tab !== undefined && now !== tab) forget();
  });
  forget = () => {
    back.remove();
    stop();
  };
}

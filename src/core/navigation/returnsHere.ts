import { BackHandler } from 'react-native';
import { container } from './router';

let forget = () => {};

const pageInFront = () => container().getCurrentRoute() as { key?: string; name?: string } | undefined;

/**
 * Called before a step back to a tab, which takes away the pages over it: Android's back button then leads from there to
 * where the user came from, until he goes elsewhere. `to` is the tab's name.
 */
export function returnsHere(to: string): void {
  forget();
  const before = container().getRootState();
  const from = pageInFront()?.key;
  let tab: string | undefined;
  const back = BackHandler.addEventListener('hardwareBackPress', () => {
    if (tab === undefined) return false;
    forget();
    container().resetRoot(before);
    return true;
  });
  const stop = container().addListener('state', () => {
    const { key: now, name } = pageInFront() ?? {};
    if (now === (tab ?? from)) return;
    // a page with unsaved changes asks before it goes: who stays there may go elsewhere later
    if (tab === undefined && name === to) tab = now;
    else forget();
  });
  forget = () => {
    back.remove();
    stop();
  };
}

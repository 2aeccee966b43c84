import { type Href, router, useNavigationContainerRef } from 'expo-router';
import { useEffect } from 'react';
import { leaveUnsaved, openPage, replacePage } from '@/core/navigation';
import { change, current, type Destination, useDestination } from './store';

/** Back to the first tab of an area, from anywhere, without a second copy of the area. */
const toArea = (name: string) => ({
  type: 'NAVIGATE',
  payload: { name, pop: true, params: { screen: '(tabs)', pop: true, params: { screen: 'index' } } },
});

function Move({ to }: { to: Destination }) {
  const navigation = useNavigationContainerRef();
  useEffect(() => {
    const go = ({ href, afresh }: Destination) => {
      if (afresh) {
        if (leaveUnsaved(current().user?.role === 'rep' ? 'rep' : 'admin')) return;
        if (router.canDismiss()) router.dismissAll();
        replacePage(href as Href);
      } else if (href === '/rep' || href === '/admin') {
        navigation.dispatch(toArea(href.slice(1)));
      } else {
        openPage(href as Href);
      }
    };
    // the screens of a new mode are open only once they were drawn
    let timer = setTimeout(() => {
      go(to);
      // the start page waits for this: it would send the user elsewhere
      timer = setTimeout(() => change({ destination: null }));
    });
    return () => clearTimeout(timer);
  }, [to, navigation]);
  return null;
}

/** Takes the user where the session sends him. Stands after the root stack, because nothing opens before that is drawn. */
export function SessionMoves() {
  const destination = useDestination();
  return destination && <Move to={destination} />;
}

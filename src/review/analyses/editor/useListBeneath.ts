import { useNavigation } from 'expo-router';
import { CommonActions } from 'expo-router/react-navigation';
import { useEffect } from 'react';

interface Pages {
  index: number;
  routes: { name: string }[];
}

/** Who came by a link goes back to the list of analyses: it is put beneath the page in front. */
export function useListBeneath(visit: string | undefined): void {
  const navigation = useNavigation();

  // biome-ignore lint/correctness/useExhaustiveDependencies: another link may open the editor that stands already
  useEffect(() => {
    const put = () => {
      const area = navigation.getState() as Pages | undefined;
      const around = navigation.getParent()?.getState() as Pages | undefined;
      if (!area || around?.index || area.routes[area.index - 1]?.name === 'analyses') return;
      const { index, routes } = area;
      navigation.dispatch(
        CommonActions.reset({
          ...area,
          index: index + 1,
          routes: [...routes.slice(0, index), { name: 'analyses' }, ...routes.slice(index)],
        }),
      );
    };
    // the first pages of the app are settled only after they have been drawn, and would undo it
    const timer = setTimeout(put);
    return () => clearTimeout(timer);
  }, [navigation, visit]);
}

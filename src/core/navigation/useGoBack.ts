import { type Href, useNavigation } from 'expo-router';
import { replacePage } from './replacePage';

/**
 * The one way back. It does nothing once the user has moved on, so a late answer or a second press closes
 * no other page. When nothing lies beneath, it goes to `otherwise`: the start page, if not given.
 */
export function useGoBack(otherwise: Href = '/'): () => void {
  const navigation = useNavigation();
  return () => {
    if (!navigation.isFocused()) return;
    if (navigation.canGoBack()) navigation.goBack();
    else replacePage(otherwise);
  };
}

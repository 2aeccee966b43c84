import { type Href, useNavigation } from 'expo-router';
import { useGoBack } from './useGoBack';

/**
 * Closes the page that calls it after a wait, and no other: at once, or when it comes into view again. When nothing
 * lies beneath, it goes to `otherwise`.
 */
export function useClosePage(otherwise?: Href): () => void {
  const navigation = useNavigation();
  const goBack = useGoBack(otherwise);
  return () => {
    if (navigation.isFocused()) return goBack();
    const stop = navigation.addListener('focus', () => {
      stop();
      goBack();
    });
  };
}

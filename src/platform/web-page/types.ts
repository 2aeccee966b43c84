import type { StyleProp, ViewStyle } from 'react-native';

/**
 * Shows a page of our own, which has a `<head>` and can open no other. What is in `data` reaches it as data, never
 * as markup. In the page there are:
 * - `show`, a function that it defines: gets `data` when the page is ready and after each change. Only the fields that
 *   changed are sent: the others are the same objects as before. What is undefined comes as null;
 * - `tell(message)`: gives the message to `onMessage` and promises its answer.
 */
export interface WebPageProps {
  /** The whole page. Another text is another page. */
  html: string;
  data?: object;
  /** What it answers, or the text of its failure, goes back to the page. Look at a message before you believe it. */
  onMessage?: (message: unknown) => unknown;
  /** Dragging moves what is in the page, and not the screen around it. */
  drags?: boolean;
  /** Its letters keep to their marks and don't grow with the phone's font. */
  isMap?: boolean;
  style?: StyleProp<ViewStyle>;
}

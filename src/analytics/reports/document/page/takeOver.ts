/** Might run, load or lead away. */
const UNWANTED = 'script, meta, base, link';

/** What a browser takes from the height of its window, which here follows from the height of the document. */
const WINDOW_HEIGHT = /(\d*\.?\d+)[sld]?vh\b/g;
const USUAL_HEIGHT = 640;

const settled = (css: string | null) =>
  (css ?? '').replace(WINDOW_HEIGHT, (_, part) => `${(Number(part) * USUAL_HEIGHT) / 100}px`);

/** Puts a document in the place of the one before. The page's policy keeps whatever is left in it from running. */
export function takeOver(text: string): void {
  const { documentElement: root, head, body } = new DOMParser().parseFromString(text, 'text/html');
  for (const one of root.querySelectorAll(UNWANTED)) one.remove();
  for (const one of root.querySelectorAll('style')) one.textContent = settled(one.textContent);
  for (const one of root.querySelectorAll('[style]'))
    one.setAttribute('style', settled(one.getAttribute('style')));

  // as nodes: the parser takes names that can't be set
  for (const one of root.attributes)
    document.documentElement.setAttributeNode(document.importNode(one, true));
  for (const old of document.head.querySelectorAll('style')) old.remove();
  for (const style of head.querySelectorAll('style'))
    document.head.appendChild(document.importNode(style, true));
  document.documentElement.replaceChild(document.importNode(body, true), document.body);
  // no part of the document follows the window's height, which follows from the document's
  for (const one of [document.documentElement, document.body])
    one.style.setProperty('height', 'auto', 'important');
}

const PICTURES = ['IMG', 'SVG', 'CANVAS', 'HR'];

const isContent = (node: Node): boolean =>
  node.nodeType === Node.TEXT_NODE
    ? !!node.nodeValue?.trim()
    : PICTURES.includes(node.nodeName.toUpperCase());

/**
 * Where the last text or picture ends. Never the height of the document: one that wants to fill the window would grow
 * with it, without end.
 */
export function contentEnd(): number {
  const nodes = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT | NodeFilter.SHOW_ELEMENT);
  const range = document.createRange();
  let end = 0;
  while (nodes.nextNode()) {
    if (!isContent(nodes.currentNode)) continue;
    range.selectNode(nodes.currentNode);
    end = Math.max(end, range.getBoundingClientRect().bottom + scrollY);
  }
  return Math.ceil(end);
}

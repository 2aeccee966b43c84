const PICTURES = ['IMG', 'SVG', 'CANVAS', 'HR'];

/** Where an element is drawn. */
interface Place {
  /** The colour behind it: a box of the same one isn't seen. */
  ground: string;
  /** Below this it is cut off. */
  cut: number;
  /** The same for an absolute box: only what it is placed in cuts it, and what lies around that. */
  absoluteCut: number;
}

const NOTHING = /^(transparent|rgba\(.*, 0\))$/;
const SIDES = ['Top', 'Bottom', 'Left', 'Right'] as const;

/** Whether the element itself is seen, apart from what stands in it. */
function isDrawn(style: CSSStyleDeclaration, ground: string): boolean {
  const { backgroundColor, backgroundImage, boxShadow } = style;
  return (
    (!NOTHING.test(backgroundColor) && backgroundColor !== ground) ||
    backgroundImage !== 'none' ||
    boxShadow !== 'none' ||
    SIDES.some(
      (side) =>
        Number.parseFloat(style[`border${side}Width`]) > 0 && !NOTHING.test(style[`border${side}Color`]),
    )
  );
}

const bottomOf = (of: Element | Range) => {
  const { bottom, height } = of.getBoundingClientRect();
  return height > 0 ? bottom + scrollY : 0;
};

const isFoldedAway = (one: Element) =>
  one.parentElement?.matches('details:not([open])') && one.nodeName !== 'SUMMARY';

function endOf(element: Element, place: Place): number {
  const { ground, absoluteCut } = place;
  const style = getComputedStyle(element);
  if (style.display === 'none') return 0;
  const cut = style.position === 'absolute' ? absoluteCut : place.cut;
  const isSeen = style.visibility === 'visible';
  const isPicture = PICTURES.includes(element.nodeName.toUpperCase());
  const own = isSeen && (isPicture || isDrawn(style, ground)) ? Math.min(bottomOf(element), cut) : 0;
  if (isPicture) return own;

  const isCut = /hidden|clip/.test(style.overflowY);
  const cutInside = isCut ? Math.min(cut, element.getBoundingClientRect().bottom + scrollY) : cut;
  const holdsAbsolute = style.position !== 'static' || style.transform !== 'none';
  const inside: Place = {
    ground: NOTHING.test(style.backgroundColor) ? ground : style.backgroundColor,
    cut: cutInside,
    absoluteCut: holdsAbsolute ? cutInside : absoluteCut,
  };
  return Math.max(own, endWithin(element, inside, isSeen));
}

function endWithin(parent: Element, place: Place, isSeen = true): number {
  const range = document.createRange();
  let end = 0;
  for (const node of parent.childNodes) {
    if (node instanceof Element) {
      if (!isFoldedAway(node)) end = Math.max(end, endOf(node, place));
    } else if (isSeen && node.nodeType === Node.TEXT_NODE && node.nodeValue?.trim()) {
      range.selectNode(node);
      end = Math.max(end, Math.min(bottomOf(range), place.cut));
    }
  }
  return end;
}

/**
 * Where the last thing ends that is seen: a text, a picture, a box. Never the height of the document: one that wants to
 * fill the window would grow with it, without end.
 */
export function contentEnd(): number {
  const grounds = [document.body, document.documentElement].map(
    (one) => getComputedStyle(one).backgroundColor,
  );
  const ground = grounds.find((colour) => !NOTHING.test(colour)) ?? 'rgb(255, 255, 255)';
  const cut = Number.POSITIVE_INFINITY;
  return Math.ceil(endWithin(document.body, { ground, cut, absoluteCut: cut }));
}

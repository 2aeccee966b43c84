import type { Engine } from './Engine';

type Props = Record<string, unknown>;
type Measured = (...sides: number[]) => void;

export interface View {
  tag: number;
  name: string;
  props: Props;
  /** What React knows it by. */
  handle: unknown;
  children: View[];
  parent?: View;
}

const ROOT = 1;
const TEXTS = ['RCTText', 'RCTVirtualText', 'RCTSelectableText'];

/** Nothing is laid out here: every view says that it has this size. */
const box = { x: 0, y: 100, width: 336, height: 300 };
const sides = Object.values(box);
export const screen = { width: 360, height: 760 };

/** What Android tells a view once it is on the screen. */
const firstEvents: Record<string, [event: string, about: object]> = {
  RNCSafeAreaProvider: [
    'topInsetsChange',
    { insets: { top: 24, bottom: 20, left: 0, right: 0 }, frame: { x: 0, y: 0, ...screen } },
  ],
  RCTModalHostView: ['topShow', {}],
};

/** The native views of the app's pages, as React Native's new renderer makes them. */
export class Views {
  private dispatch: (handle: unknown, event: string, about: object) => void = () => {};
  private seen = new Set<number>();
  private isTelling = false;
  /** The newest state of the root view and of all below it. */
  root: View = { tag: ROOT, name: 'RootView', props: {}, handle: null, children: [] };
  changes = 0;
  /** The text field for which the keyboard is open. */
  focused?: View;

  constructor(private engine: Engine) {}

  /** Tells the app what happened to a view. */
  send(view: View, event: string, about: object = {}) {
    this.isTelling = true;
    this.engine.run(() => this.dispatch(view.handle, event, { target: view.tag, ...about }));
    this.isTelling = false;
  }

  focus(view: View) {
    if (this.focused?.tag === view.tag) return;
    this.blur();
    this.focused = view;
    this.send(view, 'topFocus');
  }

  blur() {
    const { focused } = this;
    this.focused = undefined;
    if (focused) this.send(focused, 'topBlur');
  }

  private show(view: View, parent: View) {
    view.parent = parent;
    if (!this.seen.has(view.tag)) {
      this.seen.add(view.tag);
      // A browser shows it, Android doesn't.
      if (view.name === 'RCTRawText' && !TEXTS.includes(parent.name))
        this.engine.fail(`«${view.props.text}» stands outside of a <Text>`);
      const first = firstEvents[view.name];
      if (first) this.engine.soon(() => this.send(view, ...first));
      if (view.props.onLayout) this.engine.soon(() => this.send(view, 'topLayout', { layout: box }));
    }
    for (const child of view.children) this.show(child, view);
  }

  /** `nativeFabricUIManager`: each change makes new views, which share what didn't change. */
  readonly manager = {
    createNode: (tag: number, name: string, _: number, props: Props | null, handle: unknown): View => ({
      tag,
      name,
      props: props ?? {},
      handle,
      children: [],
    }),
    cloneNodeWithNewProps: (view: View, props: Props) => ({ ...view, props: { ...view.props, ...props } }),
    cloneNodeWithNewChildren: (view: View) => ({ ...view, children: [] }),
    cloneNodeWithNewChildrenAndProps: (view: View, props: Props) => ({
      ...view,
      props: { ...view.props, ...props },
      children: [],
    }),
    appendChild: (view: View, child: View) => view.children.push(child),
    createChildSet: () => [],
    appendChildToSet: (set: View[], child: View) => set.push(child),
    completeRoot: (_: number, children: View[]) => {
      this.root = { ...this.root, children };
      this.changes += 1;
      for (const child of children) this.show(child, this.root);
    },
    registerEventHandler: (dispatch: Views['dispatch']) => {
      this.dispatch = dispatch;
    },
    // React draws at once what follows from an event
    unstable_DiscreteEventPriority: 2,
    unstable_getCurrentEventPriority: () => (this.isTelling ? 2 : 32),
    findShadowNodeByTag_DEPRECATED: () => null,
    dispatchCommand: (view: View, command: string) => {
      if (command === 'focus') this.engine.soon(() => this.focus(view));
      if (command === 'blur' && this.focused?.tag === view.tag) this.engine.soon(() => this.blur());
    },
    setIsJSResponder() {},
  };

  /** What React Native's references to views ask, such as `ref.current.measure()`. */
  readonly dom = {
    linkRootNode: (tag: number, handle: unknown) => ({ ...this.root, tag, handle }),
    measure: (_: View, answer: Measured) => answer(0, 0, box.width, box.height, box.x, box.y),
    measureInWindow: (_: View, answer: Measured) => answer(...sides),
    measureLayout: (_: View, __: View, ___: unknown, answer: Measured) => answer(...sides),
  };
}

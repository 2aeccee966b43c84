import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { Script } from 'node:vm';
import { built } from '../../scripts/build';
import { App } from './App';
import { Device } from './Device';
import type { View } from './Views';

const PATIENCE_MS = 15_000;
const STEP_MS = 10;

/** The app's JavaScript, as it is before the phone's engine translates it. */
export function bundleFile(): string {
  const folder = join(built.android, '_expo/static/js/android');
  const [name = ''] = readdirSync(folder).filter((file) => file.endsWith('.js'));
  return join(folder, name);
}

let bundle: Script | undefined;

/** Read once for all runs of the app. */
function readBundle(): Script {
  bundle ??= new Script(readFileSync(bundleFile(), 'utf8'), { filename: 'app.js' });
  return bundle;
}

/** Without icons and marks of direction. */
const bare = (text: unknown) =>
  String(text ?? '')
    .replace(/[\u200e\u200f\u2066-\u2069\u{f0000}-\u{fffff}]/gu, '')
    .trim();

const textOf = ({ props, children }: View): string =>
  String(props.text ?? '') + children.map(textOf).join('');

const nameOf = (view: View) => bare(view.props.accessibilityLabel ?? view.props.placeholder ?? textOf(view));

const within = (view: View): View[] => [view, ...view.children.flatMap(within)];

/** Neither tabs that aren't chosen, nor a hidden title bar, nor pages below another one. */
function visible(view: View): View[] {
  const { display, activityState, hidden } = view.props;
  if (display === 'none' || activityState === 0 || hidden) return [];
  const shown = view.name === 'RNSScreenStack' ? view.children.slice(-1) : view.children;
  return [view, ...shown.flatMap(visible)];
}

/** An Android phone in the hand of its user: everything is found by the words that they read. */
export class Phone extends Device {
  private running?: App;

  get app(): App {
    if (!this.running) throw new Error('The app is not open.');
    return this.running;
  }

  /** By its icon, or by a link in another app. */
  startApp(link?: string) {
    this.running = new App(this, readBundle(), link);
  }

  openLink(url: string) {
    this.app.emit('url', { url });
  }

  /** As Android does when it needs the memory. */
  killApp() {
    this.running?.kill();
    this.running = undefined;
  }

  /** A sheet is a window of its own, over all pages. */
  private get inFront(): View[] {
    const all = visible(this.app.views.root);
    const sheet = all.findLast(({ name }) => name === 'RCTModalHostView');
    return sheet ? within(sheet) : all;
  }

  /** All texts in front of the user, a line each. */
  read(): string {
    const texts = this.inFront.filter(({ name, parent }) => name === 'RCTText' && parent?.name !== 'RCTText');
    return texts
      .map((view) => bare(textOf(view)))
      .filter(Boolean)
      .join('\n');
  }

  /** The innermost one: what lies around it may have the same text. */
  private look(name: string | RegExp, isWanted = ({ name }: View) => name !== 'RCTRawText') {
    const fits = (text: string) => (typeof name === 'string' ? text === name : name.test(text));
    return this.inFront.findLast((view) => isWanted(view) && fits(nameOf(view)));
  }

  private async find(name: string | RegExp, isWanted?: (view: View) => boolean): Promise<View> {
    const end = Date.now() + PATIENCE_MS;
    for (;;) {
      const found = this.look(name, isWanted);
      if (found) return found;
      if (this.faults.length > 0) throw new Error(this.faults.join('\n'));
      if (Date.now() > end) throw new Error(`${name} never came. There is:\n${this.read()}`);
      await wait(STEP_MS);
    }
  }

  shows = (name: string | RegExp) => this.look(name) !== undefined;

  see = (name: string | RegExp) => this.find(name);

  async tap(name: string | RegExp, role = 'button') {
    const view = await this.find(name, ({ props }) => props.role === role);
    const touch = { target: view.tag, identifier: 0, pageX: 10, pageY: 110, timestamp: Date.now() };
    const about = { changedTouches: [touch], timestamp: touch.timestamp };
    const { views } = this.app;
    views.send(view, 'topTouchStart', { ...about, touches: [touch] });
    views.send(view, 'topTouchEnd', { ...about, touches: [] });
  }

  async type(field: string, text: string) {
    const view = await this.find(field, ({ name, props }) => {
      return name === 'AndroidTextInput' && props.editable !== false;
    });
    const { views } = this.app;
    views.focus(view);
    views.send(view, 'topChange', { text, eventCount: 1 });
  }

  get isKeyboardOpen() {
    return this.app.views.focused !== undefined;
  }

  /** Whether a screen reader finds it: that reads and taps what a finger can't reach. */
  readsOut(name: string | RegExp) {
    const isHidden = ({ props, parent }: View): boolean =>
      props.importantForAccessibility === 'no-hide-descendants' || (parent !== undefined && isHidden(parent));
    return this.look(name, (view) => !isHidden(view)) !== undefined;
  }

  /** Android tells the sheet in front, or else the page. */
  pressBack() {
    const [front] = this.inFront;
    if (front?.name === 'RCTModalHostView') this.app.views.send(front, 'topRequestClose');
    else this.app.emit('hardwareBackPress');
  }

  /** Until the page has read all that it wants, and stands still. */
  async rest() {
    const { views, network } = this.app;
    for (let still = 0, changes = -1; still < 3; still += 1) {
      if (network.isBusy || views.changes !== changes) still = 0;
      changes = views.changes;
      await wait(STEP_MS);
    }
  }
}

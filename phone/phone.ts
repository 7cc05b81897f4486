import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { readdirSync, readFileSync } from 'node:fs';
import { setImmediate } from 'node:timers/promises';
import vm from 'node:vm';
import { Device, type Notice } from './native/device';
import { textOf, type View } from './native/screen';
import { startApp } from './native/startApp';

type Words = string | RegExp;

/** How long to wait before a step fails. */
const PATIENCE_MS = 30_000;

/** A character of an icon font. */
const ICON = /^\p{Co}$/u;

const bundles = new Map<string, vm.Script>();

/** Returns the code of a build. All phones share one copy. */
function bundleIn(folder: string): vm.Script {
  const known = bundles.get(folder);
  if (known) return known;
  const code = `${folder}/_expo/static/js/android/`;
  const [file] = readdirSync(code);
  const bundle = new vm.Script(readFileSync(code + file, 'utf8'), { filename: 'bundle.js' });
  bundles.set(folder, bundle);
  return bundle;
}

const says = (text: string | undefined, words: Words) =>
  text !== undefined && (typeof words === 'string' ? text.trim() === words : words.test(text));

/** A simulated phone with the app, and the actions of its user. `press`, `type` and `see` wait until their target appears. */
export class Phone extends Device {
  private app?: ReturnType<typeof startApp>;

  /** `build` is the folder with the Android build of the app. */
  constructor(
    private build: string,
    server: string,
  ) {
    super(server);
  }

  private get running() {
    if (!this.app) throw new Error('The app is not running');
    return this.app;
  }

  /** Starts or restarts the app: from its icon, from a link or from a notification. */
  start({ link = null, tap = null }: Partial<Pick<Device, 'link' | 'tap'>> = {}) {
    this.stop();
    Object.assign(this, { link, tap, isInFront: true, ran: [] });
    this.app = startApp(bundleIn(this.build), this);
  }

  stop() {
    this.app?.stop();
    this.app = undefined;
  }

  /** Waits until the app is idle and `find` has a result, and returns this result. Calls `find` again after each change. */
  private async until<Found>(find: () => Found | undefined | false, complaint: string): Promise<Found> {
    const signal = AbortSignal.timeout(PATIENCE_MS);
    for (;;) {
      // Let the app handle the last event first.
      await setImmediate();
      if (this.faults.length > 0) throw new Error(this.faults.splice(0).join('\n'));
      const found = !this.isBusy && find();
      if (found) return found;
      await once(this, 'change', { signal }).catch(() => {
        throw new Error(`${complaint}. In sight: ${this.read().join(' · ')}`);
      });
    }
  }

  /** Returns all visible texts, in order. */
  read(): string[] {
    const texts = [...this.running.screen.inSight()].filter(([{ name }]) => name === 'RCTText');
    return texts.map(([text]) => textOf(text).trim()).filter((text) => text && !ICON.test(text));
  }

  /** Finds the button or field with this label, placeholder or text. */
  private find(words: Words, isTarget: (view: View) => boolean): View | undefined {
    const paths = this.running.screen.inReach().filter(([view]) => {
      const { accessibilityLabel, placeholder } = view.props;
      return [accessibilityLabel, placeholder, view.name === 'RCTText' ? textOf(view) : undefined].some((text) =>
        says(text, words),
      );
    });
    const targets = paths.map((path) => path.find(isTarget));
    // The last view is on top.
    return targets.findLast((view) => view);
  }

  async press(...names: Words[]) {
    const { screen } = this.running;
    const isButton = ({ name, props }: View) => props.onClick || name === 'AndroidSwitch';
    const ready = (view?: View) => !view?.props.accessibilityState?.disabled && view;
    for (const name of names) {
      const view = await this.until(() => ready(this.find(name, isButton)), `There is no ${name} to press`);
      // A native switch handles the touch itself and reports its new value.
      if (view.name === 'AndroidSwitch') screen.send(view, 'topChange', { target: view.tag, value: !view.props.on });
      else screen.send(view, 'topClick', { target: view.tag });
    }
  }

  /** Replaces the text of a field key by key. */
  async type(label: Words, text: string) {
    const { screen } = this.running;
    const field = await this.until(() => this.find(label, ({ name }) => /TextInput$/.test(name)), `There is no field ${label}`);
    screen.send(field, 'topFocus', { target: field.tag });
    const keys = [...text];
    for (const [index, key] of keys.entries()) {
      const isLastKey = index === keys.length - 1;
      // Simulate a slow phone: the user presses the last key before the app's "1.000" has replaced "1000" in the field.
      if (!isLastKey) screen.deliverTexts();
      screen.type(field, (before) => (index === 0 ? key : before + key));
      await this.until(() => true, `The app never handles a key in ${label}`);
    }
  }

  private shows(words: Words): boolean {
    return this.read().some((text) => (typeof words === 'string' ? text.includes(words) : words.test(text)));
  }

  async see(words: Words) {
    await this.until(() => this.shows(words), `There is no ${words} to see`);
  }

  async gone(words: Words) {
    await this.until(() => !this.shows(words), `${words} is still there`);
  }

  async back() {
    const { screen, sendEvent } = this.running;
    await this.until(() => true, 'The app never comes to rest');
    const cover = screen.cover();
    if (cover) screen.send(cover, 'topRequestClose', { target: cover.tag });
    else sendEvent('hardwareBackPress');
  }

  /** Brings another app to the front, so that this app runs in the background. */
  leave() {
    this.isInFront = false;
    this.running.sendEvent('appStateDidChange', { app_state: 'background' });
  }

  /** Waits for a notification that contains `text`. */
  notice(text: string): Promise<Notice> {
    const find = () => this.notifications.find(({ title, body }) => `${title} ${body}`.includes(text));
    return this.until(find, `No notification tells of ${text}`);
  }

  /** Taps a notification, which starts the app or brings it to the front. */
  tapNotification({ data }: Pick<Notice, 'data'>) {
    const request = { identifier: randomUUID(), trigger: { type: 'push' }, content: { data } };
    const tap = { actionIdentifier: 'expo.modules.notifications.actions.DEFAULT', notification: { date: Date.now(), request } };
    if (!this.app) return this.start({ tap });
    this.isInFront = true;
    this.app.sendEvent('appStateDidChange', { app_state: 'active' });
    this.app.sendModuleEvent('ExpoNotificationsEmitter', 'onDidReceiveNotificationResponse', tap);
  }

  /** Follows a link to a page of the app. Starts the app if it is not running. */
  async open(path: string) {
    const link = `korvanta://${path}`;
    if (this.app) {
      await this.settled();
      this.app.sendEvent('url', { url: link });
    } else {
      this.start({ link });
    }
    await this.settled();
  }

  /** Waits until the page has finished loading. */
  async settled() {
    const isPending = ({ name, props }: View) => name === 'AndroidProgressBar' || /^(splash|shimmer)$/.test(props.testID);
    const isLoading = () => [...this.running.screen.inSight()].some(([view]) => isPending(view));
    await this.until(() => !isLoading() && this.read().length > 0, 'The page never stops loading');
  }
}

import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { readdirSync, readFileSync } from 'node:fs';
import { setImmediate } from 'node:timers/promises';
import vm from 'node:vm';
import { Device, type Notice } from './native/device';
import { textOf, type View } from './native/screen';
import { startApp } from './native/startApp';

type Words = string | RegExp;

/** Nothing takes as long, unless it never comes. */
const PATIENCE_MS = 30_000;

/** A typeface's own signs, as icons are written. */
const ICON = /^\p{Co}$/u;

const bundles = new Map<string, vm.Script>();

/** The code of a build. It is read once, however many phones run it. */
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

/** A phone with the app on it, in somebody's hand. Each step waits until what it needs is there. */
export class Phone extends Device {
  private app?: ReturnType<typeof startApp>;
  private typed = 0;

  /** `build` is the folder of the app's Android build. */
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

  /** Starts the app, or starts it anew: by its icon, or by a link or a notification. */
  start({ link = null, tap = null }: Partial<Pick<Device, 'link' | 'tap'>> = {}) {
    this.stop();
    Object.assign(this, { link, tap, isInFront: true, ran: [] });
    this.app = startApp(bundleIn(this.build), this);
  }

  stop() {
    this.app?.stop();
    this.app = undefined;
  }

  /** Answers what `find` finds once the app has come to rest. Looks again whenever something has changed. */
  private async until<Found>(find: () => Found | undefined | false, complaint: string): Promise<Found> {
    const signal = AbortSignal.timeout(PATIENCE_MS);
    for (;;) {
      // The app takes up first what has just happened.
      await setImmediate();
      if (this.faults.length > 0) throw new Error(this.faults.splice(0).join('\n'));
      const found = !this.isBusy && find();
      if (found) return found;
      await once(this, 'change', { signal }).catch(() => {
        throw new Error(`${complaint}. In sight: ${this.read().join(' · ')}`);
      });
    }
  }

  /** All that can be read, in order. */
  read(): string[] {
    const texts = [...this.running.screen.inSight()].filter(([{ name }]) => name === 'RCTText');
    return texts.map(([text]) => textOf(text).trim()).filter((text) => text && !ICON.test(text));
  }

  /** The last of what has this name, or this text: it lies on top. */
  private find(words: Words, among: (view: View) => boolean): View | undefined {
    const paths = this.running.screen.inReach().filter(([view]) => {
      const { accessibilityLabel, placeholder } = view.props;
      return [accessibilityLabel, placeholder, view.name === 'RCTText' ? textOf(view) : undefined].some((text) =>
        says(text, words),
      );
    });
    return paths.map((path) => path.find(among)).findLast((view) => view);
  }

  async press(...names: Words[]) {
    const { screen } = this.running;
    const isButton = ({ name, props }: View) => props.onClick || name === 'AndroidSwitch';
    const ready = (view?: View) => !view?.props.accessibilityState?.disabled && view;
    for (const name of names) {
      const view = await this.until(() => ready(this.find(name, isButton)), `There is no ${name} to press`);
      // The phone's own switch takes the touch itself, and tells its new value.
      if (view.name === 'AndroidSwitch') screen.send(view, 'topChange', { target: view.tag, value: !view.props.on });
      else screen.send(view, 'topClick', { target: view.tag });
    }
  }

  async type(label: Words, text: string) {
    const { screen } = this.running;
    const field = await this.until(() => this.find(label, ({ name }) => /TextInput$/.test(name)), `There is no field ${label}`);
    this.typed += 1;
    screen.send(field, 'topFocus', { target: field.tag });
    screen.send(field, 'topChange', { target: field.tag, text, eventCount: this.typed });
  }

  /** Whether a text stands there, or a part of one. */
  private shows(words: Words): boolean {
    return this.read().some((text) => (typeof words === 'string' ? text.includes(words) : words.test(text)));
  }

  async see(words: Words) {
    await this.until(() => this.shows(words), `There is no ${words} to see`);
  }

  async gone(words: Words) {
    await this.until(() => !this.shows(words), `${words} is still there`);
  }

  /** The phone's own way back. */
  async back() {
    const { screen, tell } = this.running;
    await this.until(() => true, 'The app never comes to rest');
    const cover = screen.cover();
    if (cover) screen.send(cover, 'topRequestClose', { target: cover.tag });
    else tell('hardwareBackPress');
  }

  /** Another app comes to the front; this one stays behind it. */
  leave() {
    this.isInFront = false;
    this.running.tell('appStateDidChange', { app_state: 'background' });
  }

  /** The notification that speaks of something. */
  notice(text: string): Promise<Notice> {
    const find = () => this.notifications.find(({ title, body }) => `${title} ${body}`.includes(text));
    return this.until(find, `No notification tells of ${text}`);
  }

  /** Taps on a notification: that brings the app to the front, or starts it. */
  tapNotification({ data }: Pick<Notice, 'data'>) {
    const request = { identifier: randomUUID(), trigger: { type: 'push' }, content: { data } };
    const tap = { actionIdentifier: 'expo.modules.notifications.actions.DEFAULT', notification: { date: Date.now(), request } };
    if (!this.app) return this.start({ tap });
    this.isInFront = true;
    this.app.tell('appStateDidChange', { app_state: 'active' });
    this.app.tellModule('ExpoNotificationsEmitter', 'onDidReceiveNotificationResponse', tap);
  }

  /** Follows a link to one of the app's pages: in the running app, or by starting it. */
  async open(path: string) {
    const link = `korvanta://${path}`;
    if (this.app) {
      await this.settled();
      this.app.tell('url', { url: link });
    } else {
      this.start({ link });
    }
    await this.settled();
  }

  /** Waits until the page has loaded all that it shows. */
  async settled() {
    const isPending = ({ name, props }: View) => name === 'AndroidProgressBar' || /^(splash|shimmer)$/.test(props.testID);
    const isLoading = () => [...this.running.screen.inSight()].some(([view]) => isPending(view));
    await this.until(() => !isLoading() && this.read().length > 0, 'The page never stops loading');
  }
}

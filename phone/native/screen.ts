import type vm from 'node:vm';
import type { Device } from './device';
import type { Give } from './world';

// biome-ignore lint/suspicious/noExplicitAny: a view's props are whatever its component passes
type Props = Record<string, any>;

/** A view as React hands it over. It is never changed: what changes comes as a new one. */
export type View = { tag: number; name: string; props: Props; instance: object | null; children: View[] };

export const WINDOW = { width: 390, height: 800 };
const ROW_HEIGHT = 60;

/** Nothing is laid out: a view is as large as it says itself, else as wide as the window, and as high if it fills its parent. */
function frameOf({ props }: View) {
  const size = (said: unknown, otherwise: number) => (Number(said) > 0 ? Number(said) : otherwise);
  const fills = props.flex > 0 || props.bottom === 0;
  return { x: 0, y: 0, width: size(props.width, WINDOW.width), height: size(props.height, fills ? WINDOW.height : ROW_HEIGHT) };
}

/** A screen that is left lies under the others, and a stack shows its last. */
const seenIn = ({ name, children }: View) =>
  (name === 'RNSScreenStack' ? children.slice(-1) : children).filter(
    ({ name, props }) => props.display !== 'none' && !(name === 'RNSScreen' && props.activityState === 0),
  );

/** A view and all that it holds in sight, each followed by the views around it. */
function* walk(view: View, around: View[] = []): Generator<View[]> {
  const path = [view, ...around];
  yield path;
  for (const child of seenIn(view)) yield* walk(child, path);
}

/** As it is read: a space that holds two words together is a space. */
export const textOf = ({ name, props, children }: View): string =>
  name === 'RCTRawText' ? props.text.replaceAll('\u00a0', ' ') : children.map(textOf).join('');

/** The phone's screen: takes the views from React, and tells them what happens to them. */
export class Screen {
  private views: View[] = [];
  private tell: (instance: object, event: string, payload: unknown) => void = () => {};
  private told = new Set<string>();

  constructor(
    private world: vm.Context,
    private give: Give,
    private device: Device,
  ) {}

  /** Each view in sight with those around it, from the back to the front. */
  *inSight(): Generator<View[]> {
    for (const view of this.views) yield* walk(view);
  }

  /** What lies over all the rest: a sheet, which is a window of its own, or the splash. */
  cover(): View | undefined {
    const covers = ([{ name, props }]: View[]) => name === 'RCTModalHostView' || props.testID === 'splash';
    return [...this.inSight()].findLast(covers)?.[0];
  }

  /** The same for what a finger can reach. */
  inReach(): View[][] {
    const cover = this.cover();
    return [...this.inSight()].filter((path) => !cover || path.includes(cover));
  }

  send({ instance }: View, event: string, payload: Props = {}) {
    if (instance) this.tell(instance, event, this.give(payload));
  }

  /** Tells a view once, when it is first there. */
  private first(view: View, event: string, payload?: Props) {
    const key = `${view.tag} ${event}`;
    if (this.told.has(key)) return;
    this.told.add(key);
    this.world.setTimeout(() => this.send(view, event, payload));
  }

  private show(views: View[]) {
    this.views = views;
    for (const [view] of this.inSight()) {
      if (view.props.onLayout) this.first(view, 'topLayout', { layout: frameOf(view), target: view.tag });
      if (view.name === 'RNCSafeAreaProvider')
        this.first(view, 'topInsetsChange', {
          insets: { top: 24, left: 0, right: 0, bottom: 48 },
          frame: { x: 0, y: 0, ...WINDOW },
        });
      if (view.name === 'RNSScreen') for (const event of ['topWillAppear', 'topAppear']) this.first(view, event);
    }
    this.device.emit('change');
  }

  /** What the app asks of a view that it has already. */
  dom() {
    const answer = (view: View, done: (...frame: number[]) => void) => {
      const { width, height } = frameOf(view);
      this.world.setTimeout(() => done(0, 0, width, height, 0, 0));
    };
    return {
      linkRootNode: () => ({}),
      measure: answer,
      measureLayout: (view: View, _around: View, _fail: () => void, done: () => void) => answer(view, done),
      setNativeProps() {},
    };
  }

  /** What React asks for. */
  manager() {
    const copy = (view: View, props?: Props | null, children = view.children): View => ({
      ...view,
      props: props ? { ...view.props, ...props } : view.props,
      children: [...children],
    });
    return {
      unstable_DiscreteEventPriority: 1,
      unstable_ContinuousEventPriority: 4,
      unstable_IdleEventPriority: 268_435_456,
      unstable_getCurrentEventPriority: () => 16,
      createNode: (tag: number, name: string, _root: number, props: Props | null, instance: object): View => ({
        tag,
        name,
        props: props ?? {},
        instance,
        children: [],
      }),
      cloneNodeWithNewProps: (view: View, props: Props) => copy(view, props),
      // Without their children: React appends the new ones.
      cloneNodeWithNewChildren: (view: View) => copy(view, null, []),
      cloneNodeWithNewChildrenAndProps: (view: View, props: Props) => copy(view, props, []),
      createChildSet: (): View[] => [],
      appendChild: (parent: View, child: View) => {
        parent.children.push(child);
        return parent;
      },
      appendChildToSet: (set: View[], child: View) => void set.push(child),
      completeRoot: (_root: number, views: View[]) => this.show(views),
      registerEventHandler: (tell: Screen['tell']) => {
        this.tell = tell;
      },
      dispatchCommand() {},
    };
  }
}

import type vm from 'node:vm';
import type { Device } from './device';

type Work = (...args: unknown[]) => void;
type Task = { urgency: number; work: ((late: boolean) => unknown) | null };

/** How long React may work before other code gets a turn. */
const TURN_MS = 5;

/** The app counts as busy while a timer of at most this length runs. */
const SOON_MS = 100;

/** Provides the app's timers, and the scheduler for React's tasks. Call the returned function when the app closes. */
export function startTurns(world: vm.Context, device: Device): () => void {
  const timers = new Set<NodeJS.Timeout>();
  /** A late response could start timers in a closed app, and timers keep the test process alive. */
  let isClosed = false;
  const attempt = (work: Work, args: unknown[]) => {
    try {
      work(...args);
    } catch (error) {
      world.ErrorUtils.reportFatalError(error);
    }
  };
  const later = (work: Work, ms = 0, ...args: unknown[]) => {
    if (isClosed) return;
    const timer = setTimeout(() => {
      attempt(work, args);
      forget(timer);
    }, ms);
    timers.add(timer);
    if (ms <= SOON_MS) device.begin(timer);
    return timer;
  };
  const again = (work: Work, ms?: number, ...args: unknown[]) => {
    if (isClosed) return;
    const timer = setInterval(() => attempt(work, args), ms);
    timers.add(timer);
    return timer;
  };
  const forget = (timer: NodeJS.Timeout) => {
    clearTimeout(timer);
    timers.delete(timer);
    device.end(timer);
  };

  const tasks: Task[] = [];
  let urgency = 3;
  let until = 0;
  const now = () => performance.now();
  const takeTurn = () => {
    until = now() + TURN_MS;
    while (tasks.length > 0 && now() < until) {
      // Take the most urgent task, or the oldest of several equally urgent ones.
      const task = tasks.reduce((first, other) => (other.urgency < first.urgency ? other : first));
      urgency = task.urgency;
      const rest = task.work?.(false);
      if (typeof rest === 'function') task.work = rest as Task['work'];
      else tasks.splice(tasks.indexOf(task), 1);
    }
    if (tasks.length > 0) later(takeTurn);
  };

  Object.assign(world, {
    setTimeout: later,
    clearTimeout: forget,
    setInterval: again,
    clearInterval: forget,
    requestAnimationFrame: (draw: Work) => later(() => draw(now()), 16),
    cancelAnimationFrame: forget,
    nativePerformanceNow: now,
    nativeRuntimeScheduler: {
      unstable_ImmediatePriority: 1,
      unstable_UserBlockingPriority: 2,
      unstable_NormalPriority: 3,
      unstable_LowPriority: 4,
      unstable_IdlePriority: 5,
      unstable_scheduleCallback(wanted: number, work: Task['work']) {
        const task = { urgency: wanted, work };
        if (tasks.push(task) === 1) later(takeTurn);
        return task;
      },
      unstable_cancelCallback(task: Task) {
        task.work = null;
      },
      unstable_getCurrentPriorityLevel: () => urgency,
      unstable_shouldYield: () => now() >= until,
      unstable_requestPaint() {},
      unstable_now: now,
    },
  });
  return () => {
    isClosed = true;
    timers.forEach(forget);
  };
}

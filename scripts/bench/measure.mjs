export const median = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

/** Slows the page down to the speed of a cheap phone. */
export async function slowDown(page) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return devtools;
}

/** How long the same calculation took after each measured action. These times show how fast the throttled CPU was. */
export const calculationTimes = [];

function calculate() {
  const start = performance.now();
  const numbers = Array.from({ length: 20_000 }, (_, i) => String((i * 7919) % 20_011));
  numbers.sort();
  return performance.now() - start;
}

/** Returns the time from the click or key in `act` to the end of the first frame in which `isDrawn` returns true. */
export async function timeOf(page, act, isDrawn = () => true, argument = null) {
  // `isDrawn` runs in the page, so pass the values that `isDrawn` needs as `argument`.
  await page.evaluate(`{
    const isDrawn = () => (${isDrawn})(${JSON.stringify(argument)});
    const listening = new AbortController();
    window.measured = new Promise((resolve, reject) => {
      setTimeout(() => reject(new Error('What was waited for was never drawn')), 60_000);
      const start = ({ timeStamp }) => {
        listening.abort();
        // Use a task with a high priority, because a timer would also wait for other work of the page.
        const stop = () => scheduler.postTask(() => resolve(performance.now() - timeStamp), { priority: 'user-blocking' });
        const look = () => (isDrawn() ? stop() : requestAnimationFrame(look));
        requestAnimationFrame(look);
      };
      for (const event of ['click', 'keydown']) addEventListener(event, start, { capture: true, signal: listening.signal });
    });
    // Playwright waits for the value of the last line, so the last line must not be the promise.
    null;
  }`);
  await act();
  const time = await page.evaluate('window.measured');
  calculationTimes.push(await page.evaluate(calculate));
  return time;
}

/** Returns the time from `act` until the text of an element changes. */
export async function timeOfChange(page, element, act) {
  const before = await element.evaluate((watched) => Object.assign(window, { watched }).watched.textContent);
  return timeOf(page, act, (text) => window.watched.textContent !== text, before);
}

export async function pressAfterPause(page, key) {
  await page.waitForTimeout(200);
  await page.keyboard.press(key);
}

/** Types a word at the speed of a person, and returns the median time of its keys. */
export async function timeOfKeys(page, field, word) {
  await field.click();
  const times = [];
  for (const key of word) times.push(await timeOf(page, () => pressAfterPause(page, key)));
  return median(times);
}

/** Returns the memory in kilobytes and the number of listeners after a garbage collection. Call `Performance.enable` first. */
export async function heldBy(devtools) {
  await devtools.send('HeapProfiler.collectGarbage');
  const { metrics } = await devtools.send('Performance.getMetrics');
  const of = (metric) => metrics.find(({ name }) => name === metric).value;
  return { memory: Math.round(of('JSHeapUsedSize') / 1024), listeners: of('JSEventListeners') };
}

export const median = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

/** Makes the page's processor that of a cheap phone. */
export async function slowDown(page) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return devtools;
}

/**
 * Milliseconds from the click or key that `act` makes to the end of the first frame in which `isDrawn` holds. `isDrawn` runs in
 * the page, with `argument`; without it, that is the next frame.
 */
export async function timeOf(page, act, isDrawn = () => true, argument = null) {
  await page.evaluate(`{
    const isDrawn = () => (${isDrawn})(${JSON.stringify(argument)});
    const listening = new AbortController();
    window.measured = new Promise((resolve, reject) => {
      setTimeout(() => reject(new Error('What was waited for was never drawn')), 60_000);
      const start = ({ timeStamp }) => {
        listening.abort();
        // The first task after that frame: a timer would wait for whatever else the page has to do, and count it in.
        const stop = () => scheduler.postTask(() => resolve(performance.now() - timeStamp), { priority: 'user-blocking' });
        const look = () => (isDrawn() ? stop() : requestAnimationFrame(look));
        requestAnimationFrame(look);
      };
      for (const event of ['click', 'keydown']) addEventListener(event, start, { capture: true, signal: listening.signal });
    });
    // The block's last value is waited for: it must not be that promise.
    null;
  }`);
  await act();
  return page.evaluate('window.measured');
}

/** From `act` until what an element says has changed. */
export async function timeOfChange(page, element, act) {
  const before = await element.evaluate((watched) => Object.assign(window, { watched }).watched.textContent);
  return timeOf(page, act, (text) => window.watched.textContent !== text, before);
}

/** The middle time of the keys of a word that is typed into a field, at a person's pace. */
export async function timeOfKeys(page, field, word) {
  await field.click();
  const times = [];
  for (const key of word) {
    // The clock is set before the pause: setting it waits for the page to be free, which a finger does not.
    times.push(await timeOf(page, () => page.waitForTimeout(200).then(() => page.keyboard.press(key))));
  }
  return median(times);
}

/** What a page still holds once its garbage is collected: kilobytes of memory, and listeners. Needs `Performance.enable`. */
export async function heldBy(devtools) {
  await devtools.send('HeapProfiler.collectGarbage');
  const { metrics } = await devtools.send('Performance.getMetrics');
  const of = (metric) => metrics.find(({ name }) => name === metric).value;
  return { memory: Math.round(of('JSHeapUsedSize') / 1024), listeners: of('JSEventListeners') };
}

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
    window.measured = new Promise((resolve) => {
      const start = ({ timeStamp }) => {
        listening.abort();
        const look = () => (isDrawn() ? setTimeout(() => resolve(performance.now() - timeStamp)) : requestAnimationFrame(look));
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

/** The middle time of the keys of a word that is typed into a field, at a person's pace. */
export async function timeOfKeys(page, field, word) {
  await field.click();
  const times = [];
  for (const key of word) {
    await page.waitForTimeout(200);
    times.push(await timeOf(page, () => page.keyboard.press(key)));
  }
  return median(times);
}

/*
 * Checks how `applyThemeFonts` and `waitForFonts` move faces into the store when loading is slow,
 * fails or is overtaken. The state inside `fonts.ts` survives from test to test, so each test
 * needs a font set that the one before did not apply last.
 */
import { loadAsync } from 'expo-font';
import { SYSTEM_FACES, setActiveFaces, useThemeLook } from './active';
import { FONT_SETS } from './fontSets';
import { applyThemeFonts, fontsReady, waitForFonts } from './fonts';

jest.mock('expo-font', () => ({ loadAsync: jest.fn() }));
// The proxy answers for whatever font name is asked, so no real font file is needed.
jest.mock('./fontFiles', () => ({ FONT_FILES: new Proxy({}, { get: (_, name) => () => `file of ${String(name)}` }) }));

const load = jest.mocked(loadAsync);
const faces = () => useThemeLook.getState().faces;
beforeEach(() => {
  load.mockReset();
  setActiveFaces(SYSTEM_FACES);
});

test('texts keep their font until the files of the next font have loaded', async () => {
  let finishLoading = () => {};
  load.mockReturnValue(new Promise((resolve) => (finishLoading = () => resolve())));
  const first = applyThemeFonts('outfit');
  expect(applyThemeFonts('outfit')).toBe(first);
  expect(load.mock.calls).toEqual([[expect.objectContaining({ Outfit_600SemiBold: 'file of Outfit_600SemiBold' })]]);
  // With a limit of 0 the timer fires while the load is still pending, which gives false.
  expect([await waitForFonts(0), fontsReady(), faces()]).toEqual([false, false, SYSTEM_FACES]);
  finishLoading();
  expect([await waitForFonts(), fontsReady(), faces()]).toEqual([true, true, FONT_SETS.outfit]);
});

test('if a font cannot be loaded, the old font stays and the till opens', async () => {
  load.mockRejectedValue(new Error('offline'));
  const before = faces();
  expect([await applyThemeFonts('rubik'), fontsReady(), faces()]).toEqual([false, true, before]);
});

test('a font that loads late does not replace a newer choice', async () => {
  let finishLoading = () => {};
  load.mockReturnValueOnce(new Promise((resolve) => (finishLoading = () => resolve()))).mockResolvedValueOnce();
  const late = applyThemeFonts('inter');
  // Ids are case-sensitive, so 'INTER' is unknown and selects the default set, Poppins. That makes
  // it a newer choice than 'inter'.
  await applyThemeFonts('INTER');
  finishLoading();
  await late;
  expect(faces()).toBe(FONT_SETS.poppins);
});

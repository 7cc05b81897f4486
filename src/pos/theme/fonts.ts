import { loadAsync } from 'expo-font';
import { getActiveTheme, setActiveFaces } from './active';
import { FONT_FILES, type FontFile } from './fontFiles';
import { DEFAULT_FONT_SET, FONT_SETS, type FontSetId } from './fontSets';

/** After this time, `waitForFonts` stops waiting, so that a font that loads slowly does not keep the till closed. */
export const FONT_WAIT_MS = 2500;

let applied: FontSetId | undefined;
let latest: Promise<boolean> | undefined;
let settled = false;

const isFontSet = (id: unknown): id is FontSetId => typeof id === 'string' && Object.hasOwn(FONT_SETS, id);

async function load(set: FontSetId): Promise<boolean> {
  const { regular, medium, bold, light, italic } = FONT_SETS[set];
  const files = [regular, medium, bold, light, italic] as FontFile[];
  try {
    await loadAsync(Object.fromEntries(files.map((file) => [file, FONT_FILES[file]()])));
    return true;
  } catch {
    return false;
  }
}

/** Loads the font of a theme. Texts keep the old font until the new font has loaded, or if it cannot be loaded. */
export function applyThemeFonts(setId?: string | null): Promise<boolean> {
  const set = isFontSet(setId) ? setId : DEFAULT_FONT_SET;
  if (latest && set === applied) return latest;
  applied = set;
  settled = false;
  const task = load(set).then((loaded) => {
    if (latest === task) {
      settled = true;
      if (loaded) setActiveFaces(FONT_SETS[set]);
    }
    return loaded;
  });
  latest = task;
  return task;
}

export const startFontLoading = (): Promise<boolean> => latest ?? applyThemeFonts(getActiveTheme().fontSet);

export const fontsReady = () => settled;

/** Resolves to whether the font has loaded in time. */
export function waitForFonts(limit = FONT_WAIT_MS): Promise<boolean> {
  return new Promise((resolve) => {
    const timer = setTimeout(() => resolve(false), limit);
    startFontLoading().then((loaded) => {
      clearTimeout(timer);
      resolve(loaded);
    });
  });
}

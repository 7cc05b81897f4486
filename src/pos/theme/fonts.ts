import { loadAsync } from 'expo-font';
import { getActiveTheme, setActiveFaces } from './active';
import { FONT_FILES, type FontFile } from './fontFiles';
import { DEFAULT_FONT_SET, FONT_SETS, type FontSetId } from './fontSets';

/** After this time, `waitForFonts` stops waiting, so that a font that loads slowly does not keep the till closed. */
export const FONT_WAIT_MS = 2500;

let appliedSet: FontSetId | undefined;
let latestLoad: Promise<boolean> | undefined;
let loadFinished = false;

const isFontSet = (id: unknown): id is FontSetId => typeof id === 'string' && Object.hasOwn(FONT_SETS, id);

async function loadFontFiles(fontSet: FontSetId): Promise<boolean> {
  const { regular, medium, bold, light, italic } = FONT_SETS[fontSet];
  const files = [regular, medium, bold, light, italic] as FontFile[];
  try {
    await loadAsync(Object.fromEntries(files.map((file) => [file, FONT_FILES[file]()])));
    return true;
  } catch {
    return false;
  }
}

/** Loads the font of a theme. Until the new font has loaded, texts keep the old font. */
export function applyThemeFonts(setId?: string | null): Promise<boolean> {
  const fontSet = isFontSet(setId) ? setId : DEFAULT_FONT_SET;
  if (latestLoad && fontSet === appliedSet) return latestLoad;
  appliedSet = fontSet;
  loadFinished = false;
  const thisLoad = loadFontFiles(fontSet).then((loaded) => {
    if (latestLoad === thisLoad) {
      loadFinished = true;
      if (loaded) setActiveFaces(FONT_SETS[fontSet]);
    }
    return loaded;
  });
  latestLoad = thisLoad;
  return thisLoad;
}

export const startFontLoading = (): Promise<boolean> => latestLoad ?? applyThemeFonts(getActiveTheme().fontSet);

export const fontsReady = () => loadFinished;

/** Resolves to whether the font has loaded in time. */
export function waitForFonts(limitMs = FONT_WAIT_MS): Promise<boolean> {
  return new Promise((resolve) => {
    const timer = setTimeout(() => resolve(false), limitMs);
    startFontLoading().then((loaded) => {
      clearTimeout(timer);
      resolve(loaded);
    });
  });
}

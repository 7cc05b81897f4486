import { useGlobalStore } from '@/pos/data/globalState';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { CLASSIC } from '@/pos/theme/themes';

/** Returns the shop's theme outside of a component. Not used yet, because the pages use `getActiveTheme`. */
export const getThemeTokens = (): PosTheme => useGlobalStore.getState().state.theme ?? CLASSIC;

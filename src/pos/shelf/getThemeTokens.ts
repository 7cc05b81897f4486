import { useGlobalStore } from '@/pos/data/globalState';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { CLASSIC } from '@/pos/theme/themes';

/** The same as `useThemeTokens`, read once. The till's own code asks `getActiveTheme`. */
export const getThemeTokens = (): PosTheme => useGlobalStore.getState().state.theme ?? CLASSIC;

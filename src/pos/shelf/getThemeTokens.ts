import { useGlobalStore } from '@/pos/data/globalState';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { CLASSIC } from '@/pos/theme/themes';

/** Like `useThemeTokens`, but outside of a component. The till itself uses `getActiveTheme`. */
export const getThemeTokens = (): PosTheme => useGlobalStore.getState().state.theme ?? CLASSIC;

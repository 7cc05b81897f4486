import { useGlobalStore, useThemeTokens } from '@/pos/data/globalState';
import { drawnStyles } from './drawnStyles';

/** Returns the order styles of the current theme in the shop's colour, or null for the classic theme. */
export function useOrderStyles() {
  const primary = useGlobalStore(({ state }) => state.color.primary);
  return drawnStyles(useThemeTokens(), primary || undefined, 'android');
}

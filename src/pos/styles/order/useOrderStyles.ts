import { useGlobalStore, useThemeTokens } from '@/pos/data/globalState';
import { drawnStyles } from './drawnStyles';

/** The order styles of the till's theme in the shop's colour; null under the classic theme. */
export function useOrderStyles() {
  const primary = useGlobalStore(({ state }) => state.color.primary);
  return drawnStyles(useThemeTokens(), primary || undefined, 'android');
}

import { useGlobalStore, useThemeTokens } from '@/pos/data/globalState';
import { orderStyles } from './orderStyles';

/** The order styles of the till's theme in the shop's colour; null under the classic theme. */
export function useOrderStyles() {
  const primary = useGlobalStore(({ state }) => state.color.primary);
  return orderStyles(useThemeTokens(), primary || undefined, 'android');
}

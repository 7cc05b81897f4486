import { CommonActions, useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import type { TabName, TabParams } from '@/pos/navigation/tabs';

/** Returns a function that opens a tab and closes the pages above the tabs. Without `pop`, a second set of tabs would open. */
export function useOpenTab() {
  const navigation = useNavigation();
  return useCallback(
    <Tab extends TabName>(tab: Tab, params?: TabParams[Tab]) =>
      navigation.dispatch(CommonActions.navigate('RootTab', { screen: tab, params }, { pop: true })),
    [navigation],
  );
}

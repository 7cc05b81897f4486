import { CommonActions, useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import type { TabName, TabParams } from '@/pos/navigation/tabs';

/** Shows a tab of the till from anywhere, closing the pages that lie over the tabs. A plain `navigate` opens a second till. */
export function useOpenTab() {
  const navigation = useNavigation();
  return useCallback(
    <Tab extends TabName>(tab: Tab, params?: TabParams[Tab]) =>
      navigation.dispatch(CommonActions.navigate('RootTab', { screen: tab, params }, { pop: true })),
    [navigation],
  );
}

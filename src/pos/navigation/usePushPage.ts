import { StackActions, useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import type { RootStackParams, RouteParams } from './stackRoutes';

/** Opens a page above this one. The second tap of a double tap does nothing, because this page is then no longer focused. */
export function usePushPage() {
  const navigation = useNavigation();
  return useCallback(
    <Page extends keyof RootStackParams>(page: Page, ...[params]: RouteParams<Page>) => {
      if (navigation.isFocused()) navigation.dispatch(StackActions.push(page, params));
    },
    [navigation],
  );
}

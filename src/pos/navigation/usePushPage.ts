import { StackActions, useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import type { RootStackParams, RouteParams } from './stackRoutes';

/** Lays a page of the till over this one. The second tap of a double one finds a page lying there, and does nothing. */
export function usePushPage() {
  const navigation = useNavigation();
  return useCallback(
    <Page extends keyof RootStackParams>(page: Page, ...[params]: RouteParams<Page>) => {
      if (navigation.isFocused()) navigation.dispatch(StackActions.push(page, params));
    },
    [navigation],
  );
}

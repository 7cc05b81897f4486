import { StackActions, useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import type { RootStackParams, RouteParams } from './stackRoutes';

/** Returns a function that opens a page above this one. The function ignores the second tap of a double tap. */
export function usePushPage() {
  const navigation = useNavigation();
  return useCallback(
    <Page extends keyof RootStackParams>(page: Page, ...[params]: RouteParams<Page>) => {
      if (navigation.isFocused()) navigation.dispatch(StackActions.push(page, params));
    },
    [navigation],
  );
}

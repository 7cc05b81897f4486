import { Linking } from 'react-native';

/** Opens Gmail, or the phone's default mail app if Gmail cannot be opened. */
export const openMailApp = (): Promise<void> =>
  Linking.openURL('googlegmail://')
    .catch(() => Linking.openURL('mailto:'))
    .catch(() => {});

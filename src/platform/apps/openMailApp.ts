import { Linking } from 'react-native';

/** Opens Gmail, or the phone's own mail app if Gmail is missing. Does nothing if there is neither. */
export const openMailApp = (): Promise<void> =>
  Linking.openURL('googlegmail://')
    .catch(() => Linking.openURL('mailto:'))
    .catch(() => {});

import { Linking } from 'react-native';

/** Opens Gmail, or else the phone's own mail app. A phone without either stays where it is. */
export const openMailApp = (): Promise<void> =>
  Linking.openURL('googlegmail://')
    .catch(() => Linking.openURL('mailto:'))
    .catch(() => {});

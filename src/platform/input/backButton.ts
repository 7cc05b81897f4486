import { BackHandler } from 'react-native';

/** The listeners are called from the newest to the oldest, until one returns true. */
export function onBackButton(press: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', press);
  return () => subscription.remove();
}

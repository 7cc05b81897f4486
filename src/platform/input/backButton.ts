import { BackHandler } from 'react-native';

/**
 * Listens to the phone's back button. The newest listener is called first, and the older ones only if it returns false. Returns a
 * function that stops listening.
 */
export function onBackButton(press: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', press);
  return () => subscription.remove();
}

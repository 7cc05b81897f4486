import { BackHandler } from 'react-native';

/** The phone's own way back. Whoever came last is asked first; `true` ends the asking. Answers how to stop. */
export function onBackButton(press: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', press);
  return () => subscription.remove();
}

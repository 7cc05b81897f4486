import { useNavigation } from 'expo-router';
import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

/** Longer than a hurried second tap takes. A sheet that stays open over the next page can be closed after it. */
const HURRY = 500;

/** Around a page: for a moment after it was left it takes no touch. On a slow phone a second tap would open the next page twice. */
export function DoubleTapGuard({ children }: { children: ReactNode }) {
  const navigation = useNavigation();
  const leftAt = useRef(-Infinity);
  useEffect(
    () =>
      navigation.addListener('blur', () => {
        leftAt.current = performance.now();
      }),
    [navigation],
  );
  return (
    <View style={styles.page} onStartShouldSetResponderCapture={() => performance.now() - leftAt.current < HURRY}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });

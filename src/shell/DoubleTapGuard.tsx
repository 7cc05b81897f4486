import { useNavigation } from 'expo-router';
import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

/**
 * In milliseconds. Longer than the pause in a hurried double tap, but short enough that the user can then close a sheet which
 * stays open over the next page.
 */
const HURRY = 500;

/**
 * Ignores taps on a page for a moment after another page has opened. On a slow phone, a double tap would otherwise open the next
 * page twice.
 */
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

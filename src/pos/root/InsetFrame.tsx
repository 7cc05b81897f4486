import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';

type Props = { topColor: string; bottomColor: string; children: ReactNode };

const NO_INSETS = { top: 0, right: 0, bottom: 0, left: 0 };

/** Leaves room for the device's status and navigation bars, so that the pages need not do this. */
export function InsetFrame({ topColor, bottomColor, children }: Props) {
  const { top, ...others } = useSafeAreaInsets();
  const inner = { paddingBottom: others.bottom, paddingLeft: others.left, paddingRight: others.right };
  return (
    // Without `collapsable={false}`, a card with a shadow would appear in front of the splash on Android.
    <View collapsable={false} style={[styles.fill, { backgroundColor: topColor, paddingTop: top }]}>
      <View style={[styles.fill, inner, { backgroundColor: bottomColor }]}>
        <SafeAreaInsetsContext value={NO_INSETS}>{children}</SafeAreaInsetsContext>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });

import { Redirect } from 'expo-router';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';

/** Redirects a former path of the More menu to the menu. */
export function EcommerceRedirect() {
  const { accent, background } = useTheme();
  return (
    <View style={[styles.page, { backgroundColor: background }]}>
      <ActivityIndicator size="small" color={accent} />
      <Redirect href="/shop" />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, alignItems: 'center', justifyContent: 'center' } });

import { useRouter } from 'expo-router';
import { useEffect, useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useAuthStore } from '@/core/session/authStore';
import { useTheme } from '@/core/theme/themeColors';
import { ThemedText } from '@/ui/primitives/Themed';
import { useLinkToken } from './useLinkToken';

/** Opened by a link that signs in to the account it names. The app's frame sends home whoever is signed in, before or after. */
export function ImpersonateScreen() {
  const theme = useTheme();
  const router = useRouter();
  const token = useLinkToken();
  const started = useRef(false);

  useEffect(() => {
    if (started.current) return;
    started.current = true;
    const enter = async () => {
      if (!token || !(await useAuthStore.getState().impersonate(token))) router.replace('/login');
    };
    enter();
  }, [token, router]);

  return (
    <View style={[styles.page, { backgroundColor: theme.background }]}>
      <ActivityIndicator color={theme.accent} />
      <ThemedText type="small" themeColor="textSecondary">
        Signing in…
      </ThemedText>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12 } });

import { useRouter } from 'expo-router';
import { useEffect, useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useAuthStore } from '@/core/session/authStore';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { useLinkToken } from './useLinkToken';

/** Signs in with the token of a link. If a user is already signed in, the app opens the home page instead. */
export function ImpersonateScreen() {
  const { color } = useUi();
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
    <View style={[styles.page, { backgroundColor: color.page }]}>
      <ActivityIndicator color={color.accent} />
      <Txt v="small">Signing in…</Txt>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12 } });

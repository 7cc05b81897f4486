import { useRouter } from 'expo-router';
import { useEffect } from 'react';
import { onNotificationTap } from '@/platform/notificationTaps';
import { pageOfTap } from './pageOfTap';

export function NotificationTaps() {
  const router = useRouter();
  useEffect(
    () =>
      onNotificationTap((data) => {
        const page = pageOfTap(data);
        if (page) router.push(page);
      }),
    [router],
  );
  return null;
}

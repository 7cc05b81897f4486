import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { Slot } from 'expo-router';
import { DashboardKit } from '@/core/theme/DashboardKit';

const cache = new QueryClient();

export default function Layout() {
  return (
    <DashboardKit>
      <QueryClientProvider client={cache}>
        <Slot />
      </QueryClientProvider>
    </DashboardKit>
  );
}

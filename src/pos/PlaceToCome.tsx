import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { EmptyState } from '@/kit/EmptyState';
import { AppHeader, Screen } from '@/kit/Screen';

const Notice = () => <EmptyState icon="tool" title="This page is still being built" subtitle="It will come with an update." />;

/** Stands on a tab that is not built yet. */
export const TabToCome = ({ children }: { children?: ReactNode }) => (
  <Screen>
    {children}
    <Notice />
  </Screen>
);

/** Stands where a screen is not built yet, with a way back. */
export function PlaceToCome() {
  const navigation = useNavigation();
  return (
    <Screen header={<AppHeader onBack={navigation.canGoBack() ? navigation.goBack : undefined} />}>
      <Notice />
    </Screen>
  );
}

import { useNavigation } from '@react-navigation/native';
import { Button } from '@/kit/Button';
import { EmptyState } from '@/kit/EmptyState';
import { AppHeader, Screen } from '@/kit/Screen';
import { useNewSale } from '@/pos/cart/useNewSale';

/** The add-to-cart sheet has a route but gets its product from an order. Opened by name, it shows the way to one. */
export function NoProductPage() {
  const navigation = useNavigation();
  const newSale = useNewSale();
  return (
    <Screen header={<AppHeader onBack={navigation.canGoBack() ? navigation.goBack : undefined} />}>
      <EmptyState
        icon="package"
        title="Pick a product in an order first"
        action={<Button label="New sale" onPress={newSale} />}
      />
    </Screen>
  );
}

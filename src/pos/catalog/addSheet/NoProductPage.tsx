import { useNavigation } from '@react-navigation/native';
import { Button } from '@/kit/Button';
import { EmptyState } from '@/kit/EmptyState';
import { AppHeader, Screen } from '@/kit/Screen';
import { useNewSale } from '@/pos/cart/useNewSale';

/** Appears if the route of the add-to-cart sheet is opened without a product. */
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

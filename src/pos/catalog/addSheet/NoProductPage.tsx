import { useNavigation } from '@react-navigation/native';
import { Button } from '@/kit/Button';
import { EmptyState } from '@/kit/EmptyState';
import { AppHeader, Screen } from '@/kit/Screen';
import { useNewSale } from '@/pos/cart/useNewSale';

/** The page of the route `ProductDetailPagePos`. No code opens this route, because the till shows a product in a sheet. */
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

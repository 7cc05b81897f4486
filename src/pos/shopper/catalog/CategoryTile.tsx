/*
 * Draws one product category as a picture with its name, and opens its product list when pressed.
 * The opening is a separate hook, so that other pages can lead to a category in the same way.
 */
import { StyleSheet } from 'react-native';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import type { ProductCategory } from '@/pos/goods/types';
import { verbatim } from '@/pos/language/current';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { OrderThumb } from '@/pos/orderKit/OrderThumb';
import { useSearchStore } from './shopperStores';

export function useOpenCategory() {
  const push = usePushPage();
  return (category_id: number) => {
    // The search text lives in a shared store. It is cleared before the push, so that an earlier
    // search does not carry over into the category's list.
    useSearchStore.getState().setSearch('');
    push('ProductListPage', { category_id });
  };
}

export function CategoryTile({ category: { id, product_category_name, image_url_s3 } }: { category: ProductCategory }) {
  const open = useOpenCategory();
  return (
    <Tap accessibilityLabel={verbatim(product_category_name ?? '')} onPress={() => open(id)} style={styles.tile}>
      <OrderThumb uri={image_url_s3 ?? undefined} size={70} />
      <Txt v="small" style={styles.name}>
        {verbatim(product_category_name)}
      </Txt>
    </Tap>
  );
}

const styles = StyleSheet.create({ tile: { width: 76, alignItems: 'center', gap: 6 }, name: { textAlign: 'center' } });

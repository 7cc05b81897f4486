import { StyleSheet } from 'react-native';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import type { ProductCategory } from '@/pos/goods/types';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { OrderThumb } from '@/pos/orderKit/OrderThumb';

export function CategoryTile({ category: { id, product_category_name, image_url_s3 } }: { category: ProductCategory }) {
  const push = usePushPage();
  return (
    <Tap
      accessibilityLabel={product_category_name ?? ''}
      onPress={() => push('ProductListPage', { category_id: id })}
      style={styles.tile}
    >
      <OrderThumb uri={image_url_s3 ?? undefined} size={70} />
      <Txt v="small" style={styles.name}>
        {product_category_name}
      </Txt>
    </Tap>
  );
}

const styles = StyleSheet.create({ tile: { width: 76, alignItems: 'center', gap: 6 }, name: { textAlign: 'center' } });

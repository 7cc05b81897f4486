import { memo } from 'react';
import { View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { late } from '@/kit/late';
import { Divider, KeyValue } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import type { PosCatalogProduct } from '@/pos/goods/types';
import { verbatim } from '@/pos/language/current';
import { categoryNameOf } from '../productFacts';
import { needsHtml, plainDescription } from './descriptionText';
import { SheetCard } from './SheetCard';

const ForeignHtml = late(async () => (await import('@/kit/ForeignHtml')).ForeignHtml);

const DetailLine = ({ label, value, first }: { label: string; value?: string | null; first?: boolean }) => (
  <>
    {!first && <Divider style={{ marginVertical: 4 }} />}
    <KeyValue label={label} value={value || '-'} />
  </>
);

export const ProductDescription = memo(function ProductDescription({ product }: { product: PosCatalogProduct }) {
  const { size } = useUi();
  const description = product.description ?? '';
  return (
    <>
      <SheetCard title="Description">
        {needsHtml(description) ? (
          <ForeignHtml html={description} />
        ) : (
          <Txt v="muted" style={{ lineHeight: Math.round(size.body * 1.55) }}>
            {verbatim(plainDescription(description)) || '-'}
          </Txt>
        )}
      </SheetCard>
      <SheetCard title="Product Details">
        <View>
          <DetailLine first label="Category" value={categoryNameOf(product)} />
          <DetailLine label="SKU" value={product.sku} />
          <DetailLine label="Weight" value={Number(product.weight) ? `${product.weight} gram` : null} />
          <DetailLine label="Notes" value={verbatim(product.notes)} />
        </View>
      </SheetCard>
    </>
  );
});
